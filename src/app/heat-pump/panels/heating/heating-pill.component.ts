/*
 * Shows either the temperature slider or a picture that tells why the temperature cannot be set.
 * One computed symbol makes the choice, where undefined stands for the slider, and the slider
 * reports each touch to the draft.
 */
import { Component, computed, inject, input } from '@angular/core';
import { HeatPumpHeatingDetails } from '../../../core/heat-pump/heat-pump';
import { HeatingUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { PillPictureComponent, TemperatureSliderNonlinearComponent } from '../../../home';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../../ui-kit/icons/symbol-names';
import { HeatingDraft } from './heating-draft';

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
      <app-temperature-slider-nonlinear (isInteracting)="draft.touch($event)" />
    }
  `,
})
export class HeatPumpHeatingPillComponent {
  /**
   * Not provided here, so this is the draft of the surrounding panel, and a touch reaches the
   * other parts of it.
   */
  protected readonly draft = inject(HeatingDraft);

  readonly uiState = input.required<HeatingUiState>();
  readonly heatingDetails = input.required<HeatPumpHeatingDetails>();

  /**
   * The order ranks the reasons: a room guided heating that is offline shows 'no-remote-access',
   * and the room guided mode goes before load shifting.
   */
  protected readonly symbol = computed((): SymbolName | undefined => {
    const { roomGuidedModeActive, loadShiftingActive, capabilities } = this.heatingDetails();
    if (this.uiState() === 'OFFLINE') return 'no-remote-access';
    if (roomGuidedModeActive) return 'room-guided';
    if (loadShiftingActive) return 'equira-hp';
    // Without a range the draft does not set up the slider's values, so the picture takes its
    // place.
    return capabilities?.temperatureRangeInCelsius ? undefined : 'heat-pump';
  });
}
