import { addDays, addMilliseconds, addMinutes } from 'date-fns';
import { DateTime, inHomeTimeZone } from '../../../base/time/date-time';
import { roundUpToHalfHour } from '../../../base/time/day-time-helpers';

export type ActiveMode = 'ALL_ROOMS' | 'INDIVIDUAL_ROOMS';

export interface HolidayRoomSetting {
  power: 'ON' | 'OFF';
  temperature: { value: number } | null;
}

export interface HolidayPeriod {
  startDate: DateTime;
  endDate: DateTime;
}

/** As the backend sends and takes it. */
export interface HolidayModeRecord {
  /** Scheduled or running. */
  enabled: boolean;
  /** Running now. Only the backend sets it. */
  active?: boolean;
  startDate?: string | null;
  endDate?: string | null;
  roomSettings: {
    activeMode: ActiveMode;
    allRoomTemperatureSettings: HolidayRoomSetting;
    roomTemperatures: { roomId: number; roomName: string; setting: HolidayRoomSetting }[];
  };
  hotWaterSettings: { power: 'ON' | 'OFF' } | null;
}

export type HolidayMode = Omit<HolidayModeRecord, keyof HolidayPeriod> & HolidayPeriod;

const SHORTEST_MINUTES = 30;

function weekFrom(moment: DateTime): HolidayPeriod {
  const startDate = roundUpToHalfHour(moment);
  return { startDate, endDate: addDays(startDate, 7) };
}

export function fromRecord(record: HolidayModeRecord, moment: DateTime): HolidayMode {
  const startDate = record.startDate ? inHomeTimeZone(record.startDate) : weekFrom(moment).startDate;
  return { ...record, startDate, endDate: record.endDate ? inHomeTimeZone(record.endDate) : addDays(startDate, 7) };
}

/** A date-time with a zone would write its offset in place of the "Z". */
const utc = (date: DateTime): string => new Date(date.getTime()).toISOString();

export function toRecord({
  enabled,
  startDate,
  endDate,
  roomSettings,
  hotWaterSettings,
}: HolidayMode): HolidayModeRecord {
  return { enabled, startDate: utc(startDate), endDate: utc(endDate), roomSettings, hotWaterSettings };
}

/** Switching on with a start in the past plans a week from the next half hour. */
export function switched(mode: HolidayMode, enabled: boolean, moment: DateTime): HolidayMode {
  if (!enabled) return { ...mode, enabled, active: false };
  return { ...mode, enabled, ...(mode.startDate < moment && weekFrom(moment)) };
}

export const roomSettingOf = (value: number | null): HolidayRoomSetting =>
  value === null ? { power: 'OFF', temperature: null } : { power: 'ON', temperature: { value } };

/** A start that reaches the end takes the end along, so that the holiday keeps its length. */
export function movedStart({ startDate, endDate }: HolidayPeriod, start: DateTime): HolidayPeriod {
  return { startDate: start, endDate: start < endDate ? endDate : addMilliseconds(endDate, +start - +startDate) };
}

/** A holiday lasts at least half an hour, and cannot end in the past. */
export const earliestEnd = (startDate: DateTime, moment: DateTime): DateTime =>
  startDate > moment ? addMinutes(startDate, SHORTEST_MINUTES) : roundUpToHalfHour(addMinutes(moment, 1));

export function movedEnd({ startDate }: HolidayPeriod, end: DateTime, moment: DateTime): HolidayPeriod {
  const earliest = earliestEnd(startDate, moment);
  return { startDate, endDate: end < earliest ? earliest : end };
}
