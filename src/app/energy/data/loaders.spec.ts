import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject, firstValueFrom, identity, of } from 'rxjs';
import { provideTestBackend } from '../../../testing/backend';
import { requestTo } from '../../../testing/core-store';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { setDefaultTimeZone } from '../../base/time/date-settings';
import { toDateTime } from '../../base/time/date-time';
import { HomeFacade } from '../../core/home/home.facade';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { RoomFacade } from '../../core/rooms/room.facade';
import { ValtryConsumptionService } from './valtry-consumption.service';
import { ValtryService } from './valtry.service';

const NO_DATA = { status: 404, statusText: 'Not found' };
const overviewOf = (month: string) => requestTo(`GET /consumptionOverview?month=${month}`);

function setUp() {
  vi.setSystemTime('2025-02-28T23:30:00Z');
  setDefaultTimeZone('Europe/Berlin');
  const [hasValtry$, onShown$] = [new BehaviorSubject(true), new Subject<void>()];
  TestBed.configureTestingModule({
    providers: [
      provideTestBackend(),
      ValtryConsumptionService,
      { provide: ErrorModalService, useValue: { httpErrorModal: () => identity } },
      { provide: HomeFacade, useValue: { home$: of({}), hasValtry$ } },
      { provide: RoomFacade, useValue: {} },
      { provide: AppHiddenStatusService, useValue: { onShown$ } },
    ],
  });
  return { hasValtry$, onShown$ };
}

function openPanel(): ValtryConsumptionService {
  const consumption = TestBed.inject(ValtryConsumptionService);
  TestBed.tick();
  return consumption;
}

it("loads the month that it is in the home's zone, and appends the forecast to its days", () => {
  setUp();
  const consumption = openPanel();
  overviewOf('2025-03').flush({
    monthlyAggregation: {
      requestedMonth: { consumptionPerDate: Array(14).fill({ consumption: 1 }) },
      endOfMonthForecast: { startDate: '2025-03-15', consumptionPerDate: Array(17).fill({ consumption: 2 }) },
    },
  });
  const month = consumption.data()?.monthlyAggregation?.requestedMonth;
  expect(month?.forecastBeginIndex).toBe(15);
  expect(month?.consumptionPerDate?.map((day) => day.consumption).join('')).toBe('1'.repeat(14) + '2'.repeat(17));
});

it('drops the request of a month that was left, and takes a 404 for a month without data', () => {
  setUp();
  const consumption = openPanel();
  const march = overviewOf('2025-03');
  consumption.currentMonth.set(toDateTime('2025-02-10'));
  TestBed.tick();
  expect([march.cancelled, consumption.isTodaysMonth()]).toEqual([true, false]);
  overviewOf('2025-02').flush(null, NO_DATA);
  expect([consumption.isDataLoaded(), consumption.hasFailed()]).toEqual([true, false]);
});

it('loads again on return only in a home with Valtry, and keeps its figures when that fails', () => {
  const { hasValtry$, onShown$ } = setUp();
  const consumption = openPanel();
  overviewOf('2025-03').flush({ unit: 'm3' });
  onShown$.next();
  TestBed.tick();
  overviewOf('2025-03').flush(null, { status: 500, statusText: 'Failed' });
  expect([consumption.data()?.unit, consumption.hasFailed()]).toEqual(['m3', false]);

  hasValtry$.next(false);
  onShown$.next();
  TestBed.tick();
  TestBed.inject(HttpTestingController).verify();
});

it('marks the settings of a home without data, and passes other failures on', async () => {
  setUp();
  const valtry = TestBed.inject(ValtryService);
  const failed = firstValueFrom(valtry.fetchSettings());
  requestTo('GET /settings').flush(null, { status: 500, statusText: 'Failed' });
  await expect(failed).rejects.toMatchObject({ status: 500 });
  expect(await firstValueFrom(valtry.vlySettings$)).toBeNull();

  valtry.fetchSettings().subscribe();
  requestTo('GET /settings').flush(null, NO_DATA);
  expect(await firstValueFrom(valtry.vlySettings$)).toEqual({ noData: true });
});
