/*
 * Turns the readings of one metering point into the totals, the chart and the legend of its card.
 * Daily and monthly data differ in their field names, so two functions first bring them into one
 * common shape, and everything after that works on this shape alone. The steps are computed
 * signals, so new input data flows through `content` to the chart and the totals by itself.
 */
import { Component, computed, input, signal } from '@angular/core';
import { formatFigure } from '../../../base/format-number';
import { ChartHostComponent } from '../../../ui-kit/charts/chart-host.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { buildEnergyReadingsChartOptions, energyLabel } from '../chart/energy-readings-chart-options';
import { DailyReadings, MonthlyReadings } from '../data/energy-readings';
import { EnergyReadingsBaseCardComponent } from './energy-readings-base-card.component';
import { NoReadingsDataComponent } from './no-readings-data.component';
import { SkeletonAggregatedDataComponent } from './skeleton-aggregated-data.component';

/**
 * Must return the same fields as `monthlyContent`, because the chart and the totals read either
 * result without asking which it is. The rest parameter gathers the price fields, and missing
 * lists become empty ones. Each price entry keeps its own fields and gains a `value`, the common
 * name for the price.
 */
function dailyContent({ readingsInKWh, meteringPoint, ...prices }: DailyReadings) {
  return {
    format: 'daily' as const,
    total: readingsInKWh.totalDaily,
    averagePrice: prices.averagePricePerKWhInCents,
    energyReadings: readingsInKWh.byHour ?? [],
    priceData: (prices.pricesPerKWhInCents ?? []).map((hour) => ({ ...hour, value: hour.pricePerKWhInCents })),
    averageLabel: $localize`Average price`,
    energyLegend: meteringPoint.feedIn ? $localize`Feed-in per hour` : $localize`Consumption per hour`,
    priceLegend: $localize`Hourly electricity price`,
  };
}

/**
 * The prices here are achieved averages, one for each day, and both the label and the legend say
 * so.
 */
function monthlyContent({ readingsInKWh, meteringPoint, ...prices }: MonthlyReadings) {
  const days = prices.dailyAchievedAveragePricesPerKWhInCents ?? [];
  return {
    format: 'monthly' as const,
    total: readingsInKWh.totalMonthly,
    averagePrice: prices.monthlyAchievedAveragePricePerKWhInCents,
    energyReadings: readingsInKWh.byDay ?? [],
    priceData: days.map((day) => ({ ...day, value: day.achievedAveragePricePerKWhInCents })),
    averageLabel: $localize`Achieved price`,
    energyLegend: meteringPoint.feedIn ? $localize`Feed-in per day` : $localize`Consumption per day`,
    priceLegend: $localize`Daily achieved price`,
  };
}

/** What one metering point counted in a day or a month: totals, chart and legend. */
@Component({
  selector: 'app-energy-readings-card',
  imports: [
    ChartHostComponent,
    EnergyReadingsBaseCardComponent,
    InfoBoxComponent,
    NoReadingsDataComponent,
    SkeletonAggregatedDataComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './energy-readings-card.component.html',
  styleUrl: './energy-readings-card.component.css',
})
export class EnergyReadingsCardComponent {
  readonly meteringPointData = input.required<DailyReadings | MonthlyReadings>();
  /** Set while the readings of another period are on their way. */
  readonly loading = input(false);
  readonly isDataIncomplete = input(false);

  protected readonly isTooltipVisible = signal(false);
  protected readonly feedIn = computed(() => this.meteringPointData().meteringPoint.feedIn);
  protected readonly content = computed(() => {
    const data = this.meteringPointData();
    // The type field narrows the union, so each function receives exactly the data it can read.
    return data.type === 'DATA_FOR_DAY_BY_HOUR_AVAILABLE' ? dailyContent(data) : monthlyContent(data);
  });
  protected readonly chart = computed(() => {
    const content = this.content();
    // Prices alone do not make a chart: without a single energy reading there is none, even if
    // `priceData` is filled.
    if (!content.energyReadings.length) return undefined;
    return buildEnergyReadingsChartOptions({ ...content, feedIn: this.feedIn() }, content.energyLegend);
  });
  /**
   * Only real numbers get a box. A total of 0 is kept and shown, while a missing average price
   * drops out, because `flatMap` flattens the empty array to nothing; a plain truthiness check
   * would lose the 0 as well.
   */
  protected readonly totals = computed(() => {
    const { total, averagePrice, averageLabel } = this.content();
    return [
      { value: total, unit: 'kWh', label: energyLabel(this.feedIn()) },
      { value: averagePrice, unit: 'ct/kWh', label: averageLabel },
    ].flatMap(({ value, ...box }) => (typeof value === 'number' ? { ...box, figure: formatFigure(value) } : []));
  });
}
