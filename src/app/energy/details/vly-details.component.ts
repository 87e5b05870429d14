import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { DateSliderComponent } from '../../ui-kit/dates/date-slider.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { CurrencyService } from '../data/currency.service';
import { seriesOf } from '../data/month-series';
import { ValtryDateSelectionService } from '../data/valtry-date-selection.service';
import { ValtryDetailsService } from '../data/valtry-details.service';
import { VlyConsumptionTypeService } from '../data/vly-consumption-type.service';
import { HeatingInsightsCardsComponent } from './insights/heating-insights-cards.component';
import { RoomBreakdownCardV2Component } from './rooms/room-breakdown-card-v2.component';
import { shownBlocks } from './shown-blocks';
import { SkeletonCardComponent } from './skeleton-card.component';
import { HeatpumpSplitCardComponent } from './split/heatpump-split-card.component';
import { VlyDetailsComparisonCardComponent } from './comparison/vly-details-comparison-card.component';

/** One month broken down: against earlier months, by purpose, by room, and what lay behind it. */
@Component({
  selector: 'app-vly-details',
  imports: [
    ButtonComponent,
    DateSliderComponent,
    HeatingInsightsCardsComponent,
    HeatpumpSplitCardComponent,
    LoadableBlockComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    RoomBreakdownCardV2Component,
    SkeletonCardComponent,
    VlyDetailsComparisonCardComponent,
  ],
  providers: [ValtryDetailsService, VlyConsumptionTypeService],
  templateUrl: './vly-details.component.html',
  styleUrl: './vly-details.component.css',
})
export class VlyDetailsComponent {
  protected readonly month = inject(ValtryDetailsService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly chosenType = toSignal(inject(VlyConsumptionTypeService).consumptionType$, { requireSync: true });

  protected readonly leave = injectLeave();
  protected readonly minDate = inject(ValtryDateSelectionService).minDate;
  protected readonly currency = inject(CurrencyService).currency;
  protected readonly hasHeatPump = toSignal(inject(HomeFacade).hasHeatPump$);
  protected readonly tooltipVisible = signal(false);
  protected readonly series = computed(() => seriesOf(this.month.details()?.graphConsumption?.monthlyAggregation));
  protected readonly energyUnit = computed(() => this.month.details()?.graphConsumption?.unit);
  protected readonly blocks = computed(() => shownBlocks(this.month.details(), this.chosenType()));

  protected openSettings(): void {
    void this.stackRouter.pushRouteIfActive([this.paths.valtryMainSettingsPath()]);
  }
}
