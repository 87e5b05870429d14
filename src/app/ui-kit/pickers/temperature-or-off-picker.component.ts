import { Component, computed, input, output } from '@angular/core';
import { formatTemperatureValue } from '../../base/temperature/temperature-text';
import { PickerBaseDirective } from './picker-base.directive';
import { PickerOptionComponent } from './picker-option.component';
import { PickerWheelComponent } from './picker-wheel.component';
import { temperatureRange } from './temperature-range';

/** One wheel of temperatures; its first entry means off. */
@Component({
  selector: 'app-temperature-or-off-picker',
  imports: [PickerOptionComponent, PickerWheelComponent],
  template: `
    <div class="picker__wheels">
      <app-picker-wheel
        name="Temperature"
        i18n-name
        [disabled]="isDisabled()"
        [value]="value()"
        (settled)="report($event)"
        (onWheelStart)="onWheelStart.emit()"
      >
        <app-picker-option [value]="null">{{ offLabel() }}</app-picker-option>
        @for (temperature of temperatures(); track temperature) {
          <app-picker-option [value]="temperature">{{ text(temperature) }}</app-picker-option>
        }
      </app-picker-wheel>
    </div>
    <div class="picker__selected-item"></div>
  `,
  styleUrl: './picker.css',
  host: { '[class.picker-wheel--lvl-0]': 'elevationLevel() === 0' },
})
export class TemperatureOrOffPickerComponent extends PickerBaseDirective<number> {
  readonly elevationLevel = input<0 | 1>(1);
  readonly min = input(5);
  readonly max = input(30);
  readonly step = input(1);
  readonly offLabel = input($localize`Off`);
  /** The user starts turning the wheel: a change that waits to be saved is out of date. */
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that all callers use
  readonly onWheelStart = output<void>();

  protected readonly temperatures = computed(() =>
    temperatureRange(Math.floor(this.min()), Math.floor(this.max()), this.step()),
  );

  protected text(temperature: number): string {
    return formatTemperatureValue({ value: temperature, precision: this.step() });
  }
}
