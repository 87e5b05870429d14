/*
 * Brings two kinds of input, the content of a schedule block and a set point with its own type,
 * down to one temperature for display. A temperature of 0 is shown as the word for off. If there
 * is no temperature, the set point's value appears as it is, but only when no block content is
 * given.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { UiTemperature } from '../../base/temperature/temperature';
import { UiScheduleBlockContent } from '../../core/schedules/display-blocks';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';

/** With the type "TEMPERATURE_C" the value is degrees Celsius, else a text. */
export interface SetPointValue {
  valueType: string;
  value: string | number;
}

/** What a block or a heat pump is set to: a temperature or a word. */
@Component({
  selector: 'app-schedule-set-point',
  imports: [TemperatureDisplayComponent],
  template: `
    @if (temperature()?.value === 0) {
      {{ offText() }}
    } @else if (temperature(); as temperature) {
      <app-temperature-display [temperature]="temperature" [showBigDecimals]="showBigDecimals()" />
    } @else if (!uiScheduleBlockContent()) {
      {{ setPointValue()?.value }}
    }
  `,
})
export class ScheduleSetPointComponent {
  readonly uiScheduleBlockContent = input<UiScheduleBlockContent>();
  readonly setPointValue = input<SetPointValue | null>();
  readonly showBigDecimals = input(false, { transform: booleanAttribute });

  protected readonly offText = computed(() => (this.isUpperCase() ? $localize`OFF` : $localize`Off`));
  protected readonly temperature = computed((): UiTemperature | undefined => {
    const content = this.uiScheduleBlockContent();
    // Block content wins: the set point is not looked at, even if the content holds no number.
    if (content) {
      const { type, value, precision } = content;
      // For contents such as ON, which then show nothing here.
      if (typeof value !== 'number') return undefined;
      // Other types that carry a number, such as a price, pass no precision on.
      return { value, precision: type === 'TEMPERATURE' || type === 'FRIM_TEMPERATURE' ? precision : undefined };
    }
    const setPoint = this.setPointValue();
    // Any other type is a text, which the template prints itself.
    if (setPoint?.valueType !== 'TEMPERATURE_C') return undefined;
    // The value may arrive as a string, so "21.5" becomes 21.5; the precision then asks for steps
    // of 0.1 or of whole degrees.
    return { value: Number(setPoint.value), precision: this.showDecimal() ? 0.1 : 1 };
  });

  // Nothing binds what follows yet.

  readonly showDecimal = input(false, { transform: booleanAttribute });
  readonly isUpperCase = input(false, { transform: booleanAttribute });
}
