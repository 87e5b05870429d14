/*
 * Puts the temperature slider, or a picture during holiday mode, into the middle of the panel and
 * passes the slider's interactions on. The slider's event carries only a boolean; tell adds the
 * temperature, which it reads from the TemperatureInputService that the panel provides. The pill
 * itself sends nothing to the home.
 */
import { Component, inject, input, output } from '@angular/core';
import { DhwState } from '../../core/hot-water/hot-water';
import { KivoIconHolidayModeComponent } from '../../ui-kit/icons/inline/kivo-icon-holiday-mode.component';
import { PillPictureComponent } from '../room-control/pill-picture.component';
import { TemperatureSliderV2Component } from '../room-control/slider/temperature-slider-v2.component';
import { TemperatureInputService, TemperatureInputValue } from '../room-control/temperature-input.service';

export interface DhwInteraction {
  isInteracting: boolean;
  temperature: TemperatureInputValue;
}

/** The slider in the middle of the panel, unless holiday mode has set the temperature. */
@Component({
  selector: 'app-dhw-slider-pill',
  imports: [KivoIconHolidayModeComponent, PillPictureComponent, TemperatureSliderV2Component],
  template: `
    @if (dhwState().uiState === 'HOLIDAY_MODE_ON') {
      <app-pill-picture><kivo-icon-holiday-mode i18n-aria-label aria-label="Holiday Mode" /></app-pill-picture>
    } @else {
      <app-temperature-slider-v2
        i18n-label
        label="Hot water"
        [hasOff]="false"
        [isInUnsetState]="isInUnsetState()"
        (isInteracting)="tell($event)"
      />
    }
  `,
  styleUrl: '../room-panel/room-pill.component.css',
  styles: 'kivo-icon-holiday-mode { font-size: 96px; }',
})
export class DhwSliderPillComponent {
  private readonly temperatureInput = inject(TemperatureInputService);
  readonly isInUnsetState = input(false);
  /**
   * HOLIDAY_MODE_ON takes the slider out of the template, so no interaction is reported in that
   * state.
   */
  readonly dhwState = input.required<DhwState>();
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that panels use
  readonly onInteraction = output<DhwInteraction>();

  protected tell(isInteracting: boolean): void {
    const temperature = this.temperatureInput.getCurrentTemperatureObject();
    // Without a temperature the event is dropped, so whoever listens can rely on the field being
    // set.
    if (temperature) this.onInteraction.emit({ isInteracting, temperature });
  }
}
