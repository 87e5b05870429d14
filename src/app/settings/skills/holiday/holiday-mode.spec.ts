/*
 * Checks how a holiday period moves when it is switched on or edited, what record is made of it,
 * and how the store joins a change with what the server holds by then. The first tests call the
 * plain functions with a given moment, while the last drives the real store over a stubbed API.
 * Times are written as day and hour of March 2025.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { WebViewSyncService } from '../../../background/web-view-life/web-view-sync.service';
import { setDefaultTimeZone } from '../../../base/time/date-settings';
import { toDateTime } from '../../../base/time/date-time';
import { DhwStateService } from '../../../core/hot-water/dhw-state.service';
import { RoomFacade } from '../../../core/rooms/room.facade';
import { HolidayMode, HolidayPeriod, movedEnd, movedStart, switched, toRecord } from './holiday-mode';
import { HolidayModeApiService } from './holiday-mode-api.service';
import { HolidayModeStore } from './holiday-mode.store';

const at = (time: string) => toDateTime(`2025-03-${time}`);
/**
 * The cast passes a bare period off as a whole `HolidayMode`. Its other fields are absent, so a
 * test that needs one has to add it.
 */
const period = (start: string, end: string) => ({ startDate: at(start), endDate: at(end) }) as HolidayMode;
/**
 * As numbers, the dates are compared by their moment, and other fields of the result don't count.
 */
const times = ({ startDate, endDate }: HolidayPeriod) => [+startDate, +endDate];

beforeEach(() => {
  setDefaultTimeZone('Europe/Berlin');
  // Without fake timers this sets the date alone, so `vi.waitFor` still polls in real time.
  vi.setSystemTime(at('15T10:20'));
});
afterEach(() => vi.useRealTimers());

// In the first two rows the held start has passed: the holiday begins at the next half hour, 14:10
// giving 14:30, and ends seven days later instead of at the held end. In the third the start is
// still ahead, and both dates stay.
it.each([
  ['15T14:10', '01T08:00', '15T14:30', '22T14:30'],
  ['15T14:40', '01T08:00', '15T15:00', '22T15:00'],
  ['15T14:10', '16T08:00', '16T08:00', '20T08:00'],
])('switched on at %s with the start %s, the holiday lasts from %s to %s', (moment, held, start, end) => {
  expect(times(switched(period(held, '20T08:00'), true, at(moment)))).toEqual(times(period(start, end)));
});

it('sends UTC, keeps the hour across the change of clocks, and leaves out whether it runs', () => {
  // Clocks in Berlin go forward on 30 March. The start at 14:30 is therefore 13:30 in UTC, and the
  // end a week later, again at 14:30, is 12:30. Adding seven times 24 hours would give 13:30
  // there.
  const mode = switched({ ...period('01T08:00', '02T08:00'), active: false }, true, at('28T14:10'));
  expect(toRecord(mode)).toEqual({
    enabled: true,
    startDate: '2025-03-28T13:30:00.000Z',
    endDate: '2025-04-04T12:30:00.000Z',
  });
});

// Held is the 16th to the 18th, both at 8:00. A start on the 17th leaves the end alone, but one on
// the 20th passes it and takes it along, two days later as before. An end at 7:00 on the 16th
// precedes the start and becomes 8:30. In the last row the end has already passed at 10:20, so it
// becomes 10:30.
it.each([
  [movedStart, '17T08:00', '15T10:20', '17T08:00', '18T08:00'],
  [movedStart, '20T08:00', '15T10:20', '20T08:00', '22T08:00'],
  [movedEnd, '16T07:00', '15T10:20', '16T08:00', '16T08:30'],
  [movedEnd, '17T07:00', '17T10:20', '16T08:00', '17T10:30'],
])('keeps the end after the start and the present (%#)', (move, chosen, moment, start, end) => {
  expect(times(move(period('16T08:00', '18T08:00'), at(chosen), at(moment)))).toEqual(times(period(start, end)));
});

// A row names what the server holds by the time of the change, first whether the holiday is on and
// then its dates, followed by the change and the period that the update must carry.
it.each<[string, boolean, string[], (store: HolidayModeStore) => void, string[]]>([
  [
    'a new start goes with the end that the user sees, whatever somebody else has planned meanwhile',
    true,
    ['20T08:00', '25T08:00'],
    (store) => store.setDateRange(period('17T08:00', '18T08:00')),
    ['17T08:00', '18T08:00'],
  ],
  [
    'switching on keeps a holiday that has begun meanwhile',
    true,
    ['10T08:00', '25T08:00'],
    (store) => store.toggleHolidayModeEnabled(),
    ['10T08:00', '25T08:00'],
  ],
  [
    'switching on plans the holiday that the user sees',
    false,
    ['20T08:00', '25T08:00'],
    (store) => store.toggleHolidayModeEnabled(),
    ['16T08:00', '18T08:00'],
  ],
])('%s', async (_, isOn, [start, end], change, expected) => {
  const recordOf = (enabled: boolean, from: string, to: string) => toRecord({ ...period(from, to), enabled });
  const loadHolidayModeSettings = vi.fn(() => of(recordOf(false, '16T08:00', '18T08:00')));
  const updateHolidayModeSettings = vi.fn((_record: object) => of(null));
  const stubs: [unknown, object][] = [
    [HolidayModeApiService, { loadHolidayModeSettings, updateHolidayModeSettings }],
    [RoomFacade, { loadAllRooms: vi.fn() }],
    [DhwStateService, { hasLoaded: () => false }],
    [WebViewSyncService, { triggerHomeReloadRooms: vi.fn() }],
  ];
  TestBed.configureTestingModule({ providers: stubs.map(([provide, useValue]) => ({ provide, useValue })) });
  const store = TestBed.inject(HolidayModeStore);
  store.load();
  // The user has seen the 16th to the 18th, switched off. A later read finds another plan, so the
  // update reveals which of the two the store has built on.
  loadHolidayModeSettings.mockReturnValue(of(recordOf(isOn, start, end)));
  change(store);
  await vi.waitFor(() => expect(updateHolidayModeSettings).toHaveBeenCalledOnce());
  expect(updateHolidayModeSettings.mock.calls[0][0]).toEqual(recordOf(true, expected[0], expected[1]));
});
