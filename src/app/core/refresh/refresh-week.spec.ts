import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Observable, defer, of, throwError } from 'rxjs';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { TavikService } from '../care/tavik.service';
import { CoreWendoApiService } from '../devices/core-wendo-api.service';
import { CoreFacade } from '../devices/core.facade';
import { Home } from '../home/home';
import { HomeActions, HomeStateActions } from '../home/home.actions';
import { RoomActions } from '../rooms/room.actions';
import { RoomApiService } from '../rooms/room-api.service';
import { RoomState } from '../rooms/room';
import { HomeBaseService } from '../zones/home-base.service';
import { PeriodicRefreshService } from './periodic-refresh.service';

declare const process: { env: Record<string, string | undefined>; memoryUsage(): { heapUsed: number } };
declare const gc: (() => void) | undefined;

/** A few hours in every test run; `npm run bench` asks for a week and reads the figures. */
const DAYS = Number(process.env['REFRESH_DAYS'] ?? 0.1);
const HOUR = 3_600_000;

it(`keeps refreshing for ${DAYS} days in which one load in ten fails and every night the backend is down`, () => {
  vi.useFakeTimers({ now: Date.UTC(2025, 2, 3) });
  history.replaceState(null, '', '/en/main/home');
  vi.spyOn(console, 'error').mockReturnValue();

  const loads: Record<string, number> = {};
  let count = 0;
  const answer = <T>(name: string, data: () => T): Observable<T> =>
    defer(() => {
      loads[name] = (loads[name] ?? 0) + 1;
      const isDown = new Date().getUTCHours() === 1 || ++count % 10 === 0;
      return isDown ? throwError(() => new Error('503')) : of(data());
    });
  const rooms = (): RoomState[] =>
    Array.from({ length: 100 }, (_, id) => ({
      id,
      setting: { type: 'HEATING', power: 'ON', temperature: { value: count % 25 } },
      link: { state: 'ONLINE' },
      roomResolvedTimestamp: new Date(),
    }));
  const homeState = { presence: 'HOME', presenceLocked: false } as const;
  TestBed.configureTestingModule({
    providers: [
      provideCoreStoreForTests(),
      { provide: RoomApiService, useValue: { api: { loadAllRoomStates: () => answer('rooms', rooms) } } },
      { provide: HomeBaseService, useValue: { loadHomeState: () => answer('home', () => ({ ...homeState })) } },
      { provide: TavikService, useValue: { getIncidents: () => answer('incidents', () => ({ incidents: [] })) } },
      { provide: CoreWendoApiService, useValue: { loadActionableDevices: () => answer('devices', () => []) } },
    ],
  });
  window.isLineLumo = true;
  const store = TestBed.inject(Store);
  TestBed.inject(PeriodicRefreshService).initialize();
  const home = { id: 7, generation: 'LINE_LUMO', incidentDetection: { supported: true, enabled: true } } as Home;
  for (const action of [
    HomeActions.dataLoaded({ home }),
    HomeStateActions.dataLoaded({ homeState }),
    RoomActions.allDataLoaded({ rooms: rooms().map((room) => ({ ...room, name: 'Room' })) as never }),
  ])
    store.dispatch(action);
  TestBed.inject(CoreFacade).getDeviceStates().subscribe();

  const heap: number[] = [];
  for (let hours = 0; hours < DAYS * 24; hours++) {
    vi.advanceTimersByTime(HOUR);
    if (typeof gc === 'undefined') continue;
    gc();
    heap.push(Math.round(process.memoryUsage().heapUsed / 1024));
  }
  const before = { ...loads };
  vi.advanceTimersByTime(HOUR);
  for (const name of ['rooms', 'home', 'incidents', 'devices']) expect(loads[name]).toBeGreaterThan(before[name] + 50);

  if (!heap.length) return;
  vi.useRealTimers();
  const roomStates = rooms();
  const start = performance.now();
  for (let i = 0; i < 100; i++) store.dispatch(RoomActions.allStateDataLoaded({ roomStates }));
  // eslint-disable-next-line no-console -- The benchmark reads this line.
  console.log(`FIGURES ${JSON.stringify({ loads, heap, roomStatesMs: (performance.now() - start) / 100 })}`);
}, 600_000);
