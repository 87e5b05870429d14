/*
 * Checks how a day of schedule blocks is changed and in what form blocks and away settings go to
 * two backends. A day is written as short texts, which `block` turns into schedule blocks and
 * `textOf` turns back, so an expected day reads as a list of times and temperatures. Tables run
 * createNewValidSchedule on one known day and changeStoredDay on a day that differs from the one
 * the editor saw. Two loops with a repeatable sequence of numbers try combinations beyond the
 * tables. The later tests look at request bodies and at how the requests of a load start.
 */
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { NEVER, Subject, defer, of } from 'rxjs';
import { HOME, LUMO_HOME, exchange, provideTestBackend } from '../../../testing/backend';
import { startQuietly, startsQuietly } from '../../base/quietly';
import { RestClient } from '../http/rest-client.service';
import { RoomFacade } from '../rooms/room.facade';
import { AcCompatibilityService } from '../zones/ac-compatibility.service';
import { AwayConfiguration, ScheduleBlock } from './schedule';
import { SchedulePlexaService } from './schedule-plexa.service';
import { ScheduleWendoService } from './schedule-wendo.service';
import { ScheduleCreationInput, ScheduleService } from './schedule.service';

// No action ever arrives here, and the rooms count as loaded although the list is empty. The test
// of the unseen load replaces the rooms before it injects anything, because an override is no
// longer possible after the first inject.
beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideTestBackend(),
      { provide: Actions, useValue: NEVER },
      { provide: RoomFacade, useValue: { hasLoadedRooms$: of(true), rooms$: of([]) } },
    ],
  }),
);

/** "06:00-08:00 21" is a block from six to eight at 21 degrees; its id is its temperature. */
const block = (text: string): ScheduleBlock => {
  const [times, id] = text.split(' ');
  const [start, end] = times.split('-');
  // The id stays text while the temperature is its number, so a test can pick a block by '21' and
  // still recognise its pieces by their temperature.
  return { id, dayType: 'MONDAY', start, end, setting: { type: 'HEATING', power: 'ON', temperature: Number(id) } };
};
/**
 * Leaves the id out, since the pieces of a divided block may come back without one.
 */
const textOf = ({ start, end, setting }: ScheduleBlock): string => `${start}-${end} ${setting.temperature}`;
/**
 * The block of 21 degrees has a neighbour on both sides, so tests can see which of them takes over
 * the time that it leaves. The last "00:00" is the end of the day.
 */
const day = ['00:00-06:00 17', '06:00-08:00 21', '08:00-00:00 19'];

// Freed time goes to a neighbour. If 21 moves from 06:00 to 20:00, the block after it reaches back
// and 19 runs from 06:00 to 20:00; if 21 is deleted, the block before it runs on and 17 lasts
// until 08:00. A block from 22:00 to 06:00 is cut at midnight, and its morning part does not
// appear in this day.
it.each<[string, ScheduleCreationInput['action'], string | undefined, string[]]>([
  [
    'a new block inside another',
    'ADD',
    '10:00-12:00 22',
    [...day.slice(0, 2), '08:00-10:00 19', '10:00-12:00 22', '12:00-00:00 19'],
  ],
  ['a new block over others', 'ADD', '05:00-00:00 22', ['00:00-05:00 17', '05:00-00:00 22']],
  ['a block that starts later', 'EDIT', '07:00-08:00 21', ['00:00-07:00 17', '07:00-08:00 21', '08:00-00:00 19']],
  ['a block that ends earlier', 'EDIT', '06:00-07:00 21', ['00:00-06:00 17', '06:00-07:00 21', '07:00-00:00 19']],
  ['a block that moves away', 'EDIT', '20:00-00:00 21', ['00:00-06:00 17', '06:00-20:00 19', '20:00-00:00 21']],
  ['a block over midnight', 'ADD', '22:00-06:00 22', [...day.slice(0, 2), '08:00-22:00 19', '22:00-00:00 22']],
  ['a block that goes', 'DELETE', undefined, ['00:00-08:00 17', '08:00-00:00 19']],
])('keeps the day whole around %s', (_, action, changed, expected) => {
  // The id of the 21 block goes along with an ADD, too, and the first row expects that block to
  // remain untouched.
  const blocks = TestBed.inject(ScheduleService).createNewValidSchedule({
    roomType: 'HEATING',
    dayType: 'MONDAY',
    action,
    weekdaySchedule: day.map(block),
    scheduleBlockId: '21',
    scheduleBlock: changed ? block(changed) : undefined,
  });
  expect(blocks.map(textOf)).toEqual(expected);
  // Blocks without an id drop out here, so several of them are allowed. An id that is present must
  // be unique: when 10:00-12:00 is added inside the 19 block, its two halves must not both be
  // called '19'.
  const ids = blocks.flatMap(({ id }) => id ?? []);
  expect(new Set(ids).size).toBe(ids.length);
});

// These blocks lack a neighbour on at least one side, so the time they give up there keeps the old
// setting. In the second row 17 stays from 00:00 to 02:00, as nothing comes before it, while 19
// reaches back from 08:00 to 07:00.
it.each<[string, string[], string, string[]]>([
  ['all day', ['00:00-00:00 17'], '06:00-08:00 21', ['00:00-06:00 17', '06:00-08:00 21', '08:00-00:00 17']],
  [
    'first',
    ['00:00-08:00 17', '08:00-00:00 19'],
    '02:00-07:00 21',
    ['00:00-02:00 17', '02:00-07:00 21', '07:00-00:00 19'],
  ],
  [
    'last',
    ['00:00-08:00 19', '08:00-00:00 17'],
    '09:00-22:00 21',
    ['00:00-09:00 19', '09:00-22:00 21', '22:00-00:00 17'],
  ],
])('leaves the rest of the day as it was when the block that ran %s gets shorter', (_, before, changed, expected) => {
  // The changed block takes the id '17' again, because `block` would name it '21' after its new
  // temperature.
  const blocks = TestBed.inject(ScheduleService).createNewValidSchedule({
    roomType: 'HEATING',
    dayType: 'MONDAY',
    action: 'EDIT',
    weekdaySchedule: before.map(block),
    scheduleBlockId: '17',
    scheduleBlock: { ...block(changed), id: '17' },
  });
  expect(blocks.map(textOf)).toEqual(expected);
});

it('leaves no gap, no overlap and no bare block after any sequence of changes', () => {
  const service = TestBed.inject(ScheduleService);
  let seed = 1;
  // Moves the seed on and returns a number from 0 to below - 1. The fixed first seed gives the
  // same sequence in each run, so a failure can be repeated. The products stay below 2 ** 53 and
  // are therefore exact. The first call with 4 gives 48271 % 4 = 3, which makes the first change a
  // DELETE.
  const random = (below: number): number => (seed = (seed * 48271) % 2147483647) % below;
  // Few different times, so that equal, touching and reversed ones are frequent.
  const time = (): string => `${['00', '06', '07', '12', '23'][random(5)]}:${['00', '03', '05', '55'][random(4)]}`;

  // Every block starts with the flag, so a piece that was built without the fields of its origin
  // is noticed below.
  let blocks = day.map((text) => ({ ...block(text), geolocationOverride: true }) as ScheduleBlock);
  for (let change = 0; change < 3000; change++) {
    blocks = service.createNewValidSchedule({
      roomType: 'HEATING',
      dayType: 'MONDAY',
      action: (['ADD', 'ADD', 'EDIT', 'DELETE'] as const)[random(4)],
      weekdaySchedule: blocks,
      scheduleBlockId: blocks[random(blocks.length)].id,
      scheduleBlock: { ...block(`${time()}-${time()} 20`), geolocationOverride: true },
    });
    // The next round picks a block by its id, so new pieces need one before they go in again.
    blocks = ScheduleService.setScheduleBlockIds(blocks);
    const starts = blocks.map(({ start }) => start);
    // "HH:mm" has a fixed width, so sorting the text sorts the times. The Set makes two blocks
    // with the same start fail as well.
    expect(starts).toEqual([...new Set(starts)].sort());
    // Each end must be the next start. For the first day both lists are 00:00, 06:00, 08:00,
    // 00:00; a gap or an overlap would make them differ.
    expect(['00:00', ...blocks.map(({ end }) => end)]).toEqual([...starts, '00:00']);
    expect(blocks.every(({ setting, geolocationOverride }) => setting && geolocationOverride)).toBe(true);
  }
});

/**
 * Compared with `day`, the block of 21 degrees ends an hour later and the last block has another
 * temperature.
 */
const shifted = ['00:00-06:00 17', '06:00-09:00 21', '09:00-00:00 12'];
it.each<[string, string[], string | undefined, string[]]>([
  [
    'deletes a block that has moved',
    ['00:00-08:00 17', '08:00-09:00 21', '09:00-00:00 19'],
    undefined,
    ['00:00-09:00 17', '09:00-00:00 19'],
  ],
  ['deletes a block whose end was moved', shifted, undefined, ['00:00-09:00 17', '09:00-00:00 12']],
  [
    'moves a start that was moved',
    ['00:00-05:00 17', '05:00-08:00 21', '08:00-00:00 12'],
    '07:00-08:00 21',
    ['00:00-07:00 17', '07:00-08:00 21', '08:00-00:00 12'],
  ],
  [
    'deletes a block that was cut in two',
    ['00:00-06:00 17', '06:00-07:00 21', '07:00-07:30 5', '07:30-08:00 21', '08:00-00:00 19'],
    undefined,
    ['00:00-08:00 17', '08:00-00:00 19'],
  ],
  [
    'deletes no other block at the start of one that has moved far',
    ['00:00-06:00 17', '06:00-20:00 19', '20:00-00:00 21'],
    undefined,
    ['00:00-08:00 17', '08:00-00:00 19'],
  ],
  [
    'deletes no other block in the place of one that is gone',
    ['00:00-08:00 17', '08:00-00:00 19'],
    undefined,
    ['00:00-08:00 17', '08:00-00:00 19'],
  ],
])('%s elsewhere meanwhile', (_, stored, changed, expected) => {
  // The first argument is the day as it is stored now; weekdaySchedule is the day on which the
  // user made the change. Where 21 was cut in two, deleting it clears all of 06:00 to 08:00,
  // including the 5 degrees in between. Where it has moved to 20:00, it goes from there, and 19
  // starts at 08:00 again.
  const blocks = TestBed.inject(ScheduleService).changeStoredDay(stored.map(block), {
    roomType: 'HEATING',
    dayType: 'MONDAY',
    action: changed ? 'EDIT' : 'DELETE',
    weekdaySchedule: day.map(block),
    scheduleBlockId: '21',
    scheduleBlock: changed ? block(changed) : undefined,
  });
  expect(blocks.map(textOf)).toEqual(expected);
});

it('keeps all that somebody else has set in the day beside an edited block', () => {
  const service = TestBed.inject(ScheduleService);
  let seed = 1;
  const random = (below: number): number => (seed = (seed * 48271) % 2147483647) % below;
  const HOURS = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, '0')}:00`);
  const edited = (temperature: number): ScheduleBlock =>
    block(`${HOURS[random(24)]}-${HOURS[random(24)]} ${temperature}`);
  // Gives one temperature per hour, that of the last block starting at or before it. `day` becomes
  // six times 17, twice 21 and sixteen times 19. Ends are not looked at, so the blocks must be in
  // order and without gaps.
  const temperaturesOf = (blocks: ScheduleBlock[]) =>
    HOURS.map((hour) => blocks.findLast(({ start }) => start <= hour)?.setting.temperature);

  for (let pair = 0; pair < 2000; pair++) {
    const weekdaySchedule = ScheduleService.setScheduleBlockIds(day.map(block));
    // Both changes start from the same day, as with two people who opened it at the same time.
    const change = (temperature: number, scheduleBlockId = weekdaySchedule[random(3)].id) =>
      ({ roomType: 'HEATING', dayType: 'MONDAY', weekdaySchedule, scheduleBlockId, temperature }) as const;
    // Their block has 5 degrees and mine 25, which do not occur in the day, so each hour shows
    // where its setting came from.
    const theirs = { ...change(5), action: (['ADD', 'EDIT', 'DELETE'] as const)[random(3)], scheduleBlock: edited(5) };
    const stored = ScheduleService.setScheduleBlockIds(service.createNewValidSchedule(theirs));
    const mine = { ...change(25), action: 'EDIT' as const, scheduleBlock: edited(25) };
    const after = temperaturesOf(service.changeStoredDay(stored, mine));
    const seen = temperaturesOf(weekdaySchedule);
    const opened = weekdaySchedule.find(({ id }) => id === mine.scheduleBlockId)?.setting.temperature;
    // An hour is lost if it has neither my 25 nor the stored temperature afterwards. Hours in
    // which the opened block was seen or is stored do not count, because that block may leave
    // them. With 21 opened, an hour that showed 19, was stored as 5 and ends as 19 is lost.
    const lost = temperaturesOf(stored).filter(
      (was, hour) => ![25, was].includes(after[hour]) && ![was, seen[hour]].includes(opened),
    );
    // Only the empty list is really compared. The other two entries match anything and are there
    // to show the failing pair.
    expect([stored.map(textOf), textOf(mine.scheduleBlock), lost]).toEqual([expect.anything(), expect.anything(), []]);
  }
});

it('never empties a day', () => {
  const only = block('00:00-00:00 17');
  const input = { roomType: 'HEATING', dayType: 'MONDAY', weekdaySchedule: [only], scheduleBlockId: '17' } as const;
  const service = TestBed.inject(ScheduleService);
  // `as const` makes the array in `input` readonly, so the call passes a new one.
  expect(service.createNewValidSchedule({ ...input, weekdaySchedule: [only], action: 'DELETE' })).toEqual([only]);
});

it('writes the blocks of a Lumo day in the form of its backend', () => {
  const api = TestBed.inject(ScheduleWendoService);
  const off: ScheduleBlock = { ...block('08:00-00:00 0'), setting: { type: 'HEATING', power: 'OFF' } };
  // The closing "00:00" is sent as "24:00" while the opening one stays. The id and the type of the
  // setting are left out, and a block without a temperature gets null.
  expect(exchange(api.updateBlocks(1, null, 'MONDAY', [block('00:00-08:00 17'), off])).sent).toEqual([
    'POST',
    `${LUMO_HOME}/rooms/1/schedule`,
    {
      dayType: 'MONDAY',
      daySchedule: [
        { start: '00:00', end: '08:00', dayType: 'MONDAY', setting: { power: 'ON', temperature: { value: 17 } } },
        { start: '08:00', end: '24:00', dayType: 'MONDAY', setting: { power: 'OFF', temperature: null } },
      ],
    },
  ]);
});

it('sends blocks back with the fields that only the main backend knows, and in the older form where it is needed', () => {
  const capabilities = { type: 'AIR_CONDITIONING', COOL: { fanSpeeds: ['HIGH'] } } as const;
  // Has to come before the requests of zone 3, which expect "HIGH" to be read as LEVEL3 and
  // written as "HIGH" again.
  TestBed.inject(AcCompatibilityService).convertOldCapabilitiesToNew(3, structuredClone(capabilities) as never);
  const api = TestBed.inject(SchedulePlexaService);
  const stored = {
    ...{ dayType: 'MONDAY', start: '00:00', end: '00:00', geolocationOverride: true },
    setting: {
      type: 'AIR_CONDITIONING',
      power: 'ON',
      mode: 'COOL',
      fanSpeed: 'HIGH',
      temperature: { celsius: 24, fahrenheit: 75.2 },
    },
  };
  const blocks = exchange(api.loadActiveScheduleBlocks(3, 2), [stored]).received ?? [];
  expect(blocks[0].setting).toEqual({
    type: 'AIR_CONDITIONING',
    power: 'ON',
    mode: 'COOL',
    fanLevel: 'LEVEL3',
    temperature: 24,
  });
  // The blocks go back just as they were read. The body must equal the stored form: 24 becomes 24
  // and 75.2 again, and geolocationOverride is still there.
  const { sent, received } = exchange(api.updateBlocks(3, 2, 'MONDAY', blocks), [stored]);
  expect(sent).toEqual(['PUT', `${HOME}/zones/3/schedule/timetables/2/blocks/MONDAY`, [stored]]);
  expect(received).toEqual(blocks);
});

// 15 degrees are sent in both units, as 15 and 59. Fields that are null in the configuration are
// not sent as null.
it.each<[AwayConfiguration, unknown]>([
  [
    { type: 'HEATING', minimumAwayTemperature: 15, preheatingLevel: 'OFF', setting: null },
    { type: 'HEATING', minimumAwayTemperature: { celsius: 15, fahrenheit: 59 }, preheatingLevel: 'OFF' },
  ],
  [
    {
      type: 'FIXED_SETTING',
      minimumAwayTemperature: null,
      setting: { type: 'HOT_WATER', power: 'OFF', temperature: null },
    },
    { type: 'FIXED_SETTING', setting: { type: 'HOT_WATER', power: 'OFF' } },
  ],
])('saves what a zone does while everybody is away: %j', (configuration, body) => {
  const api = TestBed.inject(SchedulePlexaService);
  expect(exchange(api.updateAwayConfiguration(1, configuration)).sent[2]).toEqual(body);
});

it('loads a schedule unseen to the last request', () => {
  const rooms$ = of([{ id: 1, type: 'HEATING' }]);
  TestBed.overrideProvider(RoomFacade, { useValue: { hasLoadedRooms$: of(true), rooms$ } });
  const answer$ = new Subject();
  const areQuiet: boolean[] = [];
  // `defer` runs its function on subscription, so the question is asked when a request starts and
  // not when it is built.
  vi.spyOn(TestBed.inject(RestClient), 'get').mockReturnValue(
    defer(() => {
      areQuiet.push(startsQuietly());
      return answer$;
    }),
  );
  startQuietly(() => TestBed.inject(SchedulePlexaService).loadScheduleDataForRoom(1)).subscribe();
  // Requests that wait for an earlier answer start only now, after startQuietly has returned, and
  // must be quiet all the same.
  answer$.next({ id: 0 });
  expect(areQuiet).toEqual([true, true, true, true, true]);
});
