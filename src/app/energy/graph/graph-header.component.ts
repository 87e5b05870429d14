/*
 * Shows the month's total cost and consumption as buttons, or a skeleton while loading. For each
 * type, items gets the measure from measureOf and the sum from totalOf, and hands finished text to
 * a figure component. A click writes the consumptionType model, which passes the choice to a
 * parent that binds it both ways, and then reports it to analytics. The pressed state follows from
 * the same model, so a change from the parent moves it too.
 */
import { Component, booleanAttribute, computed, inject, input, model } from '@angular/core';
import { ConsumptionMonth, ConsumptionType, EnergyUnit } from '../../core/energy/consumption';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { CurrencyService } from '../data/currency.service';
import { formatValue, hasCosts, measureOf, totalOf } from '../data/month-figures';
import { FigureComponent } from './figure.component';
import { SkeletonGraphHeaderComponent } from './skeleton-graph-header.component';

const LABELS: Record<ConsumptionType, string> = {
  costInCents: $localize`Cost`,
  consumption: $localize`Consumption`,
};

/** The month's totals. They are also the switch between money and energy. */
@Component({
  selector: 'app-vly-consumption-graph-header',
  imports: [FigureComponent, SkeletonGraphHeaderComponent],
  template: `
    @if (isLoading()) {
      <app-skeleton-vly-consumption-graph-header [consumptionType]="consumptionType()" />
    } @else {
      @for (item of items(); track item.type) {
        <button
          type="button"
          class="item"
          [attr.aria-pressed]="interactive() ? item.type === consumptionType() : null"
          (click)="changeConsumptionType(item.type)"
        >
          <app-vly-figure [value]="item.value" [unit]="item.unit" [isLeading]="item.isLeading">
            {{ item.label }}
          </app-vly-figure>
        </button>
      }
    }
  `,
  styleUrl: './graph-header.css',
  styles: `
    :host {
      transition: opacity 0.2s;
    }
    :host(.hidden) {
      opacity: 0.38;
    }
    :host(.is-teaser) {
      --figure-filter: blur(6px);
    }
    :host(:not(.interactive)) .item {
      padding-left: 0;
      cursor: default;
    }
    [aria-pressed='true'] {
      background: var(--color-background-tertiary-lvl-0);
    }
    [aria-pressed='false'] {
      color: var(--color-text-secondary);
    }
    @media (hover: hover) {
      [aria-pressed='false']:hover {
        background: var(--color-background-list-hover);
      }
    }
  `,
  host: { '[class.hidden]': 'hidden()', '[class.is-teaser]': 'isTeaser()', '[class.interactive]': 'interactive()' },
})
export class GraphHeaderComponent {
  readonly isLoading = input(false);
  readonly consumptionData = input<ConsumptionMonth | null>();
  /** The figures are invented, and blurred. */
  readonly isTeaser = input(false, { transform: booleanAttribute });
  /** The header steps back while the graph shows its tooltip. */
  readonly hidden = input(false);
  readonly energyUnit = input<EnergyUnit>();
  /**
   * Being a model, it can be set from outside as well as by a click here. Without a binding it
   * starts with money.
   */
  readonly consumptionType = model<ConsumptionType>('costInCents');

  private readonly currency = inject(CurrencyService).currency;
  private readonly analytics = analyticsScope('valtry');

  /**
   * A choice needs both figures: costs, and a total consumption that is a number, where 0 counts
   * and null doesn't. When this is false, aria-pressed is given null, which removes the attribute,
   * so neither the pressed nor the unpressed style applies.
   */
  protected readonly interactive = computed(
    () => hasCosts(this.consumptionData()) && typeof this.consumptionData()?.totalConsumption === 'number',
  );
  protected readonly items = computed(() => {
    const month = this.consumptionData();
    // Cost comes first when the month has any; otherwise consumption stands alone.
    const types: ConsumptionType[] = hasCosts(month) ? ['costInCents', 'consumption'] : ['consumption'];
    return types.map((type) => {
      const measure = measureOf(month, type, this.energyUnit(), this.currency());
      const total = totalOf(month, measure);
      // Only undefined counts as no total and gives a dash without a unit. A total of 0 is
      // formatted like any other.
      const figure =
        total === undefined ? { value: '–', unit: '' } : { value: formatValue(total, measure), unit: measure.unit };
      return { ...figure, type, label: LABELS[type], isLeading: measure.isCurrencySignLeading };
    });
  });

  protected changeConsumptionType(type: ConsumptionType): void {
    // Setting a model also emits its change, so no separate output is needed.
    this.consumptionType.set(type);
    this.analytics.clicked(type, { event_label: 'changeConsumptionType' });
  }
}
