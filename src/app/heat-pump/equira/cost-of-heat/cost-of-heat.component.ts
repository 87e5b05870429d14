import { Component, computed, effect, inject, input, linkedSignal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { take } from 'rxjs';
import { homeCurrency } from '../../../base/currency';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { DateTime } from '../../../base/time/date-time';
import { PublicHeatPumpApi } from '../../../core/heat-pump/public-heat-pump-api.service';
import { HomeFacade } from '../../../core/home/home.facade';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { LoadableBlockComponent } from '../../../ui-kit/pages/loadable-block.component';
import { InfoIconButtonComponent } from '../../../ui-kit/panel/info-icon-button.component';
import { HeatPumpCoolingNotificationComponent } from '../../settings/heat-pump-cooling-notification.component';
import { EquiraNoticeComponent } from '../equira-notice.component';
import { equiraSignals, heatPumpSignals } from '../equira-signals';
import { CostOfHeatSkeletonComponent } from './cost-of-heat-skeleton.component';
import { CurrentChartDataComponent } from './current-chart-data.component';
import { dayRecords } from './day-records';
import {
  boundsOfDay,
  ensureOneHourSteps,
  generateZeroValueArray,
  hourlyPoints,
  mapTimeSeriesSegmentToChartData,
} from './day-series';
import { EquiraDisabledWarningsComponent } from './equira-disabled-warnings.component';
import { EquiraScheduleComponent } from './equira-schedule.component';
import { hourValues } from './hour-values';
import { enrichScheduleAndOptimizationsWithUIValues } from './schedule-periods';
import { ChartSeriesInput, TimeSeriesType, signalsOf } from './time-series';
import { TimeSeriesComboChartComponent } from './time-series-combo-chart.component';

/** What the heat of each hour of a day costs, why, and what Equira makes of it. */
@Component({
  selector: 'app-cost-of-heat',
  imports: [
    CardComponent,
    CostOfHeatSkeletonComponent,
    CurrentChartDataComponent,
    EquiraDisabledWarningsComponent,
    EquiraNoticeComponent,
    EquiraScheduleComponent,
    HeatPumpCoolingNotificationComponent,
    InfoIconButtonComponent,
    LoadableBlockComponent,
    TimeSeriesComboChartComponent,
  ],
  templateUrl: './cost-of-heat.component.html',
  styleUrl: './cost-of-heat.component.css',
  host: { '[attr.aria-busy]': 'isLoading() || days.status() === "loading" || null' },
})
export class CostOfHeatComponent {
  readonly showingSpaceHeating = input.required<boolean>();
  /** The day, at the start of the hour whose values show while the user points at none. */
  readonly selectedDate = input.required<DateTime>();

  private readonly equira = equiraSignals();
  private readonly home = toSignal(inject(HomeFacade).home$);
  private readonly currency = computed(() => homeCurrency(this.home()?.address?.country).decimal.short);
  protected readonly heatPump = heatPumpSignals();
  protected readonly days = dayRecords(this.selectedDate, this.equira.state);

  protected readonly isLoading = computed(() => this.equira.isLoading() || this.heatPump.isLoading());
  protected readonly isCoolingView = computed(() => !!this.heatPump.isCooling() && this.showingSpaceHeating());
  protected readonly date = computed(() => this.days.shown().date);
  private readonly record = computed(() => this.days.shown().record);
  private readonly circuit = computed(
    () => this.record()?.[this.showingSpaceHeating() ? 'spaceHeating' : 'domesticHotWater'],
  );
  protected readonly hasGraph = computed(() => !!this.record()?.electricityPrices?.length);
  protected readonly arePricesMissing = computed(
    () => !!this.record() && !this.hasGraph() && !this.days.shown().isPast && this.days.status() !== 'failed',
  );

  private readonly hourlyCosts = computed(() => ensureOneHourSteps(this.circuit()?.costOfHeat ?? []));
  protected readonly cost = computed((): ChartSeriesInput => {
    const data = this.isCoolingView()
      ? generateZeroValueArray(this.date())
      : mapTimeSeriesSegmentToChartData(this.date(), this.hourlyCosts());
    return { id: 'costOfHeat', data, unit: this.currency() };
  });
  protected readonly noData = computed((): ChartSeriesInput => ({
    id: 'noData',
    data: hourlyPoints(this.date(), () => 10),
    unit: this.currency(),
  }));

  private readonly timeSeriesType = signal<TimeSeriesType | null>(null);
  protected readonly signals = computed(() => {
    const [record, circuit] = [this.record(), this.circuit()];
    return record && circuit ? signalsOf(this.date(), record, circuit, this.currency()) : [];
  });
  protected readonly signal = computed(() => this.signals().find(({ id }) => id === this.timeSeriesType()) ?? null);

  protected readonly highlightedHour = linkedSignal<unknown, number | null>({
    source: () => [this.date(), this.isLoading()],
    computation: () => null,
  });
  protected readonly describeHour = (hour: number) =>
    hourValues(hour, this.cost(), this.signal(), this.isCoolingView());
  protected readonly values = computed(() => this.describeHour(this.highlightedHour() ?? this.date().getTime()));

  protected readonly periods = computed(() => {
    const { loadShiftingEnabled, scheduleAndOptimizations } = this.circuit() ?? {};
    const entries = (loadShiftingEnabled && scheduleAndOptimizations) || [];
    return enrichScheduleAndOptimizationsWithUIValues(entries, boundsOfDay(this.date()).end);
  });

  constructor() {
    // While the heat pump cools there are no costs to look at, so the prices show.
    inject(PublicHeatPumpApi)
      .isInCoolingMode$.pipe(take(1), takeUntilDestroyed())
      .subscribe((isCooling) => isCooling && this.timeSeriesType.set(TimeSeriesType.EnergyPrice));

    const reporting = inject(KibanaReportingService);
    effect(() => {
      if (this.hourlyCosts()) return;
      const duration = this.circuit()?.costOfHeat?.[0].period.durationInMinutes;
      const problem = `[EQUIRA] Cost of heat blocks dont fit within one hour. Received duration: ${duration}`;
      untracked(() => reporting.reportAsError(problem));
    });
  }

  protected toggleSelectedTimeSeries(type: TimeSeriesType): void {
    this.timeSeriesType.update((selected) => (selected === type ? null : type));
  }
}
