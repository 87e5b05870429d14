import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, NEVER, Observable, defer, delay, map, of, tap, timer } from 'rxjs';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { startsQuietly } from '../../base/quietly';
import { homeTemperatureUnit } from '../../base/temperature/temperature';
import { TemperatureService } from '../../base/temperature/temperature.service';
import { ErrorModalService } from '../http/error-modal.service';
import { RoomFacade } from '../rooms/room.facade';
import { AuthService } from '../sign-in/auth.service';
import { SignOutService } from '../sign-out/sign-out.service';
import { Home } from './home';
import { HomeFacade } from './home.facade';
import { HomeService } from './home.service';
import { HomeStateRefreshService } from './home-state.refresher';

const HOME = { id: 7, name: 'Home', temperatureUnit: 'FAHRENHEIT', zonesCount: 2, skills: [] } as unknown as Home;
const LUMO = { isHeatPumpInstalled: true, roomCount: 5, supportsFlowTemperatureOptimization: true };

const signOut = vi.fn().mockResolvedValue(undefined);
const accessToken$ = new BehaviorSubject('first');
const refreshToken = vi.fn((): Observable<string> =>
  timer(300).pipe(
    map(() => 'next'),
    tap((token) => accessToken$.next(token)),
  ),
);
let facade: HomeFacade;
let home: Home | undefined;
let isLoading: boolean;

beforeEach(() => {
  vi.useFakeTimers();
  signOut.mockClear();
  refreshToken.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideCoreStoreForTests(),
      { provide: SignOutService, useValue: { signOut } },
      { provide: AuthService, useValue: { accessToken$, getAccessToken: () => NEVER, refreshToken } },
    ],
  });
  facade = TestBed.inject(HomeFacade);
  facade.home$.subscribe((value) => (home = value));
  facade.homeIsLoading$.subscribe((value) => (isLoading = value));
});

afterEach(() => TestBed.inject(TemperatureService).setTemperatureUnit('CELSIUS'));

const details = () => requestTo('GET ');
const dialogs = () => vi.mocked(TestBed.inject(ErrorModalService).showHttpErrorModal).mock.calls.length;

it('loads the home once at a time and knows its temperature unit before anybody sees it', () => {
  let unit: string | undefined;
  facade.home$.subscribe((value) => (unit = value && homeTemperatureUnit()));
  facade.loadHome();
  facade.loadHome();
  vi.advanceTimersByTime(1000);
  facade.loadHome();
  details().flush(HOME);
  expect([home, unit, isLoading]).toEqual([HOME, 'fahrenheit', false]);
});

it('completes a Lumo home from both backends, the next time at once', () => {
  const lumoHome = { ...HOME, generation: 'LINE_LUMO' };
  const [isMain, isLumo] = ['plexa', 'wendo'].map(
    (backend) =>
      ({ url }: { url: string }) =>
        url.includes(backend),
  );
  const http = TestBed.inject(HttpTestingController);
  facade.loadHome(7);
  http.expectOne(isMain).flush(lumoHome);
  http.expectOne(isLumo).flush(LUMO);
  expect(home).toMatchObject({ isHeatPumpInstalled: true, zonesCount: 5, name: 'Home' });

  vi.advanceTimersByTime(1000);
  facade.loadHome(7);
  const [first, second] = [http.expectOne(isMain), http.expectOne(isLumo)];
  second.flush({}, { status: 500, statusText: 'broken' });
  expect(first.cancelled).toBe(true);
  expect([isLoading, dialogs()]).toEqual([false, 1]);
});

const tokenOf = (homes: number[]): string => `x.${btoa(JSON.stringify({ kivo_homes: homes.map((id) => ({ id })) }))}.x`;
const GONE = { errors: [{ code: 'notFound' }] };

it.each<[string, number, string | object, number[], dialogs: number, signOuts: number]>([
  ['the backend that has deleted it', 404, GONE, [], 0, 1],
  ['a backend that has lost it for a moment', 404, GONE, [7], 0, 0],
  ['a gateway that has lost its way', 404, '<html>', [], 0, 0],
  ['a broken backend', 500, {}, [], 1, 0],
])('signs out when the home is gone, told by %s', async (_, status, body, homes, dialogCount, signOuts) => {
  refreshToken.mockReturnValueOnce(of(tokenOf(homes)));
  facade.loadHome();
  details().flush(body, { status, statusText: 'failed' });
  await vi.advanceTimersByTimeAsync(100);
  await vi.waitFor(() => expect(signOut).toHaveBeenCalledTimes(signOuts));
  expect([isLoading, dialogs()]).toEqual([false, dialogCount]);
});

it('asks for the home when a refresher is refused, since the user may live here no more', () => {
  TestBed.inject(HomeStateRefreshService).refresh();
  requestTo('GET /state').flush({}, { status: 403, statusText: 'refused' });
  details();
});

it('stays signed in while only the Lumo backend does not find the home', async () => {
  const lumoHome = { ...HOME, generation: 'LINE_LUMO' };
  facade.loadHome();
  details().flush(lumoHome);
  details().flush(GONE, { status: 404, statusText: 'not found' });
  await vi.advanceTimersByTimeAsync(100);
  expect([refreshToken, signOut].map(({ mock }) => mock.calls)).toEqual([[], []]);
});

it('renews a Lumo home with quiet requests only', () => {
  const quiet: boolean[] = [];
  const answer = <T>(data: T) =>
    defer(() => {
      quiet.push(startsQuietly());
      return of(data).pipe(delay(10));
    });
  const service = TestBed.inject(HomeService);
  vi.spyOn(service, 'loadHomeDetails').mockReturnValue(answer({ ...HOME, generation: 'LINE_LUMO' } as Home));
  vi.spyOn(service, 'loadLineLumoHomeDetails').mockReturnValue(answer(LUMO));
  for (const load of [() => facade.refreshHome(), () => facade.loadHome()]) {
    load();
    vi.advanceTimersByTime(1000);
  }
  expect(quiet).toEqual([true, true, false, false]);
});

it('asks for a new token when the home refuses the user, and not in circles when it refuses that, too', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  facade.loadHome();
  TestBed.inject(RoomFacade).loadAllRooms();
  for (let second = 0; second < 60; second++) {
    for (const request of TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/homes/7')))
      if (!request.cancelled) request.flush({}, { status: 403, statusText: 'refused' });
    vi.advanceTimersByTime(1000);
  }
  expect(refreshToken).toHaveBeenCalledTimes(2);
});

it('quietly tries again after a failed start, until a home is there', () => {
  facade.loadHome();
  details().flush({}, { status: 503, statusText: 'down' });
  for (const wait of [15_000, 5 * 60_000]) {
    vi.advanceTimersByTime(wait);
    details().flush({}, { status: 503, statusText: 'down' });
  }
  window.dispatchEvent(new Event('online'));
  details().flush(HOME);
  expect([home, dialogs()]).toEqual([HOME, 1]);
  vi.advanceTimersByTime(10 * 60_000);
  TestBed.inject(HttpTestingController).expectNone(({ url }) => url.endsWith('/homes/7'));
});

it.each([
  ['saved', 200, true],
  ['refused', 422, false],
])('says whether the home was %s', (_, status, expected) => {
  let result: boolean | undefined;
  facade.updateHome(HOME).subscribe((saved) => (result = saved));
  requestTo('PUT /details').flush({}, { status, statusText: 'done' });
  if (expected) details().flush(HOME);
  expect([result, isLoading]).toEqual([expected, false]);
});

it('knows to whom the first consent was granted', () => {
  const consentRequired = { partner: 'ZOLM', additionalConsents: ['REMOTE_MONITORING'] };
  facade.loadHome();
  details().flush({ ...HOME, consentRequired, consentGranted: null });
  facade.updateRemoteMonitoringConsentGrant(true);
  expect(home?.consentGranted).toEqual(consentRequired);
});

it('does not take back what was saved while the home loaded', () => {
  facade.loadHome();
  const old = details();
  facade.updateAwayRadius(500);
  requestTo('PUT /awayRadiusInMeters').flush(null);
  expect(old.cancelled).toBe(true);
  details().flush({ ...HOME, awayRadiusInMeters: 500 });
  expect([home?.awayRadiusInMeters, isLoading]).toEqual([500, false]);
});

it('asks for no presence while it changes, also when another page opens meanwhile', () => {
  history.replaceState(null, '', '/en/main/home');
  const refresher = TestBed.inject(HomeStateRefreshService);
  refresher.initialize();
  let presence: string | undefined;
  facade.homeState$.subscribe((state) => (presence = state.presence));
  facade.loadHomeState();
  requestTo('GET /state').flush({ presence: 'HOME' });
  facade.lockHomePresence('AWAY');
  vi.advanceTimersByTime(20_000);
  refresher.activate();
  refresher.checkForRefresh();
  TestBed.inject(HttpTestingController).expectNone(({ url }) => url.endsWith('/state'));
  requestTo('PUT /presenceLock').flush(null);
  requestTo('GET /state').flush({ presence: 'AWAY' });
  refresher.checkForRefresh();
  requestTo('GET /state');
  expect(presence).toBe('AWAY');
});
