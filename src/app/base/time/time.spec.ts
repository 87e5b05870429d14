/*
 * Checks day-time arithmetic, time zones, date texts and renewal times against a faked clock.
 * Zone, locale and page path are global state, so the setup before each test puts back the same
 * instant, Berlin and English, and a test that needs something else changes it itself. Expected
 * texts therefore depend on the last zone and language set above them.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { addDays, startOfDay } from 'date-fns';
import { Subject } from 'rxjs';
import { AppHiddenStatusService } from '../app-hidden-status.service';
import { setDateLocale, setDefaultTimeZone } from './date-settings';
import { now, parseDateTime, toDateTime } from './date-time';
import {
  addMinutesToDayTime,
  isChristmasPeriod,
  minutesBetweenDayTimes,
  roundUpToHalfHour,
  secondsToDayTime,
  secondsToHoursAndMinutes,
} from './day-time-helpers';
import { formatNow, formatShortDate, formattedDate, monthAndYear, relativeFromNow } from './format-date';
import { HOUR_MS } from './home-clock';
import { injectRenewalTimes } from './renewal-times';

/**
 * The path has to change first, because `setDateLocale` reads the language from it and keeps the
 * result.
 */
const inLanguage = (language: string, use24HourFormat = false) => {
  history.replaceState(null, '', `/${language}/main/home`);
  setDateLocale(use24HourFormat);
};

describe('times', () => {
  beforeEach(() => {
    // This instant is 22:20 on 15 March in Berlin, but already 06:20 on 16 March in Tokyo.
    vi.useFakeTimers({ now: new Date('2025-03-15T21:20:00Z') });
    setDefaultTimeZone('Europe/Berlin');
    inLanguage('en');
  });

  it('turns seconds into times of day', () => {
    // 3569 seconds are 59.48 minutes and round down, 3599 round up to the full hour. The text "60"
    // is refused although it looks like a number.
    const cases = [5400, 3569, 3599, 86400, NaN, null, '60'].map(secondsToDayTime);
    expect(cases).toEqual(['01:30', '00:59', '01:00', '24:00', null, null, null]);
    expect(secondsToHoursAndMinutes(3599)).toEqual({ hours: 1, minutes: 0 });
  });

  it('counts within the day', () => {
    expect(minutesBetweenDayTimes({ start: '00:00', end: '24:00' })).toBe(1440);
    expect(addMinutesToDayTime('23:30', 60)).toBe('24:00');
    // 15 − 30 is −15 minutes, which is held at the start of the day.
    expect(addMinutesToDayTime('00:15', -30)).toBe('00:00');
    expect(() => minutesBetweenDayTimes({ start: '7:30', end: '08:00' })).toThrow(
      'Invalid day time format. Start: 7:30 End: 08:00',
    );
  });

  it('rounds up to half hours', () => {
    const rounded = ['10:00:45', '10:01:00', '10:30:59', '10:31:00'].map((time) =>
      formattedDate(roundUpToHalfHour(toDateTime(`2025-03-15T${time}`)), 'HH:mm:ss.SSS'),
    );
    expect(rounded).toEqual(['10:00:00.000', '10:30:00.000', '10:30:00.000', '11:00:00.000']);
  });

  it('lives in the time zone of the home', () => {
    setDefaultTimeZone('Asia/Tokyo');
    expect(formatNow('YYYY-MM-DD HH:mm Z')).toBe('2025-03-16 06:20 +09:00');
    // A text without a zone is midnight on the home's clock, nine hours ahead of UTC.
    expect(toDateTime('2025-03-16').toISOString()).toBe('2025-03-15T15:00:00.000Z');
    // The missing date is today's in Tokyo, the 16th, so 07:30 there is still the 15th in UTC.
    expect(parseDateTime('07:30', 'HH:mm').toISOString()).toBe('2025-03-15T22:30:00.000Z');
    setDefaultTimeZone('Europe/Berlin');
    // Clocks go forward on 30 March.
    expect(addDays(startOfDay(toDateTime('2025-03-30')), 1).toISOString()).toBe('2025-03-30T22:00:00.000Z');
    // An unknown zone keeps the one last worked out. That happens on reading, not on setting, so
    // Berlin remains here because the expectation before has read it.
    setDefaultTimeZone('Nowhere/Land');
    expect(formatNow('HH:mm')).toBe('22:20');
  });

  it.each([
    ['en', false, 'LT, LL', '9:05 PM, May 5, 2025'],
    ['en', true, 'LT, LL', '21:05, 5 May 2025'],
    ['de', true, 'LT, LL', '21:05, 5. Mai 2025'],
    ['es', false, 'LL', '5 de mayo de 2025'],
    ['en', false, 'dddd, DD. MMM YYYY', 'Monday, 05. May 2025'],
    ['en', false, 'Do MMMM', '5th May'],
    ['nl', false, 'D MMM, Y', '5 mei, 2025'],
  ])('writes dates in %s (24 hours: %s) as %s', (language, use24HourFormat, format, text) => {
    // The clock choice matters for English only; the other languages keep their own format. 19:05
    // UTC is 21:05 in Berlin's summer time. "LT" and "LL" are first replaced by the locale's
    // formats, whose tokens are then filled in.
    inLanguage(language, use24HourFormat);
    expect(formattedDate('2025-05-05T19:05:00Z', format)).toBe(text);
  });

  it('writes the first of a month and the month within a sentence as the language does', () => {
    inLanguage('fr', true);
    expect(formattedDate('2027-01-01', 'LL')).toBe('1er janvier 2027');
    inLanguage('es', true);
    expect(monthAndYear('2026-12-01')).toBe('diciembre de 2026');
  });

  it('writes nothing for what is no date', () => {
    // "2025-02-31" has the right shape, but its day would roll over into March, so it counts as
    // invalid like the rest.
    expect([null, undefined, '', 'soon', '2025-02-31'].map((value) => formattedDate(value))).toEqual([
      '',
      '',
      '',
      '',
      '',
    ]);
    // "HH" demands two digits.
    expect(parseDateTime('7:30', 'HH:mm').getTime()).toBeNaN();
  });

  it('writes short and relative dates', () => {
    expect(formatShortDate('2025-03-15T08:05:00Z')).toBe('09:05');
    // 23:05 UTC is 00:05 on the 16th in Berlin, no longer today, so the date is written instead of
    // the time.
    expect(formatShortDate('2025-03-15T23:05:00Z')).toBe('March 16');
    // 300 seconds are too many for the seconds step, whose limit is 45, and make 5 minutes.
    expect(relativeFromNow(now().getTime() - 5 * 60_000)).toBe('5 minutes ago');
    inLanguage('de');
    expect(formatShortDate('2025-05-05T08:05:00Z')).toBe('05. Mai');
    // 48 hours exceed the limit of 22 for hours, so days are used.
    expect(relativeFromNow(addDays(now(), 2))).toBe('in 2 Tagen');
  });

  it('renews figures of today each hour, unless nobody looks', () => {
    const onShown$ = new Subject<void>();
    TestBed.configureTestingModule({ providers: [{ provide: AppHiddenStatusService, useValue: { onShown$ } }] });
    const hours: string[] = [];
    // The function injects a service, so it must be called in an injection context; subscribing
    // can happen outside it.
    TestBed.runInInjectionContext(injectRenewalTimes).subscribe((hour) => hours.push(formatShortDate(hour)));
    const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    vi.advanceTimersByTime(HOUR_MS);
    expect(hours).toEqual([]);
    isHidden.mockReturnValue(false);
    onShown$.next();
    vi.advanceTimersByTime(HOUR_MS);
    expect(hours).toEqual(['23:00', '00:00']);
  });

  it('celebrates by the calendar of the browser', () => {
    // Built from local fields, so the day is right in whatever zone the tests run, although the
    // home is in Berlin.
    vi.setSystemTime(new Date(2025, 11, 24));
    expect(isChristmasPeriod()).toBe(true);
    vi.setSystemTime(new Date(2025, 11, 27));
    expect(isChristmasPeriod()).toBe(false);
  });
});
