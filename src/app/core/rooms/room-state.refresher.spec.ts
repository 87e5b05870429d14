import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { NEVER, Observable, Subject, of, throwError } from 'rxjs';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { HomeState } from '../home/home';
import { HomeStateActions } from '../home/home.actions';
import { PeriodicRefreshService } from '../refresh/periodic-refresh.service';
import { Room } from './room';
import { RoomActions } from './room.actions';
import { RoomApiService } from './room-api.service';
import { RoomQueue } from '../queues/room-queue';
import { RoomChanges } from './room-changes.service';
import { selectRooms } from './room.slice';

const rooms = (...ids: number[]): Room[] => ids.map((id) => ({ id, name: `Room ${id}` }) as Room);
const reloadAndRestore = vi.fn();
let received: Room[];
const loadAllRoomStates = vi.fn(() => of(received));
const loadAllRooms = vi.fn((): Observable<Room[]> => of(received));

/** One life of the page: it opens with rooms 1 and 2. */
function openPage(): void {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      provideCoreStoreForTests(),
      { provide: RoomApiService, useValue: { api: { loadAllRooms, loadAllRoomStates, cancelOverlay: () => NEVER } } },
    ],
  });
  vi.spyOn(TestBed.inject(StackRouter), 'reloadAndRestore').mockImplementation(reloadAndRestore);
  TestBed.inject(PeriodicRefreshService).initialize();
  TestBed.inject(Store).dispatch(RoomActions.allDataLoaded({ rooms: rooms(1, 2) }));
}

beforeEach(() => {
  vi.useFakeTimers();
  history.replaceState(null, '', '/en/main/home');
  reloadAndRestore.mockClear();
});

it('reloads the page for a room that came or went, but not twice for the same rooms', () => {
  received = rooms(2, 1);
  openPage();
  vi.advanceTimersByTime(20_000);
  expect(reloadAndRestore).toHaveBeenCalledTimes(0);

  received = rooms(1, 2, 3);
  vi.advanceTimersByTime(15_000);
  expect(reloadAndRestore).toHaveBeenCalledExactlyOnceWith('PERIODIC_REFRESH_INVALID_ROOMS');

  // The backend still opens with two rooms and then reports three.
  openPage();
  vi.advanceTimersByTime(60_000);
  expect(reloadAndRestore).toHaveBeenCalledTimes(1);
  received = rooms(1);
  vi.advanceTimersByTime(15_000);
  expect(reloadAndRestore).toHaveBeenCalledTimes(2);
});

it('takes over a new list of rooms without a reload while a panel is open', () => {
  history.replaceState(null, '', '/en/main/home/valtry');
  openPage();
  received = rooms(2, 3);
  loadAllRooms.mockReturnValueOnce(throwError(() => new Error('503')));
  vi.advanceTimersByTime(40_000);
  expect(
    TestBed.inject(Store)
      .selectSignal(selectRooms)()
      .map(({ id }) => id),
  ).toEqual([2, 3]);
  expect([reloadAndRestore.mock.calls, loadAllRooms.mock.calls.length]).toEqual([[], 2]);
});

it('reloads the page when the room of the open panel is gone', () => {
  history.replaceState(null, '', '/en/main/home/zoneV2/1/smart-schedule/details');
  openPage();
  received = rooms(2);
  vi.advanceTimersByTime(20_000);
  expect(reloadAndRestore).toHaveBeenCalledOnce();
});

it('rests while a change is sent, and then frees the rooms that still look busy', () => {
  received = rooms(1, 2);
  openPage();
  const change = new Subject<void>();
  TestBed.inject(RoomQueue).add(change).subscribe();
  const overruled = TestBed.inject(RoomChanges).of(1);
  overruled.sentElsewhere({});
  loadAllRoomStates.mockClear();
  vi.advanceTimersByTime(60_000);
  expect(loadAllRoomStates).toHaveBeenCalledTimes(0);
  change.next();
  vi.advanceTimersByTime(1000);
  expect(loadAllRoomStates).toHaveBeenCalledTimes(1);
  expect(overruled.sent()).toBeUndefined();
});

it('asks at once when the home changes between home and away', () => {
  received = rooms(1, 2);
  openPage();
  const arrive = (presence: string): void => {
    loadAllRoomStates.mockClear();
    TestBed.inject(Store).dispatch(HomeStateActions.dataLoaded({ homeState: { presence } as HomeState }));
    vi.advanceTimersByTime(2000);
  };
  arrive('HOME');
  expect(loadAllRoomStates).toHaveBeenCalledTimes(0);
  arrive('AWAY');
  expect(loadAllRoomStates).toHaveBeenCalledTimes(1);
});

it('shows the order of the rooms that holds after a change of it has failed', () => {
  openPage();
  loadAllRooms.mockReturnValueOnce(of(rooms(2, 1)));
  TestBed.inject(Store).dispatch(RoomActions.orderUpdated({ success: false }));
  expect(
    TestBed.inject(Store)
      .selectSignal(selectRooms)()
      .map(({ id }) => id),
  ).toEqual([2, 1]);
});

it('asks for names and order when somebody comes back after a while, until that has succeeded', () => {
  received = rooms(1, 2);
  openPage();
  vi.advanceTimersByTime(301_000);
  loadAllRooms.mockClear();
  loadAllRooms.mockReturnValueOnce(throwError(() => new Error('offline')));
  const isHidden = vi.spyOn(document, 'hidden', 'get');
  for (const hidden of [true, false, true, false, true, false]) {
    isHidden.mockReturnValue(hidden);
    document.dispatchEvent(new Event('visibilitychange'));
  }
  expect(loadAllRooms).toHaveBeenCalledTimes(2);
});
