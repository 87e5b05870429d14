import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DhwStateRefreshService } from '../../core/hot-water/dhw-state.refresher';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { DhwState, condensedUiState } from '../../core/hot-water/hot-water';
import { WebViewService } from '../../host/bridge/web-view.service';
import { PaletteColorKey } from '../../ui-kit/colors/temperature-palette';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { ControlPanelFrameComponent, PanelColors } from '../room-control/control-panel-frame.component';
import { heldSignal } from '../../base/held-signal';
import { quietSave } from '../../base/quiet-save';
import { sliderHaptics } from '../room-control/slider-haptics';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { DhwActionButtonComponent } from './dhw-action-button.component';
import { getDhwPaletteColor } from './dhw-colors';
import { DhwNextChangeComponent } from './dhw-next-change.component';
import { QUIET_COLORS, injectDhwPanel } from './dhw-panel';
import { DhwInteraction, DhwSliderPillComponent } from './dhw-slider-pill.component';
import { DhwUnreachableComponent } from './dhw-unreachable.component';

/** Hot water that is heated to a chosen temperature. */
@Component({
  selector: 'app-dhw-opentherm-panel',
  imports: [
    ControlPanelFrameComponent,
    DhwActionButtonComponent,
    DhwNextChangeComponent,
    DhwSliderPillComponent,
    DhwUnreachableComponent,
    PanelHeaderComponent,
    TemperatureDisplayComponent,
  ],
  templateUrl: './dhw-opentherm-panel.component.html',
  styleUrl: './dhw-panel.css',
})
export class DhwOpenThermPanelComponent {
  private readonly dhw = inject(DhwStateService);
  private readonly refresher = inject(DhwStateRefreshService);
  private readonly temperatureInput = inject(TemperatureInputService);
  protected readonly webView = inject(WebViewService);

  private readonly panel = injectDhwPanel();
  protected readonly state = this.panel.state;
  protected readonly isLoading = this.panel.isLoading;
  protected readonly isUnreachable = this.panel.isUnreachable;
  protected readonly loadAgain = this.panel.loadAgain;
  protected readonly temperature = toSignal(this.temperatureInput.temperature$);

  private readonly isInteracting = signal(false);
  private readonly save = quietSave<number>({
    delayMs: 1500,
    onPress: 'keep',
    onDestroy: 'keep',
    send: (setpoint) => {
      this.dhw.setSetpoint(setpoint);
      this.refresher.activate();
    },
  });
  /** A state that arrives before the user's choice is sent would throw the slider back. */
  private readonly settledState = heldSignal(
    this.state,
    computed(() => this.isInteracting() || this.save.waiting()),
  );
  /** The user has moved the slider, and the home has not answered yet. */
  private readonly isAdjusted = linkedSignal({ source: this.settledState, computation: () => false });

  protected readonly hasDefinedSetpoint = computed(() => {
    const uiState = this.state()?.uiState;
    return (uiState === 'MANUAL_ON' || uiState === 'HOLIDAY_MODE_ON' || this.isAdjusted()) && !!this.temperature();
  });
  /** Without a set-point in force. */
  protected readonly face = computed(() => this.state() && (condensedUiState(this.state()?.uiState) ?? 'UNSET'));
  protected readonly colors = computed((): PanelColors => {
    const limits = this.state()?.setpointConstraints;
    if (!limits || !this.hasDefinedSetpoint()) return QUIET_COLORS;
    const color = (key: PaletteColorKey) => getDhwPaletteColor(this.temperature()!.value, limits.min, limits.max, key);
    return {
      top: color(PaletteColorKey.GradiantColor),
      bottom: color(PaletteColorKey.BaseColor),
      neon: color(PaletteColorKey.NeonColor),
    };
  });

  constructor() {
    // The first frame must not show the value of the panel that was open before.
    this.setUpSlider(this.state());
    effect(() => {
      const state = this.settledState();
      untracked(() => this.setUpSlider(state));
    });
    sliderHaptics({ offIsImpact: false });
  }

  protected onInteraction({ isInteracting, temperature }: DhwInteraction): void {
    this.isInteracting.set(isInteracting);
    this.isAdjusted.set(true);
    this.refresher.deactivate();
    if (!isInteracting) this.save.release(temperature.value);
  }

  private setUpSlider(state: DhwState | undefined): void {
    if (!state?.setpointConstraints) return;
    const { min, max } = state.setpointConstraints;
    this.temperatureInput.setupTemperatureValuesForHeating(
      { min, max, step: 1, offValue: min },
      state.uiState === 'NONE',
      state.setpoint ?? min,
    );
  }
}
