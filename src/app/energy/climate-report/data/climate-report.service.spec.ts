/*
 * Drives the service through fake requests and a fake clock to pin down which days it fetches,
 * keeps and preloads. `setUp` hands each request a subject of its own, so a case decides when and
 * how it ends. The cases compare the ordered list of request names, such as "1/14" for room 1 on
 * the 14th, with the reports that reached a subscriber. Preloads show up in the list of requests
 * but not among those reports.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject, of } from 'rxjs';
import { setDefaultTimeZone } from '../../../base/time/date-settings';
import { HomeService } from '../../../core/home/home.service';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { RestClient, RestOptions } from '../../../core/http/rest-client.service';
import { ClimateReportData } from './climate-report-data';
import { ClimateReportService } from './climate-report.service';

/**
 * The least that the conversion accepts: a readable interval, a list of stripes and the weather
 * slots.
 */
const REPORT = {
  interval: { from: '2025-03-01T00:00Z', to: '2025-03-02T00:00Z' },
  stripes: { dataIntervals: [] },
  weather: { slots: { slots: {} } },
};

/** It is 15 March in the home, and still the 14th in most of the world. The rooms exist since the 12th. */
function setUp() {
  // In Auckland, 13 hours ahead of UTC in March, this is 01:00 on the 15th.
  vi.useFakeTimers({ now: Date.parse('2025-03-14T12:00Z') });
  setDefaultTimeZone('Pacific/Auckland');
  const requests: { name: string; answer: Subject<unknown> }[] = [];
  // The room is the second part of the path, and the last two characters of the date are the day.
  const get = (_: string, [, room]: unknown[], { query }: RestOptions) => {
    const answer = new Subject<unknown>();
    requests.push({ name: `${room}/${String(query?.['date']).slice(-2)}`, answer });
    return answer;
  };
  // The creation time is 01:00 on the 12th in Auckland, though still the 11th in UTC.
  const loadZone = (id: number) => of({ id, name: `Room ${id}`, dateCreated: '2025-03-11T12:00Z' });
  const showHttpErrorModal = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      ClimateReportService,
      { provide: IS_LINE_LUMO, useValue: of(false) },
      { provide: RestClient, useValue: { get } },
      { provide: HomeService, useValue: { loadZone } },
      { provide: ErrorModalService, useValue: { showHttpErrorModal } },
    ],
  });
  const service = TestBed.inject(ClimateReportService);
  const got: ClimateReportData[] = [];
  return {
    got,
    showHttpErrorModal,
    asked: () => requests.map(({ name }) => name),
    ask: (room: number, day: number) =>
      service.getClimateReportData(room, `2025-03-${day}`).subscribe((report) => got.push(report)),
    answer(name: string, outcome: object | number = REPORT) {
      // A day can be requested more than once, and the newest request is the one to answer.
      const { answer } = requests.findLast((request) => request.name === name)!;
      // Returns before the clock is moved, so no preload starts after an error.
      if (typeof outcome === 'number') return answer.error(new HttpErrorResponse({ status: outcome }));
      answer.next(outcome);
      answer.complete();
      // Longer than the 250 ms that a preload waits, so it has been requested when this returns.
      vi.advanceTimersByTime(400);
    },
  };
}

// The clock and the time zone are global and would leak into other specs.
afterEach(() => {
  vi.useRealTimers();
  setDefaultTimeZone(undefined);
});

it('fetches each past day once and ahead of time, back to the day on which the room was created', () => {
  const { ask, answer, asked, got } = setUp();
  for (const day of [14, 13, 12]) {
    ask(1, day);
    answer(`1/${day}`);
  }
  // Adds a fourth report but no fourth request, as the 14th is replayed.
  ask(1, 14);
  expect([asked(), got.length]).toEqual([['1/14', '1/13', '1/12'], 4]);
});

it("fetches the home's today each time, and once more when it has become yesterday", () => {
  const { ask, answer, asked } = setUp();
  // In Auckland these are 01:00 and 02:00 on the 15th, then 01:00 on the 16th.
  for (const hours of [12, 13, 36]) {
    vi.setSystemTime(Date.UTC(2025, 2, 14, hours));
    ask(1, 15);
    answer('1/15');
  }
  expect(asked()).toEqual(['1/15', '1/14', '1/15', '1/15']);
});

it('keeps no day of another room, also when it comes late', () => {
  const { ask, answer, asked, got } = setUp();
  // The request outlives its subscriber, so its answer can still arrive after the change of room.
  ask(1, 12).unsubscribe();
  ask(2, 15);
  answer('1/12');
  ask(2, 12);
  expect([asked(), got]).toEqual([['1/12', '2/15', '2/12'], []]);
});

it('fetches no day ahead for a room that has been left', () => {
  const { ask, answer, asked } = setUp();
  // The teardown runs as the first report completes, when its preload is already scheduled but has
  // not fired.
  ask(1, 14).add(() => ask(2, 15));
  answer('1/14');
  expect(asked()).toEqual(['1/14', '2/15']);
});

// An empty object arrives as a success and fails only in the conversion, which has to end like the
// 500.
it.each([500, {}])('tells of a preload that ends with %j, and loads its day afresh', (outcome) => {
  const { ask, answer, asked, got, showHttpErrorModal } = setUp();
  ask(1, 13);
  answer('1/13');
  answer('1/12', outcome);
  ask(1, 12);
  answer('1/12');
  expect([asked(), got.length, showHttpErrorModal.mock.calls.length]).toEqual([['1/13', '1/12', '1/12'], 2, 1]);
});

it('answers a refusal with the sample under the name of the room', () => {
  const { ask, answer, got, showHttpErrorModal } = setUp();
  ask(1, 12);
  answer('1/12', 403);
  expect(got).toMatchObject([{ isSample: true, roomName: 'Room 1' }]);
  expect(showHttpErrorModal).not.toHaveBeenCalled();
});
