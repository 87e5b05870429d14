import { Component, booleanAttribute, computed, input, linkedSignal, output } from '@angular/core';
import { DAY_TIME_PATTERN, HoursAndMinutes, padTwoDigits } from '../../base/time/day-time-helpers';

/**
 * Two invisible sliders with which screen readers set a time of day whose wheels are not on the page. The Tab key passes
 * over them, because nobody would see the focus.
 */
@Component({
  selector: 'app-time-picker-aria',
  template: `
    <input
      #hours
      type="range"
      tabindex="-1"
      min="0"
      max="23"
      step="1"
      [value]="parts().hours"
      [disabled]="disabled()"
      [attr.aria-label]="prefixLabel() + ' ' + hoursWord()"
      [attr.aria-valuetext]="parts().hours + ' ' + hoursWord()"
      (input)="slide({ hours: hours.valueAsNumber })"
    />
    <input
      #minutes
      type="range"
      tabindex="-1"
      min="0"
      max="55"
      [step]="stepSizeForMinutes()"
      [value]="parts().minutes"
      [disabled]="disabled()"
      [attr.aria-label]="prefixLabel() + ' ' + minutesWord()"
      [attr.aria-valuetext]="parts().minutes + ' ' + minutesWord()"
      (input)="slide({ minutes: minutes.valueAsNumber })"
    />
  `,
  styles: `
    :host {
      position: absolute;
      width: 1px;
      height: 1px;
      overflow: hidden;
      clip-path: inset(50%);
    }
  `,
})
export class TimePickerAriaComponent {
  readonly time = input<string | null>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly stepSizeForMinutes = input(1);
  readonly prefixLabel = input('');
  readonly timeChanged = output<string>();

  /** What is no time of day leaves the sliders where they are. */
  protected readonly parts = linkedSignal<string | null | undefined, HoursAndMinutes>({
    source: this.time,
    computation: (time, previous) => {
      if (!time || !DAY_TIME_PATTERN.test(time)) return previous?.value ?? { hours: 0, minutes: 0 };
      const [hours, minutes] = time.split(':').map(Number);
      return hours === 24 ? { hours: 0, minutes: 0 } : { hours, minutes };
    },
  });
  protected readonly hoursWord = computed(() => (this.parts().hours === 1 ? $localize`hour` : $localize`hours`));
  protected readonly minutesWord = computed(() =>
    this.parts().minutes === 1 ? $localize`minute` : $localize`minutes`,
  );

  protected slide(changed: Partial<HoursAndMinutes>): void {
    const parts = { ...this.parts(), ...changed };
    this.parts.set(parts);
    this.timeChanged.emit(`${padTwoDigits(parts.hours)}:${padTwoDigits(parts.minutes)}`);
  }
}
