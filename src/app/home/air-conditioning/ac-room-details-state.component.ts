/*
 * Shows the measured temperature and humidity above the set point, which reads as "Off", a
 * temperature or the name of the mode. Measurements and mode come from the room input, whereas the
 * set point comes from TemperatureInputService, so it follows the value being entered and not the
 * room's setting.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AcCapabilityRules } from '../../core/zones/ac-capability-rules';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { HumidityComponent } from '../../ui-kit/temperature/humidity.component';
import { insideTemperature } from '../inside-temperature';
import { LargeWordDirective } from '../room-control/large-word.directive';
import { SensorDisplayComponent } from '../room-panel/sensor-display.component';
import { AcRoom } from './ac-room';
import { AcRoomUiState } from './ac-room-ui-state';
import { acModeName } from './ac-modes';

/** What an air-conditioned room measures and what it is set to. */
@Component({
  selector: 'app-ac-room-details-state',
  imports: [HumidityComponent, LargeWordDirective, SensorDisplayComponent, TemperatureDisplayComponent],
  template: `
    <div class="sensors">
      <app-sensor-display i18n-label label="Inside now">
        <app-temperature-display showBigDecimals [temperature]="inside()" />
      </app-sensor-display>
      <app-sensor-display i18n-label label="Humidity">
        <app-humidity [humidity]="room().sensorDataPoints?.humidity" />
      </app-sensor-display>
    </div>
    @if (isOff()) {
      <p appLargeWord class="set-point set-point--text" i18n="A room">Off</p>
    } @else if (hasTemperature()) {
      <p class="set-point">
        <!-- The figure keeps its layout while it changes, so it is made anew when tenths come or go. -->
        @for (hasTenths of [temperature()!.value % 1 !== 0]; track hasTenths) {
          <span class="b-figure b-figure--xl"><app-temperature-display [temperature]="temperature()" /></span>
        }
      </p>
    } @else {
      <p class="set-point set-point--text">
        <span class="mode" [textContent]="modeName()"></span>
      </p>
    }
    @if (room().openWindow) {
      <p i18n>Open window detected</p>
    }
  `,
  styleUrl: '../room-panel/status.css',
})
export class AcRoomDetailsStateComponent {
  private readonly temperatureInput = inject(TemperatureInputService);
  readonly room = input.required<AcRoom>();
  readonly roomUiState = input.required<AcRoomUiState>();

  /**
   * The service's own signal, not a copy, so changes made through the service show up here at
   * once.
   */
  protected readonly temperature = this.temperatureInput.temperature;
  /**
   * Counts as false until the observable gives its first value, so the text does not start out as
   * "Off" for a room with a temperature.
   */
  private readonly isAtOffValue = toSignal(this.temperatureInput.isAtOffValueAsync(), { initialValue: false });

  protected readonly inside = computed(() => insideTemperature(this.room()));
  /**
   * The second condition guards the template, which reads the temperature's value without a check
   * in this branch.
   */
  protected readonly hasTemperature = computed(() => {
    const { type, acCapabilities, setting } = this.room();
    return AcCapabilityRules.canSetTemperature(type, acCapabilities, setting.mode) && !!this.temperature();
  });
  /**
   * An open window reads as off whatever the setting says. Otherwise the entered value decides
   * where there is a temperature, so sliding down to the off value shows "Off" even while the
   * setting's power is still 'ON'. Modes without a temperature go by power alone.
   */
  protected readonly isOff = computed(() => {
    const { openWindow, setting } = this.room();
    return !!openWindow || (this.hasTemperature() ? this.isAtOffValue() : setting.power === 'OFF');
  });
  /**
   * Shown when the room is not off and has no temperature to display; a setting without a mode
   * reads "On".
   */
  protected readonly modeName = computed(() => acModeName(this.room().setting.mode));
}
