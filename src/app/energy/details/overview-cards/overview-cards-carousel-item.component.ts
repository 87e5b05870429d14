/*
 * Draws one key figure of the month with its caption, and the grey placeholder for it. Both
 * components share overview-item.css, so changes there affect the loaded and the loading state
 * alike.
 */
import { Component, input } from '@angular/core';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';
import { FigureComponent } from '../../graph/figure.component';
import { OverviewItem } from './overview-items';

@Component({
  selector: 'app-vly-overview-cards-carousel-item',
  imports: [FigureComponent],
  template: `
    <app-vly-figure [value]="item().titleValue" [unit]="item().unit" [isLeading]="item().isLeading">
      {{ item().subtitle }}
    </app-vly-figure>
  `,
  styleUrl: './overview-item.css',
  styles: `
    /* Text may grow after the row has been given its widths. */
    :host {
      min-width: max-content;
    }
    app-vly-figure {
      min-width: 83px;
    }
  `,
})
export class OverviewCardsCarouselItemComponent {
  /**
   * The value arrives as finished text, and isLeading decides on which side of it the unit stands.
   */
  readonly item = input.required<OverviewItem>();
}

/**
 * Bones have no text to give them a width, so the host sets a fixed one; the two bones stand for
 * figure and caption.
 */
@Component({
  selector: 'app-skeleton-vly-overview-cards-carousel-item',
  imports: [SkeletonBoneComponent],
  template: `
    <app-skeleton-bone borderRadius="9px" width="70%" height="27px" />
    <app-skeleton-bone borderRadius="9px" height="20px" />
  `,
  styleUrl: './overview-item.css',
  styles: ':host { gap: 3px; width: 109px; }',
})
export class SkeletonOverviewCardsCarouselItemComponent {}
