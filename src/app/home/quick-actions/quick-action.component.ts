import { Component, input } from '@angular/core';
import { dropRepeatedClicks } from '../../ui-kit/buttons/drop-repeated-clicks';
import { LoadingSpinnerComponent } from '../../ui-kit/buttons/loading-spinner.component';
import { KivoIconBoostComponent } from '../../ui-kit/icons/inline/kivo-icon-boost.component';
import { KivoIconHolidayModeComponent } from '../../ui-kit/icons/inline/kivo-icon-holiday-mode.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';

export interface QuickAction {
  id: string | number;
  symbol: SymbolName;
  name: string;
  /** Where or for how long. */
  caption?: string;
  isOffered: boolean;
  /** The user has pressed it, and it has not ended. */
  isActing: boolean;
  /** Another one has to end first. */
  isWaiting?: boolean;
  press: () => void;
}

/** One button of the toolbar: an icon in a disc, and its texts. */
@Component({
  selector: 'app-quick-action',
  imports: [KivoIconBoostComponent, KivoIconHolidayModeComponent, LoadingSpinnerComponent, SvgSymbolDirective],
  template: `
    <button
      type="button"
      [class.is-acting]="action().isActing"
      [disabled]="action().isActing || action().isWaiting"
      [attr.aria-disabled]="isNew() || null"
      (click)="press($event)"
    >
      <span class="disc">
        @if (action().isActing) {
          <app-loading-spinner />
        } @else {
          @switch (action().symbol) {
            @case ('boost') {
              <kivo-icon-boost aria-hidden="true" />
            }
            @case ('holiday-mode') {
              <kivo-icon-holiday-mode aria-hidden="true" />
            }
            @default {
              <svg aria-hidden="true" [appSvgSymbol]="action().symbol"></svg>
            }
          }
        }
      </span>
      <span>
        <span class="name">{{ action().name }}</span>
        @if (action().caption; as caption) {
          <span class="caption">{{ caption }}</span>
        }
      </span>
    </button>
  `,
  styleUrl: './quick-action.component.css',
})
export class QuickActionComponent {
  readonly action = input.required<QuickAction>();
  /** It has just taken the place of another one, under the finger of whoever taps twice. */
  readonly isNew = input(false);

  constructor() {
    dropRepeatedClicks();
  }

  protected press({ detail }: MouseEvent): void {
    // Clicks of the keyboard and of screen readers have no count. They come from where the focus is, and hit nothing else.
    if (!this.isNew() || !detail) this.action().press();
  }
}
