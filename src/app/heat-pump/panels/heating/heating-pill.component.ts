import { Component, computed, effect, inject, input, output } from '@angular/core';
import { quietSave } from '../../../base/quiet-save';
import { HeatPumpHeatingDetails, HeatPumpManualControl } from '../../../core/heat-pump/heat-pump';
import { HeatingUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { HeatPumpFacade } from '../../../core/heat-pump/heat-pump.facade';
import { PillPictureComponent, TemperatureInputService, TemperatureSliderNonlinearComponent } from '../../../home';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../../ui-kit/icons/symbol-names';
import { HeatPumpPanelService } from '../heat-pump-panel.service';
import { Termination, injectLastTermination, isSettingChange, sliderSetting, terminationFor } from './manual-control';

/** The slider that starts manual control, or a picture of why there is none. */
@Component({
  selector: 'app-heat-pump-heating-pill',
  imports: [PillPictureComponent, SvgSymbolDirective, TemperatureSliderNonlinearComponent],
  template: `
    @if (symbol(); as picture) {
      <app-pill-picture [isQuiet]="uiState() === 'OFFLINE'">
        <svg appSvgSize="80px" aria-hidden="true" [appSvgSymbol]="picture"></svg>
      </app-pill-picture>
    } @else {
      <app-temperature-slider-nonlinear (isInteracting)="onInteraction($event)" />
    }
  `,
})
export class HeatPumpHeatingPillComponent {
  private readonly facade = inject(HeatPumpFacade);
  private readonly panel = inject(HeatPumpPanelService);
  private readonly slider = inject(TemperatureInputService);
  private lastChosen?: Termination;

  readonly uiState = input.required<HeatingUiState>();
  readonly heatingDetails = input.required<HeatPumpHeatingDetails>();
  /** Whether a change waits for its quiet time. */
  readonly loading = output<boolean>();
  readonly interacting = output<boolean>();

  protected readonly symbol = computed((): SymbolName | undefined => {
    const { roomGuidedModeActive, loadShiftingActive, capabilities } = this.heatingDetails();
    if (this.uiState() === 'OFFLINE') return 'no-remote-access';
    if (roomGuidedModeActive) return 'room-guided';
    if (loadShiftingActive) return 'equira-hp';
    // Without a range of its own the slider would keep that of the panel before.
    return capabilities?.temperatureRangeInCelsius ? undefined : 'heat-pump';
  });

  private readonly save = quietSave<HeatPumpManualControl>({
    delayMs: 1500,
    onPress: 'cancel',
    onDestroy: 'send',
    send: (request) => this.facade.updateManualControl(request),
  });

  constructor() {
    effect(() => this.loading.emit(this.save.waiting()));
    void injectLastTermination()
      .read()
      .then((stored) => (this.lastChosen = stored));
  }

  protected onInteraction(isInteracting: boolean): void {
    if (isInteracting) this.save.press();
    else this.keepChange();
    // At once: a frame in which nothing seems to wait would put the slider back.
    this.loading.emit(this.save.waiting());
    this.interacting.emit(isInteracting);
  }

  private keepChange(): void {
    // Inputs are as old as the last frame, and a flick ends between two frames.
    const setting = sliderSetting(this.slider);
    const { heating } = this.panel.stored()!;
    // A running request is about to replace the stored setting, so going back to that one is a change, too.
    if (this.panel.isSaving() || isSettingChange(heating.setting, setting))
      this.save.release({ setting, termination: terminationFor(setting, heating, this.lastChosen) });
  }
}
