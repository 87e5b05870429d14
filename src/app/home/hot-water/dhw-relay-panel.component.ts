import { Component, computed, effect, inject, untracked } from '@angular/core';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { DomesticHotWaterAvailabilityStateService } from '../../core/hot-water/domestic-hot-water-availability-state.service';
import { DhwUiState, condensedUiState } from '../../core/hot-water/hot-water';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { StateColor } from '../../ui-kit/colors/state-color';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { ControlPanelFrameComponent, PanelColors } from '../room-control/control-panel-frame.component';
import { quietSave } from '../../base/quiet-save';
import { DhwActionButtonComponent } from './dhw-action-button.component';
import { DhwNextChangeComponent } from './dhw-next-change.component';
import { QUIET_COLORS, injectDhwPanel } from './dhw-panel';
import { DhwTogglePillComponent } from './dhw-toggle-pill.component';
import { DhwUnreachableComponent } from './dhw-unreachable.component';

const WARM: PanelColors = { top: StateColor.warm, bottom: StateColor.hot, neon: StateColor.hotNeon };
const COLORS: Partial<Record<DhwUiState, PanelColors>> = {
  SCHEDULE_ON: WARM,
  AWAY_ON: WARM,
  HOLIDAY_MODE_ON: WARM,
  BOOST: { top: StateColor.hottestLight, bottom: StateColor.hottest, neon: StateColor.hottestNeon },
};

/** Hot water that is only switched on and off. */
@Component({
  selector: 'app-dhw-relay-panel',
  imports: [
    ControlPanelFrameComponent,
    DhwActionButtonComponent,
    DhwNextChangeComponent,
    DhwTogglePillComponent,
    DhwUnreachableComponent,
    PanelHeaderComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './dhw-relay-panel.component.html',
  styleUrl: './dhw-panel.css',
})
export class DhwRelayPanelComponent {
  private readonly dhw = inject(DhwStateService);
  private readonly availability = inject(DomesticHotWaterAvailabilityStateService);
  private readonly analytics = inject(AnalyticsService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  protected readonly webView = inject(WebViewService);

  private readonly panel = injectDhwPanel();
  protected readonly state = this.panel.state;
  protected readonly isLoading = this.panel.isLoading;
  protected readonly isUnreachable = this.panel.isUnreachable;
  protected readonly loadAgain = this.panel.loadAgain;
  private readonly uiState = computed(() => this.state()?.uiState);
  protected readonly condensed = computed(() => condensedUiState(this.uiState()));
  protected readonly isAway = computed(() => this.uiState() === 'AWAY_ON' || this.uiState() === 'AWAY_OFF');
  protected readonly colors = computed(() => {
    const uiState = this.uiState();
    return (uiState && COLORS[uiState]) ?? QUIET_COLORS;
  });

  /** Up is always the schedule: nothing else switches this hot water on. */
  protected readonly toggle = quietSave<boolean>({
    delayMs: 300,
    onPress: 'keep',
    onDestroy: 'send',
    send: (isOff) => {
      const event_value = isOff ? 'toggleOff' : 'toggleSchedule';
      this.analytics.trackEvent('clicked', 'domesticHotWater', { event_value });
      if (isOff) this.dhw.setOff();
      else this.dhw.resumeSchedule();
    },
  });

  constructor() {
    // After a reload of the page the panel opens before anybody knows the kind of hot water.
    if (!this.availability.interfaceType) this.availability.loadData();
    effect(() => {
      if (this.availability.interfaceType === 'OPENTHERM') untracked(() => this.openOtherPanel());
    });
  }

  protected openSchedule(): void {
    void this.stackRouter.pushRouteIfActive([this.paths.domesticHotWaterSmartSchedulePath()]);
  }

  private openOtherPanel(): void {
    const path = `${this.paths.domesticHotWaterPath()}/details/opentherm`;
    void this.stackRouter.replaceRouteIfActive([path], { replaceUrl: true });
  }
}
