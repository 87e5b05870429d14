/*
 * Shows a ring and a legend in one card, both fed from the same computed items. Each incoming
 * share is joined with the fixed title, colour and icon of its purpose, and its figures are turned
 * into text before the template sees them. The ring reads the raw percentage and the colour from
 * those same items, which keeps its slices and the legend's markers in matching colours and order.
 */
import { Component, computed, input } from '@angular/core';
import { formatPercent } from '../../../base/format-number';
import { ConsumptionShare, ConsumptionType } from '../../../core/energy/consumption';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardBackground, CardComponent } from '../../../ui-kit/lists/card.component';
import { Currency } from '../../data/figures';
import { valueText } from '../value-text';
import { HeatpumpSplitGraphComponent } from './heatpump-split-graph.component';

/**
 * The keys must equal the type values of the incoming shares, since items looks each share up
 * here. A purpose without an entry appears neither in the ring nor in the legend.
 */
const PURPOSES = {
  HEATING: { localizedTitle: $localize`Heating`, color: '#f08a24', iconPath: 'space-heating' },
  HOT_WATER: { localizedTitle: $localize`Hot water`, color: '#5b8fc7', iconPath: 'hot-water-on' },
} as const;

/** How a heat pump's month divides into heating and hot water. */
@Component({
  selector: 'app-heatpump-split-card',
  imports: [CardComponent, CardTitleComponent, HeatpumpSplitGraphComponent, SvgSymbolDirective],
  template: `
    <app-card [backgroundColor]="backgroundColor()" [showShadow]="showShadow()">
      <app-card-title i18n>Heating and hot water</app-card-title>
      <div class="split">
        <app-heatpump-split-graph [hpSplitData]="items()" />
        <ul>
          @for (item of items(); track $index) {
            <li>
              <span class="marker" [style.background]="item.color"></span>
              <svg aria-hidden="true" [appSvgSymbol]="item.iconPath"></svg>
              <div>
                <p>{{ item.localizedTitle }}</p>
                <p class="figures">
                  <b>{{ item.value }}</b> · {{ item.share }}
                </p>
              </div>
            </li>
          }
        </ul>
      </div>
    </app-card>
  `,
  styles: `
    .split {
      display: flex;
      flex-wrap: wrap;
      gap: 16px;
      align-items: center;
      padding-top: 4px;
    }
    ul {
      display: grid;
      gap: 8px;
    }
    li {
      display: flex;
      gap: 8px;
      align-items: center;
    }
    .marker {
      flex: none;
      width: 10px;
      height: 10px;
      border-radius: 50%;
    }
    .figures {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
    b {
      font-weight: 600;
      color: var(--color-text-primary);
    }
  `,
})
export class HeatpumpSplitCardComponent {
  readonly type = input.required<ConsumptionType>();
  readonly currency = input.required<Currency>();
  readonly energyUnit = input<string>();
  readonly heatingHotWaterSplit = input.required<ConsumptionShare[]>();
  readonly backgroundColor = input<CardBackground>('secondary-lvl-0');
  readonly showShadow = input(true);

  /**
   * The filter has to run before the lookup: a type without an entry would spread undefined and
   * yield an item with no title, colour or icon. A share of 0 per cent stays in the legend, though
   * the ring drops it. With 'costInCents', 1250 cents reach the currency formatter as 12.5; a
   * share without a number for the type gets a dash.
   */
  protected readonly items = computed(() =>
    this.heatingHotWaterSplit()
      .filter(({ type }) => type in PURPOSES)
      .map((share) => ({
        ...PURPOSES[share.type],
        percentage: share.percentage,
        share: formatPercent(share.percentage, 0),
        value: valueText(share, this.type(), this.currency(), this.energyUnit()),
      })),
  );
}
