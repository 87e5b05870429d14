import { Component, booleanAttribute, computed, input } from '@angular/core';
import { formatPercent } from '../../base/format-number';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';

export interface TrendChipData {
  value: string | number;
  /** "INCREASE", "DECREASE" or "SIMILAR", in any case. */
  trend: string;
}

/** A value with an arrow, coloured by whether its trend is good news. The text beside it must put the trend in words. */
@Component({
  selector: 'app-trend-chip',
  imports: [SvgSymbolDirective],
  template: `
    <svg appSvgSymbol="trend-arrow-increase" appSvgSize="16px" aria-hidden="true" [class]="trend()"></svg>
    <span>{{ text() }}</span>
  `,
  styleUrl: './trend-chip.component.css',
  host: { '[class]': 'hostClass()' },
})
export class TrendChipComponent {
  readonly data = input.required<TrendChipData>();
  readonly showPercentage = input(false, { transform: booleanAttribute });
  readonly moreIsBetter = input(true, { transform: booleanAttribute });

  protected readonly text = computed(() =>
    this.showPercentage() ? formatPercent(Number(this.data().value)) : this.data().value,
  );
  protected readonly trend = computed(() => this.data().trend.toLowerCase());
  protected readonly hostClass = computed(() => {
    if (this.trend() !== 'increase' && this.trend() !== 'decrease') return 'neutral';
    return (this.trend() === 'increase') === this.moreIsBetter() ? 'positive' : 'negative';
  });
}
