/*
 * Turns the month's details into a row of figure cards. The inputs feed overviewItems, whose
 * result is rendered item by item, and the container directive then gives the cards one common
 * width. The negative margin and equal padding let the row scroll to the page's edge while its
 * first card stays aligned with the text. The row can take focus, so it can be scrolled by
 * keyboard.
 */
import { Component, computed, input } from '@angular/core';
import { ConsumptionDetails, ConsumptionType } from '../../../core/energy/consumption';
import { Currency } from '../../data/figures';
import { OverviewCardsCarouselItemComponent } from './overview-cards-carousel-item.component';
import { overviewItems } from './overview-items';
import { SameWidthContainerDirective } from './same-width-container.directive';

/** The month's main figures in a row that scrolls sideways, into the page's margins. */
@Component({
  selector: 'app-vly-overview-cards-carousel',
  imports: [OverviewCardsCarouselItemComponent, SameWidthContainerDirective],
  template: `
    @if (items().length) {
      <div appSameWidthContainer role="list" tabindex="0" i18n-aria-label aria-label="The month in figures">
        @for (item of items(); track item.subtitle) {
          <app-vly-overview-cards-carousel-item role="listitem" [item]="item" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      transition: opacity 0.2s;
    }
    :host(.hidden) {
      opacity: 0.38;
    }
    div {
      display: flex;
      gap: 8px;
      margin-inline: calc(-1 * var(--kvd-padding));
      padding-inline: var(--kvd-padding);
      overflow-x: auto;
      overscroll-behavior-x: contain;
      outline-offset: -2px;
      scrollbar-width: thin;
    }
  `,
  host: { '[class.hidden]': 'hidden()' },
})
export class OverviewCardsCarouselComponent {
  readonly type = input.required<ConsumptionType>();
  readonly consumptionDetails = input.required<ConsumptionDetails>();
  readonly currency = input.required<Currency>();
  /** The carousel steps back while the graph shows its tooltip. */
  readonly hidden = input(false);

  /**
   * Recomputed when details, type or currency change. An empty list removes the whole row,
   * including its focus stop. Cards are tracked by subtitle, so the subtitles of one list have to
   * differ.
   */
  protected readonly items = computed(() => overviewItems(this.consumptionDetails(), this.type(), this.currency()));
}
