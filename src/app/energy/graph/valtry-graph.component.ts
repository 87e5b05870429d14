/*
 * Draws the graph of a month and, below it, a loading text or the legend. The inputs pass through
 * two computed steps: the month data becomes series, and the series become the spec for the chart
 * host. The legend reads the same series as the spec, so both follow one source. An effect that
 * runs after rendering reports the first drawing outside the loading state.
 */
import { Component, afterRenderEffect, computed, inject, input, numberAttribute, output } from '@angular/core';
import { ConsumptionType, EnergyUnit } from '../../core/energy/consumption';
import { ChartHostComponent } from '../../ui-kit/charts/chart-host.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { CurrencyService } from '../data/currency.service';
import { SeriesConsumptionData, hasDays } from '../data/month-series';
import { buildSeries } from './graph-series';
import { consumptionGraphSpec } from './graph-spec';
import { sampleSeries } from './sample-month';
import { ValtryGraphLegendComponent } from './valtry-graph-legend.component';

/** What a month has cost or used up to each day, beside the month before and the same month a year earlier. */
@Component({
  selector: 'app-valtry-graph',
  imports: [ChartHostComponent, SvgSymbolDirective, ValtryGraphLegendComponent],
  template: `
    <app-chart-host [spec]="spec()" [loading]="isLoading()" (tooltipVisibleChange)="tooltipVisibleChange.emit($event)">
      @if (!hasData() && !isLoading()) {
        <div class="no-data" role="status">
          <svg appSvgSymbol="no-data" appSvgSize="34px" aria-hidden="true"></svg>
          <p i18n>No data for this month</p>
        </div>
      }
    </app-chart-host>
    <div class="below">
      @if (isLoading()) {
        <p role="status" i18n>Loading consumption…</p>
      } @else if (hasData()) {
        <app-valtry-graph-legend [series]="series()" />
      }
    </div>
  `,
  styleUrl: './valtry-graph.component.css',
})
export class ValtryGraphComponent {
  readonly isLoading = input(false);
  readonly seriesConsumptionData = input<SeriesConsumptionData>({});
  readonly energyUnit = input<EnergyUnit>();
  readonly consumptionType = input<ConsumptionType>('costInCents');
  readonly numberOfYAxisTicks = input(3, { transform: numberAttribute });
  /** Once, when the graph first shows something other than its loading picture. */
  readonly graphFullyLoaded = output();
  readonly tooltipVisibleChange = output<boolean>();

  private readonly currency = inject(CurrencyService).currency;

  /**
   * Only the current month decides. Figures for the other two months alone still count as no data.
   */
  protected readonly hasData = computed(() => hasDays(this.seriesConsumptionData().current));
  /**
   * Sample figures are used only while loading without days for the current month, so a reload
   * keeps the real graph in place. Once loading ends, the input is passed on even when it has no
   * days.
   */
  protected readonly series = computed(() =>
    buildSeries(this.isLoading() && !this.hasData() ? sampleSeries() : this.seriesConsumptionData(), {
      consumptionType: this.consumptionType(),
      energyUnit: this.energyUnit(),
      currency: this.currency(),
    }),
  );
  protected readonly spec = computed(() =>
    consumptionGraphSpec(this.series(), {
      numberOfYAxisTicks: this.numberOfYAxisTicks(),
      locale: this.currency().locale,
      isLoading: this.isLoading(),
    }),
  );

  constructor() {
    // Reading isLoading makes the effect run again when loading ends. Its callback waits for a
    // render, so the constant is already assigned when destroy is called, and destroying the
    // effect limits the output to one event.
    const firstDrawing = afterRenderEffect(() => {
      if (this.isLoading()) return;
      firstDrawing.destroy();
      this.graphFullyLoaded.emit();
    });
  }
}
