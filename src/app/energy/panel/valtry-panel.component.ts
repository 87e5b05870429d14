/*
 * Holds the state of the energy panel for the selected month and gives it to the template. The
 * month comes from the date selection service and steers the electricity readings, while the
 * consumption service, provided here, serves the heating views inside the panel. Facts about the
 * home arrive as signals that are undefined until their streams first emit. The onboarding overlay
 * is queried as a child, so the panel knows when it is covered.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isValidDate, toDateTime } from '../../base/time/date-time';
import { HomeFacade } from '../../core/home/home.facade';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { MonthlyEnergyReadingsViewComponent, followMonthlyReadings } from '../../tariffs';
import { DateSliderComponent } from '../../ui-kit/dates/date-slider.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelStateService } from '../../ui-kit/panel/panel-state.service';
import { ValtryConsumptionService } from '../data/valtry-consumption.service';
import { ValtryDateSelectionService } from '../data/valtry-date-selection.service';
import { OnboardingOverlayComponent } from '../onboarding/onboarding-overlay.component';
import { VlyConsumptionTeaserComponent } from './vly-consumption-teaser.component';
import { VlyConsumptionComponent } from './vly-consumption.component';

/** One month of the home's energy: its heating, or the teaser for it, and its electricity readings. */
@Component({
  selector: 'app-valtry-panel',
  imports: [
    DateSliderComponent,
    MonthlyEnergyReadingsViewComponent,
    NgTemplateOutlet,
    OnboardingOverlayComponent,
    SettingsPageComponent,
    VlyConsumptionComponent,
    VlyConsumptionTeaserComponent,
  ],
  providers: [ValtryConsumptionService],
  templateUrl: './valtry-panel.component.html',
  styles: `
    :host {
      position: relative;
      display: block;
      height: 100%;
      overflow: hidden;
    }
    .month {
      display: flex;
      flex-direction: column;
      gap: 12px;
    }
  `,
})
export class ValtryPanelComponent {
  private readonly homeFacade = inject(HomeFacade);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  /**
   * This instance comes from the component's own providers. The consumption view and the teaser
   * inject the same one when they stand inside the panel, and it ends with the panel.
   */
  private readonly consumption = inject(ValtryConsumptionService);
  /**
   * Undefined as long as the template does not render the overlay.
   */
  private readonly onboarding = viewChild(OnboardingOverlayComponent);
  protected readonly selection = inject(ValtryDateSelectionService);
  protected readonly panelState = inject(PanelStateService);

  protected readonly title = $localize`Valtry`;
  /**
   * Undefined until the home has answered, which is not the same as false: nothing is known yet
   * about the subscription.
   */
  protected readonly hasValtry = toSignal(this.homeFacade.hasValtry$);
  protected readonly hasHeatPump = toSignal(this.homeFacade.hasHeatPump$);
  protected readonly hasReadings = toSignal(inject(PublicTariffAPI).canAccessEnergyReadings$);
  /**
   * Gives no month while access to the readings is unknown or denied. Both signals are read inside
   * the function, so it can follow a change of either.
   */
  protected readonly readings = followMonthlyReadings(() => (this.hasReadings() ? this.selection.month() : undefined));
  /**
   * True just while the overlay shows a series. An overlay that exists but has nothing to present
   * does not count as covering.
   */
  protected readonly isCovered = computed(() => !!this.onboarding()?.screen());
  /**
   * Undefined without data for the requested month. Don't turn that into false, because
   * chooseOnboarding withholds the complementary series only for an unknown value.
   */
  protected readonly hasDomesticHotWater = computed(
    () => this.consumption.data()?.monthlyAggregation?.requestedMonth?.hasDomesticHotWater,
  );
  /** The supply of electricity may be older than the home. */
  protected readonly minDate = computed(() => {
    // Either start can be missing or unreadable, and one such value would turn the minimum below
    // into NaN.
    const starts = [this.selection.minDate(), this.readings.earliestMonth()].filter(isValidDate);
    // The earlier start wins, in milliseconds: a home from March 2024 with readings from November
    // 2023 gives November 2023. The check for an empty list is needed because Math.min() without
    // arguments gives Infinity.
    return starts.length ? Math.min(...starts.map((start) => toDateTime(start).getTime())) : undefined;
  });

  constructor() {
    panelTitle(() => this.title);
  }

  protected openSettings(): void {
    void this.stackRouter.pushRouteIfActive([this.paths.valtryMainSettingsPath()]);
  }
}
