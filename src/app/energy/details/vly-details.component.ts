/*
 * Hosts the page for one month and derives what its template shows from signals.
 * ValtryDetailsService holds the details, which may be null; series, energyUnit and blocks are
 * computed from them, and blocks from the chosen type as well. A new month or a switch between
 * money and energy therefore updates all dependent values without a call from here. The minimum
 * date, the currency and the heat pump state come from services that this component doesn't
 * provide itself.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { DateSliderComponent } from '../../ui-kit/dates/date-slider.component';
import { FootnoteComponent } from '../../ui-kit/notices/footnote.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { SkeletonOverviewCardsCarouselItemComponent } from './overview-cards/overview-cards-carousel-item.component';
import { OverviewCardsCarouselComponent } from './overview-cards/overview-cards-carousel.component';
import { CurrencyService } from '../data/currency.service';
import { seriesOf } from '../data/month-series';
import { ValtryDateSelectionService } from '../data/valtry-date-selection.service';
import { ValtryDetailsService } from '../data/valtry-details.service';
import { VlyConsumptionTypeService } from '../data/vly-consumption-type.service';
import { ValtryGraphComponent } from '../graph/valtry-graph.component';
import { VlyDetailsComparisonCardComponent } from './comparison/vly-details-comparison-card.component';
import { HeatingInsightsCardsComponent } from './insights/heating-insights-cards.component';
import { RoomBreakdownCardV2Component } from './rooms/room-breakdown-card-v2.component';
import { shownBlocks } from './shown-blocks';
import { SkeletonCardComponent } from './skeleton-card.component';
import { HeatpumpSplitCardComponent } from './split/heatpump-split-card.component';

/** One month broken down: against earlier months, by purpose, by room, and what lay behind it. */
@Component({
  selector: 'app-vly-details',
  imports: [
    ButtonComponent,
    DateSliderComponent,
    FootnoteComponent,
    HeatingInsightsCardsComponent,
    HeatpumpSplitCardComponent,
    LoadableBlockComponent,
    OverviewCardsCarouselComponent,
    RoomBreakdownCardV2Component,
    SettingsPageComponent,
    SkeletonCardComponent,
    SkeletonOverviewCardsCarouselItemComponent,
    ValtryGraphComponent,
    VlyDetailsComparisonCardComponent,
  ],
  providers: [ValtryDetailsService, VlyConsumptionTypeService],
  templateUrl: './vly-details.component.html',
  styleUrl: './vly-details.component.css',
})
export class VlyDetailsComponent {
  /**
   * This service and VlyConsumptionTypeService stand in the component's providers, so each page
   * has its own instances, shared with its child components and gone when the page is destroyed.
   */
  protected readonly month = inject(ValtryDetailsService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  /**
   * With requireSync the stream must emit as soon as it is subscribed to, or toSignal throws. In
   * return the signal is never undefined, which shownBlocks relies on.
   */
  private readonly chosenType = toSignal(inject(VlyConsumptionTypeService).consumptionType$, { requireSync: true });

  protected readonly title = $localize`Month in detail`;
  protected readonly minDate = inject(ValtryDateSelectionService).minDate;
  protected readonly currency = inject(CurrencyService).currency;
  /**
   * Undefined until the stream has emitted, so the template has to cope with a third state beside
   * true and false.
   */
  protected readonly hasHeatPump = toSignal(inject(HomeFacade).hasHeatPump$);
  protected readonly tooltipVisible = signal(false);
  protected readonly series = computed(() => seriesOf(this.month.details()?.graphConsumption?.monthlyAggregation));
  protected readonly energyUnit = computed(() => this.month.details()?.graphConsumption?.unit);
  /**
   * The type in the result can differ from the chosen one: for a month without costs it is
   * 'consumption' even while 'costInCents' is chosen. The choice itself stays untouched and
   * applies again once a month has costs.
   */
  protected readonly blocks = computed(() => shownBlocks(this.month.details(), this.chosenType()));

  constructor() {
    panelTitle(() => this.title);
  }

  protected openSettings(): void {
    void this.stackRouter.pushRouteIfActive([this.paths.valtryMainSettingsPath()]);
  }
}
