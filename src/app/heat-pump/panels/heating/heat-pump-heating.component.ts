/*
 * Builds the room heating panel around one HeatingDraft, which the frame also receives under the
 * token HeatPumpDraft. The draft offers three views of the heat pump, and each has its use here:
 * live() gives the colours and the UI state, record() what stands below the pill, and stored() the
 * saved state and the reason to collapse. Mixing them up would make parts of the panel move at the
 * wrong time.
 */
import { Component, computed, effect, inject } from '@angular/core';
import { flagWhile } from '../../../base/flag-while';
import { getHeatPumpColorState, getHeatingUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import {
  TemperatureInputService,
  TemperatureInputValue,
  TerminationDurationOverlayComponent,
  TerminationTimeService,
  sliderHaptics,
} from '../../../home';
import { RoomColorService } from '../../../ui-kit/colors/room-color.service';
import { PanelStateService } from '../../../ui-kit/panel/panel-state.service';
import { HeatPumpDraft } from '../heat-pump-draft';
import { HeatPumpPanelFrameComponent } from '../heat-pump-panel-frame.component';
import { HeatingDraft } from './heating-draft';
import { HeatPumpHeatingNextChangeComponent } from './heating-next-change.component';
import { HeatPumpHeatingPillComponent } from './heating-pill.component';
import { HeatPumpHeatingResumeButtonComponent } from './heating-resume-button.component';
import { HeatPumpHeatingStateComponent } from './heating-state.component';
import { canResume } from './manual-control';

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
  providers: [
    HeatingDraft,
    { provide: HeatPumpDraft, useExisting: HeatingDraft },
    TemperatureInputService,
    TerminationTimeService,
  ],
  templateUrl: './heat-pump-heating.component.html',
})
export class HeatPumpHeatingComponent {
  private readonly colorService = inject(RoomColorService);
  private readonly panelState = inject(PanelStateService);
  protected readonly draft = inject(HeatingDraft);

  protected readonly heatingDetails = computed(() => this.draft.live()?.heating);
  /**
   * Undefined as long as the draft has no heat pump, and the colours then stay undefined too.
   */
  protected readonly uiState = computed(() => {
    const heatPump = this.draft.live();
    return heatPump && getHeatingUiState(heatPump);
  });
  protected readonly colors = computed(() => {
    const uiState = this.uiState();
    // The raw value goes before the other one, and a raw 0 counts, since ?? passes over only null
    // and undefined. A setting without a temperature falls back to the empty object, so the colour
    // state is then asked for with undefined.
    const { value, valueRaw }: Partial<TemperatureInputValue> = this.heatingDetails()?.setting.temperature ?? {};
    return (
      uiState && this.colorService.panelColors({ type: 'HEATING' }, getHeatPumpColorState(uiState, valueRaw ?? value))
    );
  });
  /** What stands below the pill does not follow the finger, or the pill would change its height under it. */
  protected readonly below = computed(() => {
    const heatPump = this.draft.record();
    if (!heatPump) return undefined;
    // Computed again from the record instead of taken from the field uiState, which follows the
    // live heat pump. The line and the resume button thus judge by the same state.
    const uiState = getHeatingUiState(heatPump);
    return { heating: heatPump.heating, uiState, displayResumeButton: canResume(heatPump.heating, uiState) };
  });
  /** The sheet closes with the manual control for which it was opened. */
  protected readonly displayDurationOverlay = flagWhile(() => !!this.heatingDetails()?.manualControlTermination);
  /**
   * Only the parts of the stored heating that tell of a saved change, or undefined before the
   * first load. The array is new whenever the stored heat pump changes, even with equal entries,
   * so its identity alone does not prove a change.
   */
  protected readonly savedState = computed(() => {
    const heating = this.draft.stored()?.heating;
    return heating && [heating.setting, heating.manualControlTermination?.projectedExpiry, heating.loadShiftingActive];
  });

  constructor() {
    // Runs again for each stored heat pump and leaves the draft's unsent changes out of account.
    // Only COOLING asks for the collapse, as this panel has nothing to set then.
    effect(() => {
      const heatPump = this.draft.stored();
      // A heat pump that lost its connection while it cooled is shown here as offline.
      if (heatPump && getHeatingUiState(heatPump) === 'COOLING') this.panelState.publishPanelCollapseRequest();
    });
    sliderHaptics({ offIsImpact: true });
  }
}
