/*
 * Holds the fixed answers that the onboarding offers and words the tip that goes with a chosen
 * room. The values are what the onboarding service stores and sends, while labels and texts are
 * localized and only shown. The day sketches are computed once, when the module loads. The tip
 * depends on two answers, the kind of room and the week pattern.
 */
import { END_OF_DAY, START_OF_DAY } from '../../core/schedules/block-times';
import { UiScheduleBlock, toDisplayBlocks } from '../../core/schedules/display-blocks';

export interface SmartScheduleRoomTypeOption {
  type: string;
  label: string;
  /** The picture's path without its ending. */
  iconPath: string;
  /** For the tip. Rooms without it have none, or one of their own. */
  average?: {
    theirRoomLabel: string;
    /** Degrees Celsius. */
    defaultDayTemperatureOneDay: number;
    defaultDayTemperatureThreeDays: number;
  };
}

/**
 * Only the first underscore becomes a hyphen, which is enough for the types below: LIVING_ROOM
 * leads to a picture path ending in living-room. Without an average the field stays undefined, and
 * tipText relies on that.
 */
const room = (
  type: string,
  label: string,
  average?: [theirRoomLabel: string, oneDay: number, threeDays: number],
): SmartScheduleRoomTypeOption => ({
  type,
  label,
  iconPath: `assets/images/smart-schedule/${type.toLowerCase().replace('_', '-')}`,
  average: average && {
    theirRoomLabel: average[0],
    defaultDayTemperatureOneDay: average[1],
    defaultDayTemperatureThreeDays: average[2],
  },
});

export const ROOM_TYPES: readonly SmartScheduleRoomTypeOption[] = [
  room('LIVING_ROOM', $localize`Living room`, [$localize`:Users set …:their living room`, 21, 21]),
  room('BEDROOM', $localize`Bedroom`),
  room('KITCHEN', $localize`Kitchen`, [$localize`:Users set …:their kitchen`, 20, 20]),
  room('BATHROOM', $localize`Bathroom`, [$localize`:Users set …:their bathroom`, 22, 23]),
  room('OFFICE', $localize`Office`, [$localize`:Users set …:their office`, 21, 20]),
  room('OTHER', $localize`Other room`),
];

export interface SetupChoice {
  value: string;
  label: string;
  text?: string;
  /** A sketch of the day. */
  day?: UiScheduleBlock[];
}

/**
 * The value ONEDAY is also compared in tipText, so renaming it here alone would change which
 * average the tip shows.
 */
export const WEEK_PATTERNS: readonly SetupChoice[] = [
  { value: 'ONEDAY', label: $localize`Every day is the same`, text: $localize`Mon – Sun` },
  { value: 'THREEDAY', label: $localize`Weekends are different`, text: $localize`Mon – Fri, Sat, Sun` },
  { value: 'SEVENDAY', label: $localize`Every day is different`, text: $localize`Mon, Tue, Wed, Thu, Fri, Sat, Sun` },
];

/** A day that begins cool and changes between warm and cool at these times. */
function sketch(...changes: string[]): UiScheduleBlock[] {
  // With the start of the day put in front, changes[index] is the end of the block at index, and
  // the last block falls back to the end of the day. The changes 17:00 and 22:00 give three
  // blocks, of which the one at index 1, from 17:00 to 22:00, is warm. Times must be ascending,
  // and an even number of them lets the day end cool.
  const blocks = [START_OF_DAY, ...changes].map((start, index) => ({ start, end: changes[index] ?? END_OF_DAY }));
  return toDisplayBlocks(blocks, ({ start }, index) => ({
    id: start,
    isMain: index % 2 === 1,
    content: { type: 'TEMPERATURE' },
  }));
}

export const WORK_DAYS: readonly SetupChoice[] = [
  { value: 'ALL_DAY', label: $localize`All day`, day: sketch('06:30', '22:00') },
  {
    value: 'MORNING_AND_EVENING',
    label: $localize`Mornings and evenings`,
    day: sketch('06:30', '08:30', '17:00', '22:00'),
  },
  { value: 'EVENING', label: $localize`Evenings only`, day: sketch('17:00', '22:00') },
];

/** What others do with such a room. */
export function tipText({ type, average }: SmartScheduleRoomTypeOption, weekDayType: string): string | undefined {
  // Comes before the check for an average, because the bedroom has none and would otherwise get no
  // tip.
  if (type === 'BEDROOM')
    return $localize`Did you know that the recommended room temperature for sleeping is 15°-18°C?`;
  if (!average) return undefined;
  // SEVENDAY shares the figure of THREEDAY: a bathroom shows 22 for ONEDAY and 23 for both others.
  const day = weekDayType === 'ONEDAY' ? average.defaultDayTemperatureOneDay : average.defaultDayTemperatureThreeDays;
  return $localize`On average, kivo\u2060° users set ${average.theirRoomLabel}:room: to ${day}:day:\u00a0°C during the day and 18\u00a0°C at night.`;
}
