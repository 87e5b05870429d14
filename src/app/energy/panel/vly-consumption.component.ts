/*
 * Prepares the selected month for the graph and the cards around it, and lets the user retry or
 * open the details. The month's data comes from the shared consumption service and feeds the
 * series, the title and, one frame later, the cards. The savings estimate has a request of its
 * own, independent of the month, which is why a retry has to start both. The loading clock starts
 * with the component and is read when the loading time is reported.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, Subject, animationFrames, catchError, delay, map, of, startWith, switchMap, take } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { FeedbackCardComponent } from '../../support';
import { IconButtonComponent } from '../../ui-kit/buttons/icon-button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { AboutCardComponent } from '../cards/about-card.component';
import { EcogazConsumptionOutlookCardComponent } from '../cards/ecogaz-consumption-outlook-card.component';
import { EnergySavingsReportCardComponent } from '../cards/energy-savings-report-card.component';
import { IncreaseAccuracyCardComponent } from '../cards/increase-accuracy-card.component';
import { OutageBannerComponent } from '../cards/outage-banner.component';
import { UnitMismatchNoticeComponent } from '../cards/unit-mismatch-notice.component';
import { CostSimulatorCardComponent } from '../cost-simulator/cost-simulator-card.component';
import { seriesOf } from '../data/month-series';
import { ValtryConsumptionService } from '../data/valtry-consumption.service';
import { ValtryInsightsService } from '../data/valtry-insights.service';
import { VlyConsumptionTypeService } from '../data/vly-consumption-type.service';
import { GraphHeaderComponent } from '../graph/graph-header.component';
import { ValtryGraphComponent } from '../graph/valtry-graph.component';
import { startLoadingTime } from './loading-time';

/**
 * The frame callback runs before the browser paints, so delay(0) moves the value into a later
 * task. Each subscription waits for a frame of its own.
 */
const afterNextFrame$ = animationFrames().pipe(take(1), delay(0));

/** The shown month of a home with Valtry: its graph, and the cards that lead further. Its content joins the cards. */
@Component({
  selector: 'app-vly-consumption',
  imports: [
    AboutCardComponent,
    CardComponent,
    CardTitleComponent,
    CostSimulatorCardComponent,
    EcogazConsumptionOutlookCardComponent,
    EnergySavingsReportCardComponent,
    FeedbackCardComponent,
    GraphHeaderComponent,
    IconButtonComponent,
    IncreaseAccuracyCardComponent,
    LoadableBlockComponent,
    OutageBannerComponent,
    SvgSymbolDirective,
    UnitMismatchNoticeComponent,
    ValtryGraphComponent,
  ],
  providers: [VlyConsumptionTypeService],
  templateUrl: './vly-consumption.component.html',
  styleUrl: './cards.css',
  styles: `
    .title {
      display: flex;
      align-items: flex-start;
      justify-content: space-between;
    }
    /* The arrow looks and stands like those of the cards below. */
    .title button {
      margin: calc(8px - min(1.25rem, 24px)) calc(4px - min(1.25rem, 24px)) 0 0;
      color: var(--color-text-secondary);
    }
    .title button svg {
      width: 16px;
      height: 16px;
      stroke-width: 2.1;
    }
  `,
})
export class VlyConsumptionComponent {
  private readonly homeFacade = inject(HomeFacade);
  private readonly insights = inject(ValtryInsightsService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly analytics = analyticsScope('valtry');
  /**
   * Has to run during construction, because startLoadingTime injects a DestroyRef. The time thus
   * counts from the creation of this component.
   */
  private readonly stopLoadingTime = startLoadingTime();
  protected readonly consumption = inject(ValtryConsumptionService);
  protected readonly types = inject(VlyConsumptionTypeService);

  /**
   * Throws if the stream has no value at the moment of subscription. In return the template never
   * meets undefined.
   */
  protected readonly consumptionType = toSignal(this.types.consumptionType$, { requireSync: true });
  protected readonly seriesConsumptionData = computed(() => seriesOf(this.consumption.data()?.monthlyAggregation));
  /** The totals include the hot water of a home that has it. The title stays while another month loads. */
  protected readonly title = linkedSignal<boolean | undefined, string>({
    // Undefined while no current month is there, which the computation takes as "not known yet"
    // and not as "no hot water".
    source: () => this.seriesConsumptionData().current?.hasDomesticHotWater,
    computation: (hasDomesticHotWater, previous) => {
      // Keeps the last title while the next month loads. From a month with hot water to one
      // without, the source goes true, undefined, false, and the title changes only at the last
      // step.
      if (hasDomesticHotWater === undefined && previous) return previous.value;
      // With no previous title, an unknown value gives the shorter title as well.
      return hasDomesticHotWater ? $localize`Heating and hot water` : $localize`Heating`;
    },
  });
  protected readonly tooltipVisible = signal(false);
  protected readonly homeHasHeatPump = toSignal(this.homeFacade.hasHeatPump$);
  protected readonly homeHasHeatPumpAndNoRooms = toSignal(this.homeFacade.hasHeatPumpAndNoRooms$);

  /**
   * switchMap drops a pending frame as soon as loading starts again, so a frame from the former
   * month cannot mark the next one as painted. While data loads the value is false, which takes
   * the overview away from the cards too.
   */
  private readonly isGraphPainted = toSignal(
    toObservable(this.consumption.isDataLoaded).pipe(
      switchMap((isLoaded) => (isLoaded ? afterNextFrame$.pipe(map(() => true)) : of(false))),
    ),
  );
  /** The cards get the overview one frame after the graph, so that a slow phone shows the graph sooner. */
  protected readonly overviewForCards = computed(() => (this.isGraphPainted() ? this.consumption.data() : undefined));

  /**
   * Each emission fetches the estimate again, and startWith makes the first fetch without one. A
   * home with a heat pump ends in EMPTY, so its estimate stays undefined and retries have no
   * effect. The error is caught inside the inner stream, or the first failure would end the outer
   * one and later retries would do nothing. Zones of 150 and 250 cents give 400, and an empty list
   * gives 0, unlike the undefined of a failure.
   */
  private readonly retries = new Subject<void>();
  /** What one degree less in every room would change. Undefined while it loads, and without a sum after a failure. */
  protected readonly estimate = toSignal(
    this.homeFacade.hasHeatPump$.pipe(
      take(1),
      switchMap((hasHeatPump) => (hasHeatPump ? EMPTY : this.retries.pipe(startWith(undefined)))),
      switchMap(() => this.insights.fetchEstimatedCosts(-1).pipe(catchError(() => of(undefined)))),
      map((costs) => ({
        estimatedSavingsPotential: costs?.estimationPerZone.reduce((sum, { costInCents }) => sum + costInCents, 0),
      })),
    ),
  );

  constructor() {
    // Sent once for each instance, whatever the state of the data.
    this.analytics.shown('vly');
  }

  /**
   * Measures from the creation of the component to this call, in seconds. The clock is not reset,
   * so a second call would report a longer time from the same start.
   */
  protected reportLoadingTime(): void {
    this.analytics.shown('VLYMainScreenLoadingTime', { value: this.stopLoadingTime() });
  }

  protected tryAgain(): void {
    // Reloads the month, which leaves the estimate untouched.
    this.consumption.loadVlyData();
    // The estimate does not depend on the month's data, so it needs its own signal. Until the new
    // answer arrives, the previous estimate stays in place.
    this.retries.next();
  }

  protected openDetails(): void {
    // The route is pushed without waiting for the outcome, and void marks that as intended.
    void this.stackRouter.pushRouteIfActive([this.paths.valtryDetailsPath()]);
  }
}
