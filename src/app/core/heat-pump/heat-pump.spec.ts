import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable, firstValueFrom } from 'rxjs';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { HeatPumpChanges as Details, heatPumpWith } from '../../../testing/heat-pump';
import { ErrorModalService } from '../http/error-modal.service';
import { HeatDemandService } from '../rooms/heat-demand.service';
import { PersistedStorageService } from '../stored-items/persisted-storage.service';
import { HeatPumpSchedule } from './heat-pump-schedule';
import { HeatPumpChanges } from './heat-pump-changes.service';
import { HeatPumpFacade } from './heat-pump.facade';
import { HeatPumpRefreshService } from './heat-pump.refresher';
import { PublicHeatPumpApi } from './public-heat-pump-api.service';

const BROKEN = { status: 500, statusText: 'broken' };
const SCHEDULE = { monday: [{ start: '22:00', end: '00:00' }] } as HeatPumpSchedule;
const PUMP = '/heatPump';
const HEATING = '/heatPump/heating';
const WATER = '/heatPump/domesticHotWater';

const storage = { getItem: vi.fn(), removeItem: vi.fn() };
let facade: HeatPumpFacade;

function latest<T>(stream: Observable<T>): T | undefined {
  let value: T | undefined;
  stream.subscribe((next) => (value = next)).unsubscribe();
  return value;
}
const takeRequests = () => TestBed.inject(HttpTestingController).match(({ url }) => url.includes(PUMP));

function load(changes?: Details): void {
  facade.loadHeatPump();
  requestTo(`GET ${PUMP}`).flush(heatPumpWith(changes));
}

beforeEach(() => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [provideCoreStoreForTests(), { provide: PersistedStorageService, useValue: storage }],
  });
  facade = TestBed.inject(HeatPumpFacade);
});

// prettier-ignore
const CHANGES: [request: string, change: () => unknown, body: unknown, reloads: string[], afterFailure?: string[]][] = [
  [`PUT ${HEATING}/schedule`, () => facade.updateHeatPumpSchedule('HEATING', SCHEDULE), SCHEDULE, [HEATING], []],
  [`PUT ${WATER}/schedule`, () => facade.updateHeatPumpSchedule('HOT_WATER', SCHEDULE), SCHEDULE, [WATER], []],
  [`PUT ${HEATING}/schedule/type`, () => facade.updateHeatingScheduleType('AUTOMATIC'), { scheduleType: 'AUTOMATIC' }, [PUMP, HEATING]],
  [`PATCH ${HEATING}/scheduleDayType`, () => facade.updateScheduleDayType('HEATING', 'ONE_DAY'), { active: 'ONE_DAY' }, [HEATING]],
  [`PATCH ${WATER}/scheduleDayType`, () => facade.updateScheduleDayType('HOT_WATER', 'ONE_DAY'), { active: 'ONE_DAY' }, [WATER]],
  [`POST ${WATER}/boost`, () => facade.boostHotWater(), {}, [PUMP]],
  [`POST ${WATER}/off`, () => facade.updateHotWaterOffState(true), {}, [PUMP]],
  [`DELETE ${WATER}/off`, () => facade.updateHotWaterOffState(false), null, [PUMP]],
  [`DELETE ${HEATING}/loadShifting`, () => facade.cancelLoadShifting(), null, [PUMP]],
  [`DELETE ${HEATING}/manualControl`, () => facade.updateManualControl(null), null, [PUMP]],
  [
    `POST ${HEATING}/manualControl`,
    () => facade.updateManualControl({ setting: { power: 'OFF', temperature: { value: 9 } }, termination: { type: 'NEXT_TIME_BLOCK', durationInSeconds: 60 } }),
    { setting: { power: 'OFF' }, termination: { type: 'NEXT_TIME_BLOCK' } }, [PUMP],
  ],
];

it.each(CHANGES)(
  '%s works after a failure, reloads, and never stays busy',
  (line, change, body, reloads, afterFailure = reloads) => {
    const failReloads = () =>
      takeRequests().map((reload) => {
        reload.flush(null, BROKEN);
        return reload.request.url.split('/homes/7')[1];
      });

    change();
    requestTo(line).flush(null, BROKEN);
    expect([failReloads(), latest(facade.isProcessing$)]).toEqual([afterFailure, false]);

    change();
    const sent = requestTo(line);
    sent.flush(null);
    expect([sent.request.body, latest(facade.isProcessing$)]).toEqual([body, true]);
    expect([failReloads(), latest(facade.isProcessing$)]).toEqual([reloads, false]);
  },
);

it.each([
  [[{ code: 'dhw.tank.alreadyFull' }], 1, 0],
  [[{ code: 'other' }, { code: 'dhw.tank.alreadyFull' }], 0, 1],
  [undefined, 0, 1],
])('a boost refused with %j tells %i times of a full tank and opens %i error dialogs', (errors, full, dialogs) => {
  const onFull = vi.fn();
  facade.getHotWaterTankFull().subscribe(onFull);
  facade.boostHotWater();
  requestTo(`POST ${WATER}/boost`).flush({ errors }, { status: 409, statusText: 'conflict' });
  expect(onFull).toHaveBeenCalledTimes(full);
  expect(TestBed.inject(ErrorModalService).showHttpErrorModal).toHaveBeenCalledTimes(dialogs);
});

it('ends the days of the heating, and only these, at 24:00', () => {
  facade.loadHeatPumpHeating();
  facade.loadHeatPumpHotWater();
  for (const request of takeRequests()) request.flush({ schedule: SCHEDULE });
  const ends = [facade.heatPumpHeating$, facade.heatPumpHotWater$].map((one) => latest(one)?.schedule.monday[0].end);
  expect(ends).toEqual(['24:00', '00:00']);
});

it('sends one request for two loads at once, and another as soon as that has ended', () => {
  facade.loadHeatPump();
  load();
  load({ spaceOperationMode: 'COOLING' });
  expect([latest(facade.isInCoolingMode$), latest(facade.isLoading$)]).toEqual([true, false]);
});

it('repeats a failed first load at the next visit and by itself, and then no more', () => {
  const api = TestBed.inject(PublicHeatPumpApi);
  for (let visit = 0; visit < 2; visit++) {
    api.initializeHeatPump();
    requestTo(`GET ${PUMP}`).flush(null, BROKEN);
  }
  vi.advanceTimersByTime(15_000);
  requestTo(`GET ${PUMP}`).flush(heatPumpWith());
  api.initializeHeatPump();
  expect([latest(api.isHeatingAvailable$), takeRequests()]).toEqual([true, []]);
});

it('counts as being configured until heating is offered, which removes both marks', async () => {
  const { isHeatPumpConfiguring$ } = TestBed.inject(PublicHeatPumpApi);
  storage.getItem.mockResolvedValue('2025-03-15T09:00:00Z');
  localStorage.setItem('vlmInstallationTracked', '1');
  load({ heating: { available: false } });
  expect(await firstValueFrom(isHeatPumpConfiguring$)).toBe(true);
  expect(storage.removeItem).not.toHaveBeenCalled();
  load();
  expect(await firstValueFrom(isHeatPumpConfiguring$)).toBe(false);
  expect(storage.removeItem).toHaveBeenCalledWith('vlmInstallationDate', ['HOME']);
  expect(localStorage.getItem('vlmInstallationTracked')).toBeNull();
});

it.each([
  [true, [5000, 5000, 15_000]],
  [false, [15_000, 15_000, 15_000]],
])('room-guided: %s, changes of rooms set the refresh period to %j', (roomGuidedModeActive, periods) => {
  const refresher = TestBed.inject(HeatPumpRefreshService);
  const { changed$ } = TestBed.inject(HeatDemandService);
  const periodAfter = (ms: number) => (vi.advanceTimersByTime(ms), refresher.maxAgeInMilliSeconds);
  refresher.initialize();
  load({ heating: { roomGuidedModeActive } });
  changed$.next();
  const first = periodAfter(20_000);
  changed$.next();
  expect([first, periodAfter(29_999), periodAfter(1)]).toEqual(periods);
});

it('loads again after a change, whatever was asked for just before it', () => {
  facade.loadHeatPump();
  const old = requestTo(`GET ${PUMP}`);
  facade.updateManualControl(null);
  expect(old.cancelled).toBe(true);
  requestTo(`DELETE ${HEATING}/manualControl`).flush(null);
  requestTo(`GET ${PUMP}`).flush(heatPumpWith({ spaceOperationMode: 'COOLING' }));
  expect([latest(facade.isInCoolingMode$), latest(facade.isProcessing$)]).toEqual([true, false]);
});

it('ends a boost that is still being sent when the hot water is switched off and on', () => {
  facade.boostHotWater();
  for (const isOff of [true, false]) facade.updateHotWaterOffState(isOff);
  for (const line of ['POST boost', 'POST off', 'DELETE off']) requestTo(line.replace(' ', ` ${WATER}/`)).flush(null);
});

it('holds a change until the heat pump has been loaded after it, whatever else ends meanwhile', () => {
  const { heating, hotWater } = TestBed.inject(HeatPumpChanges);
  heating.sendNow({ manualControl: null });
  hotWater.sendNow({ isOff: true });
  requestTo(`DELETE ${HEATING}/manualControl`).flush(null);
  TestBed.inject(HttpTestingController).expectNone(({ method }) => method === 'GET');
  expect(hotWater.sent()).toEqual({ isOff: true });

  facade.loadHeatPumpHeating();
  requestTo(`POST ${WATER}/off`).flush(null);
  requestTo(`GET ${HEATING}`).flush({ schedule: SCHEDULE });
  expect(hotWater.sent()).toEqual({ isOff: true });
  requestTo(`GET ${PUMP}`).flush(heatPumpWith());
  expect(hotWater.sent()).toBeUndefined();
});

it('tells of a failed change only while no newer one has taken its place', () => {
  const dialogs = vi.mocked(TestBed.inject(ErrorModalService).showHttpErrorModal);
  facade.boostHotWater();
  facade.updateHotWaterOffState(true);
  requestTo(`POST ${WATER}/boost`).flush(null, BROKEN);
  expect(dialogs).not.toHaveBeenCalled();
  requestTo(`POST ${WATER}/off`).flush(null, BROKEN);
  expect(dialogs).toHaveBeenCalledTimes(1);
});

it('asks again soon when its week has changed', () => {
  const refresher = TestBed.inject(HeatPumpRefreshService);
  refresher.initialize();
  load();
  facade.updateHeatPumpSchedule('HEATING', SCHEDULE);
  const before = refresher.isDueForRefresh();
  requestTo(`PUT ${HEATING}/schedule`).flush(null);
  expect([before, refresher.isDueForRefresh()]).toEqual([false, true]);
});

it('asks again soon when the load after a change has failed', () => {
  const refresher = TestBed.inject(HeatPumpRefreshService);
  refresher.initialize();
  load();
  facade.updateManualControl(null);
  requestTo(`DELETE ${HEATING}/manualControl`).flush(null);
  requestTo(`GET ${PUMP}`).flush(null, BROKEN);
  expect(refresher.isDueForRefresh()).toBe(true);
});
