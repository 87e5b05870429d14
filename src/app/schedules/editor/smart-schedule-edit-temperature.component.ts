/*
 * Offers a switch and, while it is on, a temperature wheel. The component does not change its own
 * inputs: each action is emitted as a full configuration, and the parent feeds the new values
 * back. The one thing kept here is the shown temperature, which outlives a period without any.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { ZoneType } from '../../core/zones/zone';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../ui-kit/lists/wheel-row.component';
import { TemperaturePickerComponent } from '../../ui-kit/pickers/temperature-picker.component';
import { degreesText } from '../widgets/schedule-texts';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';
import { defaultTemperature } from './default-temperature';

/**
 * The temperature is filled in also when heatingActive is false, so a receiver has to look at the
 * flag before using it.
 */
export interface TemperatureConfiguration {
  heatingActive: boolean;
  temperature: number;
}

/** Switches heating or hot water on, and sets its temperature. */
@Component({
  selector: 'app-smart-schedule-edit-temperature',
  imports: [ListComponent, SwitchRowComponent, TemperaturePickerComponent, WheelRowComponent],
  template: `
    <app-list [elevationLevel]="1">
      <app-switch-row [label]="heatingTitle()" [isOn]="heatingActive()" (isOnChange)="report($event, shown())" />
      @if (heatingActive()) {
        <app-wheel-row i18n-label label="Temperature" [value]="text()">
          <app-temperature-picker
            [min]="min()"
            [max]="max()"
            [step]="step()"
            [value]="shown()"
            (valueChange)="report(true, $event ?? shown())"
          />
        </app-wheel-row>
      }
    </app-list>
  `,
})
export class SmartScheduleEditTemperatureComponent {
  /**
   * Null and undefined both mean that there is no temperature, as when heating is off.
   */
  readonly temperature = input<number | null>();
  readonly heatingActive = input.required<boolean>();
  readonly heatingTitle = input.required<string>();
  readonly type = input.required<ZoneType>();
  readonly step = input.required<number>();
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  /** Where the wheel starts without a temperature, when not at the usual one. */
  readonly proposal = input<number>();
  readonly temperatureConfigurationChange = output<TemperatureConfiguration>();

  /** Switching off and on again brings the temperature back. */
  protected readonly shown = linkedSignal<number | null | undefined, number>({
    source: this.temperature,
    // The first value present wins, and 0 counts as present. With 21 shown, a change to null keeps
    // 21. If it starts with null and a proposal of 19, it shows 19; without a proposal it takes
    // the default within min and max. Types other than hot water use the heating default.
    computation: (temperature, previous) =>
      temperature ??
      previous?.value ??
      this.proposal() ??
      defaultTemperature(this.type() === 'HOT_WATER' ? 'HOT_WATER' : 'HEATING', { min: this.min(), max: this.max() }),
  });
  protected readonly text = computed(() => degreesText(this.shown()));

  /**
   * The switch sends the shown temperature along, so switching on starts there. The wheel sends
   * true because it exists only while heating is on, and a null from the picker falls back to the
   * shown value.
   */
  protected report(heatingActive: boolean, temperature: number): void {
    this.temperatureConfigurationChange.emit({ heatingActive, temperature });
  }
}
