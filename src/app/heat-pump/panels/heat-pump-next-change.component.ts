/*
 * Words the next step of a schedule and renders it as one line. The function turns a setpoint into
 * text, which a caller hands to the component together with the start time. The line appears only
 * when both are there, and names the day only if the start is not today.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { formatTemperatureValue } from '../../base/temperature/temperature-text';
import { isToday } from '../../base/time/date-time';
import { HeatPumpSetpoint } from '../../core/heat-pump/heat-pump-schedule';
import { isStandbySetpoint, setpointCelsius } from '../../core/heat-pump/heat-pump-ui-state';
import { DayDatePipe, unbroken } from '../../ui-kit/temperature/day-date';

/** "20°C", "20.5°C" or "Standby". */
export function nextBlockValue(setpoint: HeatPumpSetpoint | null | undefined): string | undefined {
  // Comes first, so that a standby setpoint gives the word whatever temperature it may carry.
  if (isStandbySetpoint(setpoint)) return $localize`Standby`;
  const value = setpointCelsius(setpoint);
  // The remainder picks the precision: 20.5 % 1 is 0.5, which asks for steps of 0.1, while 20 % 1
  // is 0 and asks for whole degrees. The test against undefined lets a value of 0 still give a
  // text.
  return value === undefined ? undefined : `${formatTemperatureValue({ value, precision: value % 1 ? 0.1 : 1 })}°C`;
}

/** What a schedule of the heat pump does next, and when. */
@Component({
  selector: 'app-heat-pump-next-change',
  // At midnight "on Mar 16" becomes today, while the inputs stay as they are.
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DayDatePipe],
  template: `
    @if (nextBlockValue() && nextTimeBlockStart(); as start) {
      @let time = unbroken(start | dayDate: 'LT');
      @if (isToday(start)) {
        <p i18n>
          Next change: <b>{{ nextBlockValue() }}</b> at {{ time }}
        </p>
      } @else {
        <p i18n>
          Next change: <b>{{ nextBlockValue() }}</b> on {{ unbroken(start | dayDate: 'MMM D') }}, {{ time }}
        </p>
      }
    }
  `,
  styleUrl: './panel-line.css',
})
export class HeatPumpNextChangeComponent {
  readonly nextBlockValue = input<string>();
  readonly nextTimeBlockStart = input<string | null>();

  /**
   * A template reaches only members of its class, hence these two fields for imported functions.
   */
  protected readonly isToday = isToday;
  protected readonly unbroken = unbroken;
}
