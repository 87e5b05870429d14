/*
 * Puts into one sentence how long the room's present state lasts. A geolocation override is looked
 * at first, then whether the home mode is anything but HOME, and last the projected end of the
 * overlay.
 */
import { Component, computed, input } from '@angular/core';
import { isToday } from '../../base/time/date-time';
import { Room } from '../../core/rooms/room';
import { dayDate, unbroken } from '../../ui-kit/temperature/day-date';

type PresenceState = Pick<Room, 'kivoMode' | 'geolocationOverride' | 'geolocationOverrideDisableTime' | 'overlay'>;

/** The room follows the home's presence: until when. */
@Component({ selector: 'app-kivo-mode-display', template: '{{ kivoModeContent() }}' })
export class KivoModeDisplayComponent {
  readonly zoneState = input.required<PresenceState>();

  protected readonly kivoModeContent = computed(() => {
    const { kivoMode, geolocationOverride, geolocationOverrideDisableTime, overlay } = this.zoneState();
    // An end today is given as a time alone; an end on another day gets its month and day in
    // front.
    const time = (end: string): string => unbroken(dayDate(end, isToday(end) ? 'LT' : 'MMM D, LT'));
    if (geolocationOverride)
      return geolocationOverrideDisableTime
        ? $localize`Active until ${time(geolocationOverrideDisableTime)}:time:.`
        : $localize`Active indefinitely.`;
    if (kivoMode !== 'HOME') return $localize`While in Away Mode`;
    const expiry = overlay?.termination.projectedExpiry;
    // No time is named if there is no overlay or its termination has no projected end.
    return expiry ? $localize`Until ${time(expiry)}:time: while in Home Mode` : $localize`While in Home Mode`;
  });
}
