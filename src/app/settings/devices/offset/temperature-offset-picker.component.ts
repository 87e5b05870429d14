/*
 * Keeps the offset chosen on the wheel apart from the stored one and shows the temperature that
 * would result. A turn of the wheel goes through onTemperatureOffsetChange, which limits the
 * value, keeps it for display and emits it to the parent. Nothing is saved here.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { clamp } from '../../../base/values';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../../ui-kit/lists/wheel-row.component';
import { TemperaturePickerComponent } from '../../../ui-kit/pickers/temperature-picker.component';
import { exactDegreesText } from './exact-degrees-text';

/** The wheel for an offset, and what the device would report with it. */
@Component({
  selector: 'app-temperature-offset-picker',
  imports: [ListComponent, TemperaturePickerComponent, WheelRowComponent],
  template: `
    <app-list>
      <app-wheel-row i18n-label label="Offset" [value]="exactDegreesText(newTemperatureOffset())">
        <app-temperature-picker
          includeSign
          [elevationLevel]="0"
          [min]="temperatureOffsetMin()"
          [max]="temperatureOffsetMax()"
          [step]="0.1"
          [value]="newTemperatureOffset()"
          (valueChange)="onTemperatureOffsetChange($event ?? 0)"
        />
      </app-wheel-row>
      <app-wheel-row i18n-label label="Current Temperature" [value]="exactDegreesText(newTemperature())" />
    </app-list>
  `,
})
export class TemperatureOffsetPickerComponent {
  readonly currentTemperatureOffset = input.required<number>();
  /** The measured temperature, with the current offset in it. */
  readonly currentTemperature = input<number>();
  readonly temperatureOffsetMin = input.required<number>();
  readonly temperatureOffsetMax = input.required<number>();
  readonly temperatureOffsetChange = output<number>();

  protected readonly exactDegreesText = exactDegreesText;
  /**
   * Follows the wheel, but starts again from the stored offset whenever that input changes.
   */
  protected readonly newTemperatureOffset = linkedSignal(() => this.currentTemperatureOffset());
  /**
   * Takes the stored offset out before adding the chosen one, as the input already contains the
   * first: 21.5 with a stored 1 and a chosen -0.5 gives 20. An unknown temperature becomes null,
   * for which the text shows its placeholder.
   */
  protected readonly newTemperature = computed(() => {
    const current = this.currentTemperature();
    return current === undefined ? null : current - this.currentTemperatureOffset() + this.newTemperatureOffset();
  });

  protected onTemperatureOffsetChange(value: number): void {
    // The sign wheel turns 0 into -0, which is kept so that the wheel stays on its minus.
    if (Object.is(value, this.newTemperatureOffset())) return;
    const offset = clamp(value, this.temperatureOffsetMin(), this.temperatureOffsetMax());
    this.newTemperatureOffset.set(offset);
    // Parents get a plain 0 in place of -0, which stays inside the picker for the sake of the
    // wheel.
    this.temperatureOffsetChange.emit(offset || 0);
  }
}
