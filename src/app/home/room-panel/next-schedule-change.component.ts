/*
 * Words the next change of the schedule as one sentence, made of the new setting and its time. The
 * text looks for a start time first and is empty without one, so the fallback wording of the
 * setting is seen only when a change is really due.
 */
import { Component, computed, input } from '@angular/core';
import { isToday } from '../../base/time/date-time';
import { formatTemperatureValue } from '../../base/temperature/temperature-text';
import { Room } from '../../core/rooms/room';
import { ZoneType } from '../../core/zones/zone';
import { dayDate, unbroken } from '../../ui-kit/temperature/day-date';
import { acModeName } from '../air-conditioning/ac-modes';

/** What the schedule does next, and when. */
@Component({ selector: 'app-next-schedule-change-display', template: '{{ text() }}' })
export class NextScheduleChangeComponent {
  readonly zoneState = input.required<Pick<Room, 'nextScheduleChange'>>();
  readonly zoneType = input.required<ZoneType>();

  /**
   * The order decides: off wins over mode and temperature, and an air conditioner's mode wins over
   * its temperature. What is left, such as hot water without a temperature, reads as on.
   */
  private readonly setting = computed(() => {
    const setting = this.zoneState().nextScheduleChange?.setting;
    const isHotWater = this.zoneType() === 'HOT_WATER';
    if (setting?.power === 'OFF') return (isHotWater ? $localize`:Hot water|:Off` : $localize`Off`).toLocaleUpperCase();
    if (this.zoneType() === 'AIR_CONDITIONING' && setting?.mode) return acModeName(setting.mode).toLocaleUpperCase();
    // Drops a fraction made only of zeros, after a point or a comma: 21.0 becomes 21°, while 20.5
    // stays 20.5°.
    if (setting?.temperature) return `${formatTemperatureValue(setting.temperature).replace(/[.,]0+$/, '')}°`;
    return $localize`:Hot water|:On`.toLocaleUpperCase();
  });

  protected readonly text = computed(() => {
    const start = this.zoneState().nextScheduleChange?.start;
    if (!start) return '';
    const time = unbroken(dayDate(start, 'LT'));
    return isToday(start)
      ? $localize`Next change: ${this.setting()}:setting: at ${time}:time:`
      : $localize`Next change: ${this.setting()}:setting: on ${unbroken(dayDate(start, 'MMM D'))}:date:, ${time}:time:`;
  });
}
