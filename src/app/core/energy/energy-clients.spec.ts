/*
 * Checks the requests that the two energy services build and how they read the replies. A table
 * runs each call against a test backend and compares method, address and body, and also which
 * statuses are kept from the error dialog. Further tests cover the unwrapping of replies and the
 * fallback of the reminder.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable, identity } from 'rxjs';
import { exchange, provideTestBackend } from '../../../testing/backend';
import { environment } from '../../base/environment';
import { ErrorModalService } from '../http/error-modal.service';
import { EnergyInsightsApiService } from './energy-insights-api.service';
import { ValtryDataApiService } from './valtry-data-api.service';

/**
 * Stands in for the dialog. It records the exempt statuses it is given and returns identity, which
 * passes the stream on unchanged.
 */
const httpErrorModal = vi.fn((_exempt: readonly number[]) => identity);
const data = () => TestBed.inject(ValtryDataApiService);
const insights = () => TestBed.inject(EnergyInsightsApiService);

beforeEach(() => {
  // The mock is shared by all tests. Without clearing it, a row that expects no call would see the
  // one of an earlier row.
  httpErrorModal.mockClear();
  TestBed.configureTestingModule({
    providers: [provideTestBackend(), { provide: ErrorModalService, useValue: { httpErrorModal } }],
  });
});

/**
 * The three rules as the mock sees them: an empty list exempts no status, [404] exempts that one,
 * and undefined means that no dialog was asked for at all.
 */
const [ALWAYS, NOT_404, NEVER] = [[], [404], undefined];
const bill = { startDate: '2025-01-01', endDate: '2025-01-31', consumption: 90, unitPriceInCents: 11.5 };
/**
 * In ascending order, though the call below passes 12, 3, 7: integer keys of an object are
 * enumerated by size. The ids also turn from text into numbers.
 */
const lowered = [3, 7, 12].map((zone) => ({ zone, setTemperatureDelta: -1 }));

it.each<[string, () => Observable<unknown>, unknown, number[] | undefined]>([
  ['GET consumptionOverview?month=2025-03', () => insights().getConsumptionOverview('2025-03'), null, NOT_404],
  [
    'POST costSimulator',
    () => data().getEstimatedCosts({ 12: -1, 3: -1, 7: -1 }),
    { temperatureDeltaPerZone: lowered },
    NOT_404,
  ],
  ['PATCH settings', () => data().patchVlyPreferredEnergyUnit('m3'), { preferredEnergyUnit: 'm3' }, NOT_404],
  [
    'PUT heatingBills/a%2Fb',
    () => data().updateHeatingBill('a/b', bill.startDate, bill.endDate, 90, 11.5),
    bill,
    ALWAYS,
  ],
  ['POST meterReadings', () => data().saveMeterReading('2025-03-01', 12), { date: '2025-03-01', reading: 12 }, ALWAYS],
  ['DELETE tariffs/4', () => data().deleteTariff('4'), null, NOT_404],
  ['GET banners', () => data().getBannerToShow('a'), null, NEVER],
  ['POST banners/dismiss?banner=a%26b', () => data().dismissBanner('a&b'), {}, ALWAYS],
  ['POST savingsAdvice/dismissBanner', () => data().dismissSavingsAdviceBanner(), null, ALWAYS],
  ['POST readingsBannerDismissal', () => data().sendBannerDismissal(), {}, NOT_404],
  ['GET heatPump?month=2025-03', () => data().getHeatPumpEfficiency('2025-03'), null, NOT_404],
])('sends %s with its body and its rule for the error dialog', (line, call, body, exempt) => {
  // The title of a row is also its expectation: "DELETE tariffs/4" gives the method "DELETE" and
  // the path "tariffs/4". An id such as "a/b" must appear as "a%2Fb", or its slash would start
  // another segment.
  const [method, path] = line.split(' ');
  expect(exchange(call()).sent).toEqual([method, `${environment.energyInsightsEndpoint}/homes/7/${path}`, body]);
  expect(httpErrorModal.mock.lastCall?.[0]).toEqual(exempt);
});

it('unwraps replies, also empty ones', () => {
  // The status belongs to the backend and not to a home, so its address has no home segment.
  expect(exchange(insights().getStatus(), { status: 'OUTAGE' })).toEqual({
    sent: ['GET', `${environment.energyInsightsEndpoint}/status`, null],
    received: 'OUTAGE',
  });
  expect(exchange(data().getTariffs(), { tariffs: [{ id: '1' }] }).received).toEqual([{ id: '1' }]);
  // A reply without a body must not throw when its field is read.
  expect(exchange(data().getTariffs(), null).received).toBeUndefined();
  expect(exchange(data().getBannerToShow('b'), { bannersToShow: ['a', 'b'] }).received).toBe(true);
  expect(exchange(data().getBannerToShow('c'), { bannersToShow: ['a', 'b'] }).received).toBe(false);
});

it('has no reminder after a failure', () => {
  const next = vi.fn();
  data().getReminder().subscribe(next);
  // Accepts any address but fails unless exactly one request is open.
  TestBed.inject(HttpTestingController)
    .expectOne(() => true)
    .flush(null, { status: 500, statusText: 'Failed' });
  // A status of 500 is not the missing reminder that 404 stands for, yet it too ends as a single
  // null and not as an error.
  expect(next).toHaveBeenCalledExactlyOnceWith(null);
});
