import { Component, booleanAttribute, input, linkedSignal } from '@angular/core';
import { DAY_TIME_PATTERN, hoursAndMinutesToSeconds, secondsToDayTime } from '../../base/time/day-time-helpers';
import { ValueControl } from '../select/value-control';
import { TimePickerV2Component } from './time-picker-v2.component';

/** A time of day as "HH:mm". The end of the day, "24:00", shows as midnight. */
@Component({
  selector: 'app-day-time-picker',
  imports: [TimePickerV2Component],
  template: `
    <app-time-picker-v2
      [showLabels]="false"
      [disabled]="isDisabled()"
      [stepSizeForMinutes]="stepSizeForMinutes()"
      [minimumTimeInSeconds]="minimumTimeInSeconds()"
      [minutesInfiniteScroll]="minutesInfiniteScroll()"
      [value]="seconds()"
      (valueChange)="turn($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    :host(.as-overlay) {
      width: 310px;
      max-width: 100%;
      padding: 8px;
      border-radius: var(--kvd-radius-l);
      background: var(--color-background-secondary-lvl-1);
      box-shadow: var(--kvd-shadow-float);
    }

    @media (min-width: 500px) {
      :host(.as-overlay) {
        width: 375px;
      }
    }
  `,
  host: { '[class.as-overlay]': 'asOverlay()' },
})
export class DayTimePickerComponent extends ValueControl<string> {
  readonly stepSizeForMinutes = input(5);
  readonly minimumTimeInSeconds = input(0);
  readonly minutesInfiniteScroll = input(true, { transform: booleanAttribute });
  readonly asOverlay = input(false, { transform: booleanAttribute });

  /** What is no time of day leaves the wheels where they are. */
  protected readonly seconds = linkedSignal<string | null, number | null>({
    source: this.value,
    computation: (time, previous) => {
      if (!time || !DAY_TIME_PATTERN.test(time)) return previous?.value ?? null;
      const [hours, minutes] = time.split(':').map(Number);
      return hours === 24 ? 0 : hoursAndMinutesToSeconds({ hours, minutes });
    },
  });

  protected turn(seconds: number | null): void {
    this.seconds.set(seconds);
    this.report(secondsToDayTime(seconds));
  }
}
