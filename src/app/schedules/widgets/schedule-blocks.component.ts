/*
 * Prepares the blocks of a day for drawing as a bar. Each block is copied and given its classes
 * and, for price contents, a ready text, so the template has no such rules to work out. The result
 * follows the inputs and the currency unit of the home.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { UiScheduleBlock } from '../../core/schedules/display-blocks';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { barClasses, isPriceContent, offText } from './block-content';
import { decimalCurrency } from './decimal-currency';
import { ScheduleFrimModeIconComponent } from './schedule-frim-mode-icon.component';
import { ScheduleSetPointComponent } from './schedule-set-point.component';
import { priceText } from './schedule-texts';

/** A day as one bar. It is for the eye alone: the cards of the blocks say the same in words. */
@Component({
  selector: 'app-schedule-blocks',
  imports: [ScheduleFrimModeIconComponent, ScheduleSetPointComponent, SvgSymbolDirective],
  templateUrl: './schedule-blocks.component.html',
  styleUrl: './schedule-blocks.component.css',
  host: { 'aria-hidden': 'true', '[class.is-compact]': 'isCompact()' },
})
export class ScheduleBlocksComponent {
  readonly uiScheduleBlocks = input<readonly UiScheduleBlock[]>([]);
  readonly isHeatingType = input(false, { transform: booleanAttribute });
  readonly isCompact = input(false, { transform: booleanAttribute });

  /**
   * The unit comes from a stream; the initial value keeps the signal a string until the home is
   * known, and the prices are worded again once it arrives.
   */
  private readonly priceUnit = toSignal(decimalCurrency('short'), { initialValue: '' });

  /**
   * A template reaches members of the class only, so the imported function is passed on here.
   */
  protected readonly offText = offText;
  protected readonly blocks = computed(() =>
    this.uiScheduleBlocks().map((block) => ({
      ...block,
      classes: barClasses(block, this.isHeatingType()),
      price: isPriceContent(block.content) ? priceText(block.content?.value, this.priceUnit()) : '',
    })),
  );
}
