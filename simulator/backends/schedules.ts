/*
 * Serves the weekly schedules of classic rooms, their away settings and their early start. Blocks
 * are stored with "24:00" as the end of a day but travel as "00:00", so they pass through
 * blockFromApi on the way in and blockToApi on the way out. A new day is checked for gaps before
 * it replaces the old one. Timetables are addressed by their position in TIMETABLES, and each room
 * has one active timetable beside the others it stores.
 */
import type { Block, Open, Room, Schedule, Setting, TimetableType, ZoneType } from '../homes/model.ts';
import { fromApi, settingFromApi, settingToApi, toApi, type ApiTemperature } from '../homes/temperature.ts';
import { DAY_TYPES, replaceDay, TIMETABLES } from '../homes/timetable.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { listOf, oneOf } from '../http/shape.ts';
import { zoneOf } from './zones.ts';

const BLOCK = { dayType: 'string', start: 'string', end: 'string', setting: { power: oneOf('ON', 'OFF') } } as const;

/** Refuses a day with gaps or overlaps, as every schedule must cover the whole of it. */
export function requireWholeDay(blocks: { start: string; end: string }[]): void {
  // Accepts both spellings of midnight, as callers may pass blocks in either form.
  const ends = blocks.map(({ end }) => (end === '00:00' ? '24:00' : end));
  // Each block must start where the one before ended: 00:00 to 06:30 followed by 06:30 to 00:00
  // passes, a second start at 07:00 does not. An empty list gets through here but has no last end,
  // so the next check refuses it.
  const isWhole = blocks.every(({ start }, index) => start === (index === 0 ? '00:00' : ends[index - 1]));
  if (!isWhole || ends.at(-1) !== '24:00') throw new Refusal(422, 'schedule.gaps', 'The blocks do not cover the day.');
}

/** The main backend writes midnight at the end of a day as "00:00". */
const blockToApi = (type: ZoneType, { end, setting, ...rest }: Block): Open => ({
  ...rest,
  end: end === '24:00' ? '00:00' : end,
  setting: settingToApi(type, setting),
});

/**
 * The day type comes from the caller and replaces whatever the block itself names.
 */
const blockFromApi = (dayType: string, { end, setting, ...rest }: Open): Block => ({
  ...(rest as Open & { start: string }),
  dayType,
  end: end === '00:00' ? '24:00' : String(end),
  setting: settingFromApi(setting as Open),
});

/**
 * An id that is no number becomes NaN, finds no entry and is refused like one out of range.
 */
const timetableOf = ({ params }: Call<unknown>): TimetableType =>
  found(TIMETABLES[Number(params['timetableId'])], 'timetable');

/** A room takes over another one's schedule, as far as it can hold what the blocks say. */
export function copySchedule(from: Room, to: Room): void {
  if (from.type !== to.type) throw new Refusal(422, 'differentType', 'The rooms are of different kinds.');
  // A deep copy, as a shared schedule would let later edits in one room show up in the other.
  to.schedule = structuredClone(from.schedule);
}

/** What the away settings say: the coldest that a heated room may get, or a fixed setting. */
function awayToApi({ type, away }: Room): Open {
  const { setting, ...rest } = away;
  if (type !== 'HEATING') return { ...rest, type: 'FIXED_SETTING', setting: settingToApi(type, setting) };
  // A heated room that is off while away has no temperature and is told as 5, which awayFromApi
  // reads as off again.
  return { ...rest, type, minimumAwayTemperature: toApi(setting.temperature ?? 5) };
}

function awayFromApi(room: Room, body: Open): void {
  const { minimumAwayTemperature: minimum, setting, ...rest } = body;
  // 5 degrees or less means off: a minimum of 16 is stored as ON with 16, a minimum of 5 as OFF
  // with null. A missing minimum counts as 5, and a setting in the body takes precedence over
  // both.
  const celsius = minimum ? fromApi(minimum as ApiTemperature) : 5;
  const heating: Setting = celsius > 5 ? { power: 'ON', temperature: celsius } : { power: 'OFF', temperature: null };
  Object.assign(room.away, rest, { setting: setting ? settingFromApi(setting as Open) : heating });
}

const WEEK_PATTERNS = { ONEDAY: 'ONE_DAY', THREEDAY: 'THREE_DAY', SEVENDAY: 'SEVEN_DAY' } as const;
/** The times at which a day that begins cool changes between warm and cool. */
const WORK_DAYS = {
  ALL_DAY: ['06:30', '22:00'],
  MORNING_AND_EVENING: ['06:30', '08:30', '17:00', '22:00'],
  EVENING: ['17:00', '22:00'],
};
/**
 * Degrees for the warm blocks; room types not named here get 21.
 */
const WARM: Record<string, number> = { BEDROOM: 19, KITCHEN: 20, BATHROOM: 22 };

const SETUP = {
  roomType: 'string',
  weekDayType: oneOf('ONEDAY', 'THREEDAY', 'SEVENDAY'),
  howToHeatOnWorkDays: oneOf('ALL_DAY', 'MORNING_AND_EVENING', 'EVENING'),
} as const;

/**
 * The checked form of SETUP; the two have to list the same choices, since these index
 * WEEK_PATTERNS and WORK_DAYS.
 */
interface Setup {
  roomType: string;
  weekDayType: keyof typeof WEEK_PATTERNS;
  howToHeatOnWorkDays: keyof typeof WORK_DAYS;
}

/** A first schedule from the answers that the residents gave. Weekends are warm all day. */
function setUp(schedule: Schedule, { roomType, weekDayType, howToHeatOnWorkDays }: Setup): void {
  // Only the timetable that becomes active is rewritten; the others keep their blocks.
  schedule.active = WEEK_PATTERNS[weekDayType];
  schedule.timetables[schedule.active] = DAY_TYPES[schedule.active].flatMap((dayType) => {
    const changes = WORK_DAYS[dayType === 'SATURDAY' || dayType === 'SUNDAY' ? 'ALL_DAY' : howToHeatOnWorkDays];
    // The added "00:00" shifts the starts by one, so changes[index] is the end of the same block,
    // and odd blocks are the warm ones. EVENING in a bedroom gives 18 until 17:00, 19 until 22:00
    // and 18 until 24:00.
    return ['00:00', ...changes].map((start, index): Block => ({
      dayType,
      start,
      end: changes[index] ?? '24:00',
      setting: { power: 'ON', temperature: index % 2 ? (WARM[roomType] ?? 21) : 18 },
    }));
  });
}

/** The weekly schedules of a classic home, and what its rooms do while everybody is away. */
export function schedules(api: Api): void {
  const path = '/zones/:zoneId/schedule';

  api.get(`${path}/activeTimetable`, (call) => {
    const type = zoneOf(call).schedule.active;
    return { id: TIMETABLES.indexOf(type), type };
  });
  api.put(`${path}/activeTimetable`, { id: oneOf(0, 1, 2) }, (call) => {
    zoneOf(call).schedule.active = TIMETABLES[call.body.id];
    return { id: call.body.id, type: TIMETABLES[call.body.id] };
  });
  api.get(`${path}/timetables`, () => TIMETABLES.map((type, id) => ({ id, type })));

  api.get(`${path}/timetables/:timetableId/blocks`, (call) => {
    const { schedule, type } = zoneOf(call);
    return schedule.timetables[timetableOf(call)].map((block) => blockToApi(type, block));
  });
  api.put(`${path}/timetables/:timetableId/blocks/:dayType`, listOf(BLOCK), (call) => {
    const { schedule, type } = zoneOf(call);
    const timetable = timetableOf(call);
    // The day must belong to this very timetable; a day type of another one is refused.
    const dayType = found(
      DAY_TYPES[timetable].find((name) => name === call.params['dayType']),
      'day type',
    );
    // Has to run before replaceDay, so that a refused day leaves the stored one untouched.
    requireWholeDay(call.body);
    const blocks = call.body.map((block) => blockFromApi(dayType, block));
    replaceDay(schedule, timetable, dayType, blocks);
    return blocks.map((block) => blockToApi(type, block));
  });

  api.post(`${path}/copy`, { targetZoneIds: listOf('integer') }, (call) => {
    // Finds all the targets before the first copy, so an unknown id changes no room.
    const targets = call.body.targetZoneIds.map((id) => found(call.home.rooms[id], 'zone'));
    for (const target of targets) copySchedule(zoneOf(call), target);
  });
  api.post(`${path}/setup`, SETUP, (call) => {
    const room = zoneOf(call);
    setUp(room.schedule, call.body);
    // Setting up and skipping both clear this flag, which zoneView passes on to the application.
    room.showScheduleSetup = false;
  });
  api.post(`${path}/setup/skip`, 'any', (call) => {
    zoneOf(call).showScheduleSetup = false;
  });

  api.get('/zones/:zoneId/awayConfiguration', (call) => awayToApi(zoneOf(call)));
  api.put('/zones/:zoneId/awayConfiguration', { type: oneOf('HEATING', 'FIXED_SETTING') }, (call) =>
    awayFromApi(zoneOf(call), call.body),
  );
  api.get('/zones/:zoneId/earlyStart', (call) => ({ enabled: zoneOf(call).earlyStart }));
  api.put('/zones/:zoneId/earlyStart', { enabled: 'boolean' }, (call) => {
    zoneOf(call).earlyStart = call.body.enabled;
    return { enabled: call.body.enabled };
  });
}
