import { Component, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, merge } from 'rxjs';
import { flagWhile } from '../../../base/flag-while';
import { HeatPumpDetails, HeatPumpHeatingDetails } from '../../../core/heat-pump/heat-pump';
import { getHeatPumpColorState, getHeatingUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { HeatPumpFacade } from '../../../core/heat-pump/heat-pump.facade';
import {
  TemperatureInputService,
  TerminationCountdown,
  TerminationDurationOverlayComponent,
  TerminationTimeService,
  sliderHaptics,
} from '../../../home';
import { RoomColorService } from '../../../ui-kit/colors/room-color.service';
import { PanelStateService } from '../../../ui-kit/panel/panel-state.service';
import { HeatPumpPanelFrameComponent } from '../heat-pump-panel-frame.component';
import { HeatPumpPanelService } from '../heat-pump-panel.service';
import { HeatPumpHeatingNextChangeComponent } from './heating-next-change.component';
import { HeatPumpHeatingPillComponent } from './heating-pill.component';
import { HeatPumpHeatingResumeButtonComponent } from './heating-resume-button.component';
import { HeatPumpHeatingStateComponent } from './heating-state.component';
import { Setting, Termination, canResume, injectLastTermination, sliderSetting } from './manual-control';

/** The panel of the heat pump's room heating. */
@Component({
  selector: 'app-heat-pump-heating',
  imports: [
    HeatPumpHeatingNextChangeComponent,
    HeatPumpHeatingPillComponent,
    HeatPumpHeatingResumeButtonComponent,
    HeatPumpHeatingStateComponent,
    HeatPumpPanelFrameComponent,
    TerminationDurationOverlayComponent,
  ],
  providers: [HeatPumpPanelService],
  templateUrl: './heat-pump-heating.component.html',
})
export class HeatPumpHeatingComponent {
  private readonly facade = inject(HeatPumpFacade);
  private readonly slider = inject(TemperatureInputService);
  private readonly terminationTime = inject(TerminationTimeService);
  private readonly colorService = inject(RoomColorService);
  private readonly panelState = inject(PanelStateService);
  private readonly lastTermination = injectLastTermination();
  protected readonly panel = inject(HeatPumpPanelService);

  /** What the slider has been moved to since the last record. */
  private readonly chosen = linkedSignal<unknown, Setting | undefined>({
    source: this.panel.settled,
    computation: () => undefined,
  });
  /** The heat pump with what the slider shows. Whoever turns it takes it out of its standby. */
  private readonly draft = computed((): HeatPumpDetails | null => {
    const heatPump = this.panel.settled();
    const setting = this.chosen();
    return heatPump && setting
      ? { ...heatPump, heating: { ...heatPump.heating, setting, standbyActive: false } }
      : heatPump;
  });

  protected readonly heatingDetails = computed(() => this.draft()?.heating);
  protected readonly uiState = computed(() => {
    const heatPump = this.draft();
    return heatPump && getHeatingUiState(heatPump);
  });
  protected readonly colors = computed(() => {
    const uiState = this.uiState();
    const temperature = this.chosen()?.temperature?.valueRaw ?? this.heatingDetails()?.setting.temperature?.value;
    return uiState && this.colorService.panelColors({ type: 'HEATING' }, getHeatPumpColorState(uiState, temperature));
  });
  /** What stands below the pill does not follow the finger, or the pill would change its height under it. */
  protected readonly below = computed(() => {
    const heatPump = this.panel.settled();
    if (!heatPump) return undefined;
    const uiState = getHeatingUiState(heatPump);
    return { heating: heatPump.heating, uiState, displayResumeButton: canResume(heatPump.heating, uiState) };
  });
  /** Ends with the manual control that it was opened for. */
  protected readonly displayDurationOverlay = flagWhile(() => !!this.heatingDetails()?.manualControlTermination);
  protected readonly savedState = computed(() => {
    const heating = this.panel.settled()?.heating;
    return heating && [heating.setting, heating.manualControlTermination?.projectedExpiry, heating.loadShiftingActive];
  });

  constructor() {
    this.panel.loadUnlessDue();
    effect(() => {
      const heatPump = this.panel.settled();
      if (heatPump) untracked(() => this.show(heatPump));
    });
    // Under the finger the colours also follow the way between two steps.
    merge(this.slider.moved$, this.slider.temperature$.pipe(filter(() => this.panel.isTouched())))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.chosen.set(sliderSetting(this.slider)));
    this.terminationTime
      .getOnTimeExpired()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.panel.load());
    sliderHaptics({ offIsImpact: true });
  }

  protected resume({ loadShiftingActive }: HeatPumpHeatingDetails): void {
    if (this.panel.isChanging()) return;
    if (loadShiftingActive) this.facade.cancelLoadShifting();
    else this.facade.updateManualControl(null);
  }

  /** The panel counts as touched until the chosen end is sent, or a new record would take the choice off the screen. */
  protected onDurationSliderInteraction(isInteracting: boolean): void {
    if (isInteracting) this.panel.isTouched.set(true);
  }

  protected onTerminationUpdate({ type, duration }: TerminationCountdown, { setting }: HeatPumpHeatingDetails): void {
    const termination: Termination =
      type === 'TIMER' ? { type, durationInSeconds: duration } : { type: type === 'MANUAL' ? type : 'NEXT_TIME_BLOCK' };
    this.facade.updateManualControl({ setting, termination });
    this.lastTermination.write(termination);
    this.panel.isTouched.set(false);
  }

  protected openDurationOverlay(): void {
    this.displayDurationOverlay.set(!this.panel.isChanging());
  }

  protected closeDurationOverlay(): void {
    this.displayDurationOverlay.set(false);
    this.panel.isTouched.set(false);
  }

  private show(heatPump: HeatPumpDetails): void {
    // A heat pump that lost its connection while it cooled is shown here as offline.
    if (getHeatingUiState(heatPump) === 'COOLING') return this.panelState.publishPanelCollapseRequest();

    const { setting, capabilities, manualControlTermination, loadShiftingTermination } = heatPump.heating;
    const range = capabilities?.temperatureRangeInCelsius;
    if (range) {
      const offValue = range.min - 1;
      const value = setting.temperature?.value || offValue;
      this.slider.setupTemperatureValuesForHeating({ ...range, offValue }, setting.power === 'OFF', value);
    }
    const end = manualControlTermination ?? loadShiftingTermination;
    if (!end) return;
    this.terminationTime.init({
      type: manualControlTermination?.type ?? 'TIMER',
      remainingTimeInSeconds: end.remainingTimeInSeconds,
      expiry: end.projectedExpiry,
      resolvedTimestamp: end.resolvedTimeStamp,
    });
  }
}
