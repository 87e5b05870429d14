import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { throwError } from 'rxjs';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { Home } from '../../core/home/home';
import { HomeActions } from '../../core/home/home.actions';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { Room } from '../../core/rooms/room';
import { RoomActions } from '../../core/rooms/room.actions';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { QuickActionsService } from './quick-actions.service';

const room = (id: number, changes: object = {}): Room =>
  ({ id, type: 'HEATING', temperatureScale: { min: 5, max: 25 }, link: { state: 'ONLINE' }, ...changes }) as Room;
const overlay = (power: string, typeSkillBasedApp: string): object => ({
  overlay: { setting: { power }, termination: { typeSkillBasedApp } },
});

const onSchedule = room(1);
const offForGood = room(2, overlay('OFF', 'MANUAL'));
const offForAWhile = room(3, overlay('OFF', 'TIMER'));
const cooling = room(4, { type: 'AIR_CONDITIONING', ...overlay('ON', 'MANUAL') });

function setUp(home: Partial<Home> = {}): QuickActionsService {
  TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] });
  TestBed.inject(Store).dispatch(HomeActions.dataLoaded({ home: { id: 7, ...home } as Home }));
  return TestBed.inject(QuickActionsService);
}

it.each([
  ['filterForTurnOffRooms', [1, 3, 4]],
  ['filterForResumeScheduleRooms', [2, 3, 4]],
  ['filterForBoostHeatingRooms', [1, 2, 3]],
] as const)('%s keeps rooms %j', (filter, expected) => {
  const kept = setUp()[filter]([onSchedule, offForGood, offForAWhile, cooling]);
  expect(kept.map(({ id }) => id)).toEqual(expected);
});

it('boosts each room of a classic home to its own maximum, for half an hour', () => {
  setUp().switchAllHeatingToBoost([onSchedule, room(5, { temperatureScale: { min: 5, max: 22 } })]);
  const { overlays } = requestTo('POST /overlay').request.body as { overlays: object[] };
  const expected = [25, 22].map((celsius) => ({
    overlay: {
      setting: { isBoost: true, power: 'ON', type: 'HEATING', temperature: { celsius } },
      termination: { typeSkillBasedApp: 'TIMER', durationInSeconds: 1800 },
    },
  }));
  expect(overlays).toMatchObject(expected);
});

it('only opens an explanation in the demo', () => {
  const quickActions = setUp();
  const push = vi.spyOn(TestBed.inject(StackRouter), 'pushRouteIfActive').mockResolvedValue(true);
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  window.isDemoMode = true;
  quickActions.switchAllRoomsToOff([onSchedule]);
  expect(push).toHaveBeenCalledExactlyOnceWith([expect.stringMatching(/\/details\/quick-actions$/)]);
  expect(dispatch).not.toHaveBeenCalled();
});

it.each([
  ['the rooms are there', () => TestBed.inject(Store).dispatch(RoomActions.allDataLoaded({ rooms: [] }))],
  ['they have not come for a while', () => vi.advanceTimersByTime(15_000)],
])('has ended holiday mode once %s', (_, finish) => {
  vi.useFakeTimers();
  const updating: boolean[] = [];
  setUp({ generation: 'LINE_LUMO' })
    .switchOffHolidayMode()
    .subscribe((isUpdating) => updating.push(isUpdating));
  requestTo('PATCH /settings/holidayMode').flush(null);
  expect(updating).toEqual([true]);
  finish();
  expect(updating).toEqual([true, false]);
});

it('brings the hot water up to date after the rooms, if the home has any', () => {
  const quickActions = setUp({ generation: 'LINE_LUMO' });
  const hotWater = TestBed.inject(DhwStateService);
  vi.spyOn(hotWater, 'hasLoaded').mockReturnValue(true);
  const load = vi.spyOn(hotWater, 'loadDhwState').mockReturnValue(throwError(() => new Error('broken')));
  const updating: boolean[] = [];
  quickActions.switchOffHolidayMode().subscribe((isUpdating) => updating.push(isUpdating));
  requestTo('PATCH /settings/holidayMode').flush(null);
  expect(load).not.toHaveBeenCalled();
  TestBed.inject(Store).dispatch(RoomActions.allDataLoaded({ rooms: [] }));
  expect([updating, load.mock.calls.length]).toEqual([[true, false], 1]);
});
