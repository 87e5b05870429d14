/*
 * Checks what the global handler reports, what it throws again and how it recovers from a missing
 * file. `start` gives each case a new handler on a fake clock, with a stub that collects the
 * reports as text. The handler's memory of the previous error is static, so it outlives a single
 * case.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { GlobalErrorHandler } from './global-error-handler';

function start() {
  // The fake clock also drives `Date.now`, so the 100 ms window for duplicates passes just when a
  // test moves the time.
  vi.useFakeTimers();
  const reports: string[] = [];
  const delegateReport = ({ level, message }: { level: string; message: string }) =>
    reports.push(`${level} ${message}`);
  TestBed.configureTestingModule({
    providers: [
      { provide: ErrorHandler, useClass: GlobalErrorHandler },
      { provide: KibanaReportingService, useValue: { delegateReport, reportAsWarning: () => undefined } },
    ],
  });
  const handler = TestBed.inject(ErrorHandler);
  return { reports, handler };
}

// Each row needs its own text: an equal one within 100 ms of the row before would count as a
// duplicate and go unreported.
it.each<[string, unknown, string]>([
  ['an error', new TypeError('broken'), 'ERROR TypeError: broken'],
  ['a text that asks for less', 'KIVO_WARNING no id', 'WARNING KIVO_WARNING no id'],
  ['a failed request', new HttpErrorResponse({ status: 500, url: '/x', error: 'why' }), '(body: why)'],
  ['any object', { a: 1 }, 'ERROR {\n  "a": 1\n}'],
  ['nothing', null, 'ERROR null'],
])('reports %s and passes it on', (_, error, report) => {
  const { handler, reports } = start();
  expect(() => handler.handleError(error)).toThrow();
  expect(reports).toEqual([expect.stringContaining(report)]);
});

it('reports a burst of equal errors once', () => {
  const { handler, reports } = start();
  // The errors come at 0, 60, 120 and 270 ms. Each one restarts the window, so the third is
  // dropped although 120 ms have passed since the report; the fourth follows a gap of 150 ms and
  // is reported.
  for (const pause of [60, 60, 150, 0]) {
    expect(() => handler.handleError(new Error('again and again'))).toThrow();
    vi.advanceTimersByTime(pause);
  }
  expect(reports).toHaveLength(2);
});

it.each([
  ['reloads once, without an alert', true, true, 1, 0],
  ['says so once', false, true, 0, 1],
  ['leaves the word to the page before its first screen', false, false, 0, 0],
])('with files missing and the server reachable or not: %s', async (_, ok, hasScreen, reloads, alerts) => {
  const { handler } = start();
  TestBed.inject(Router).navigated = hasScreen;
  // Both answers have status 200, so the body alone makes the difference.
  vi.stubGlobal('fetch', async () => new Response(ok ? 'main-release.js' : 'Bad gateway'));
  const alert = vi.spyOn(window, 'alert').mockReturnValue();
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  const miss = () => handler.handleError(new Error('Loading chunk 1 failed'));
  miss();
  miss();
  await vi.advanceTimersByTimeAsync(0);
  // The reload waits until the report has left. An impatient user taps again.
  if (ok) miss();
  await vi.advanceTimersByTimeAsync(500);
  expect([reload.mock.calls.length, alert.mock.calls.length]).toEqual([reloads, alerts]);
});

it('says nothing while the page itself says that it could not start, but later it does', async () => {
  const { handler } = start();
  vi.stubGlobal('fetch', async () => new Response('Bad gateway'));
  const alert = vi.spyOn(window, 'alert').mockReturnValue();
  // The second round alerts only because the first one cleared `isRecovering` in its timer, even
  // though it showed no alert.
  for (const hasPage of [false, true]) {
    TestBed.inject(Router).navigated = hasPage;
    handler.handleError(new Error('Loading chunk 1 failed'));
    await vi.advanceTimersByTimeAsync(500);
    expect(alert).toHaveBeenCalledTimes(hasPage ? 1 : 0);
  }
});
