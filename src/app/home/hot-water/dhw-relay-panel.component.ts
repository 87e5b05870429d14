/*
 * Shows hot water that is on, off or boosted, and moves on to the other panel if the home turns
 * out to have the OPENTHERM interface. What it shows derives from the draft's record, in which a
 * change that the user has just made is already applied, so words and colours agree with the
 * switch before the home answers. The draft and the two services beside it are provided here and
 * end with the panel.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { DomesticHotWaterAvailabilityStateService } from '../../core/hot-water/domestic-hot-water-availability-state.service';
import { DhwUiState, condensedUiState } from '../../core/hot-water/hot-water';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { StateColor } from '../../ui-kit/colors/state-color';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { ControlPanelFrameComponent, PanelColors } from '../room-control/control-panel-frame.component';
import { LargeWordDirective } from '../room-control/large-word.directive';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { DhwActionButtonComponent } from './dhw-action-button.component';
import { DhwNextChangeComponent } from './dhw-next-change.component';
import { QUIET_COLORS } from './dhw-colors';
import { DhwDraft } from './dhw-draft';
import { DhwTogglePillComponent } from './dhw-toggle-pill.component';
import { DhwUnreachableComponent } from './dhw-unreachable.component';

const WARM: PanelColors = { top: StateColor.warm, bottom: StateColor.hot, neon: StateColor.hotNeon };
/**
 * States left out, such as OFF, SCHEDULE_OFF and AWAY_OFF, get QUIET_COLORS, and so does a state
 * that is not loaded yet.
 */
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
    LargeWordDirective,
    PanelHeaderComponent,
    SvgSymbolDirective,
  ],
  providers: [DhwDraft, TemperatureInputService, TerminationTimeService],
  templateUrl: './dhw-relay-panel.component.html',
  styleUrl: './dhw-panel.css',
})
export class DhwRelayPanelComponent {
  private readonly availability = inject(DomesticHotWaterAvailabilityStateService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  protected readonly webView = inject(WebViewService);

  protected readonly draft = inject(DhwDraft);
  /**
   * With stored in its place, a tap on "Off" would leave the heading at "On" until the home had
   * answered.
   */
  protected readonly state = this.draft.record;
  /**
   * Being a computed string, it shields the values below: a new record with the same uiState does
   * not make them compute again.
   */
  private readonly uiState = computed(() => this.state()?.uiState);
  protected readonly condensed = computed(() => condensedUiState(this.uiState()));
  protected readonly isAway = computed(() => this.uiState() === 'AWAY_ON' || this.uiState() === 'AWAY_OFF');
  protected readonly colors = computed(() => {
    const uiState = this.uiState();
    return (uiState && COLORS[uiState]) ?? QUIET_COLORS;
  });

  constructor() {
    // After a reload of the page the panel opens before anybody knows the kind of hot water.
    if (!this.availability.interfaceType) this.availability.loadData();
    // An effect, because interfaceType may become known only after loadData has answered.
    // untracked keeps signals that are read while navigating from running it again.
    effect(() => {
      if (this.availability.interfaceType === 'OPENTHERM') untracked(() => this.openOtherPanel());
    });
  }

  protected openSchedule(): void {
    void this.stackRouter.pushRouteIfActive([this.paths.domesticHotWaterSmartSchedulePath()]);
  }

  private openOtherPanel(): void {
    const path = `${this.paths.domesticHotWaterPath()}/details/opentherm`;
    // Replaces the entry and does not push one: with this panel left in the history, going back
    // would open it and send the user on again.
    void this.stackRouter.replaceRouteIfActive([path], { replaceUrl: true });
  }
}
