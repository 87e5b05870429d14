/*
 * Turns the set temperature and the room's state into the values and switches that the status
 * template shows. The set temperature comes as a stream from TemperatureInputService, which the
 * surrounding panel provides; the rest comes from the two required inputs. The switches
 * showsTemperature and isFrostProtected cannot both be true, since one needs the off value and the
 * other its absence.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Room } from '../../core/rooms/room';
import { DayDatePipe } from '../../ui-kit/temperature/day-date';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { HeatRequestIndicatorComponent } from '../../ui-kit/temperature/heat-request-indicator.component';
import { HumidityComponent } from '../../ui-kit/temperature/humidity.component';
import { LargeWordDirective } from '../room-control/large-word.directive';
import { insideTemperature } from '../inside-temperature';
import { RoomUiStateType } from './room-ui-state';
import { SensorDisplayComponent } from './sensor-display.component';

/** What a heating room measures and what it is set to. */
@Component({
  selector: 'app-room-details-heating-status',
  imports: [
    LargeWordDirective,
    DayDatePipe,
    HeatRequestIndicatorComponent,
    HumidityComponent,
    SensorDisplayComponent,
    TemperatureDisplayComponent,
  ],
  templateUrl: './heating-status.component.html',
  styleUrl: './status.css',
})
export class HeatingStatusComponent {
  private readonly temperatureInput = inject(TemperatureInputService);
  readonly room = input.required<Room>();
  readonly roomUiState = input.required<RoomUiStateType>();

  private readonly chosen = toSignal(this.temperatureInput.temperature$);
  /**
   * A value of 20.5 leaves 0.5 after % 1 and so has tenths; 21 leaves 0 and has none. A missing
   * value counts as 0.
   */
  protected readonly hasTenths = computed(() => (this.chosen()?.value ?? 0) % 1 !== 0);
  protected readonly temperature = computed(() => {
    const chosen = this.chosen();
    // Stays undefined until the stream has emitted. A whole number gets precision 1 in place of
    // its own, so 21 with precision 0.1 is passed on with precision 1.
    return chosen && { value: chosen.value, precision: this.hasTenths() ? chosen.precision : 1 };
  });
  /**
   * Until the first answer arrives the room is treated as not being off.
   */
  protected readonly isAtOffValue = toSignal(this.temperatureInput.isAtOffValueAsync(), { initialValue: false });
  protected readonly inside = computed(() => insideTemperature(this.room()));
  protected readonly showsTemperature = computed(
    () => !this.isAtOffValue() && this.roomUiState() !== 'OPEN_WINDOW' && !this.room().setting.isBoost,
  );
  protected readonly isFrostProtected = computed(
    () => this.isAtOffValue() && ['MANUAL_CONTROL', 'HOLIDAY_MODE'].includes(this.roomUiState()),
  );
}
