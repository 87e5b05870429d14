/*
 * Drives the update service through subjects for the worker and the hidden status, with fake time
 * and spied reloads. `start` builds the service anew for each test, and the tests then send a
 * ready version, hide the application and count what was fetched, tracked and reloaded.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { OFFLINE_WORKER } from './offline-worker';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { AppUpdateService } from './app-update.service';

/**
 * These live as long as the module, so `start` has to reset what one test leaves for the next: the
 * hidden flag and the recorded calls.
 */
const updates = new Subject<{ type: string }>();
const hidden = new BehaviorSubject(false);
const checkForUpdate = vi.fn(async () => false);
const trackEvent = vi.fn();

function start(isEnabled: boolean): void {
  vi.useFakeTimers();
  hidden.next(false);
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: IS_WEBVIEW, useValue: true },
      { provide: OFFLINE_WORKER, useValue: { isEnabled, versionUpdates: updates, checkForUpdate } },
      { provide: AppHiddenStatusService, useValue: { isAppHidden$: hidden } },
      { provide: AnalyticsService, useValue: { trackEvent } },
    ],
  });
  const host = TestBed.inject(AppVersionOsAndBundleService);
  host.setOs('ANDROID');
  host.setVersion('8.60.0');
  TestBed.inject(AppUpdateService).startCheckingForUpdates();
}

it('does nothing without the offline worker', async () => {
  start(false);
  // 200 seconds is past the first check at 180, so a running timer would have shown itself.
  await vi.advanceTimersByTimeAsync(200_000);
  expect(checkForUpdate).not.toHaveBeenCalled();
});

// Both answers claim a redirect, so the path alone decides between the two reloads.
it.each([
  ['reloads the page', 'https://app.kivo.example/en/', 'APP_UPDATE'],
  ['goes to an older version', 'https://app.kivo.example/archive/v12/en/', 'APP_UPDATE_ARCHIVE_REDIRECT'],
])('takes up a new version once nobody looks: %s', async (_what, url, reason) => {
  const fetchPage = vi.fn(async (_address: URL) => ({ redirected: true, url }));
  vi.stubGlobal('fetch', fetchPage);
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  const goElsewhere = vi.spyOn(ReloadService, 'hrefReload').mockReturnValue();
  start(true);
  updates.next({ type: 'VERSION_READY' });
  // A ready version on a visible page must not even be fetched, however many poll intervals pass.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(fetchPage).not.toHaveBeenCalled();

  hidden.next(true);
  // Hiding triggers the fetch at once, and the first poll tick 10 seconds later reloads.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(fetchPage.mock.calls[0][0].search).toBe('?os=android&version=8.60.0');
  expect(trackEvent.mock.calls.map(([, , { event_label }]) => event_label)).toEqual([
    'updateAvailable',
    'updateActivated',
  ]);
  // The calls of both spies are pooled, so a reload of the wrong kind fails the test as well.
  expect([...reload.mock.calls, ...goElsewhere.mock.calls].map(([origin]) => origin)).toEqual([reason]);
  hidden.next(false);
  // The clock reaches 20 + 10 + 160 = 190 seconds: one check at 180, and no further reload, as
  // each of these poll ticks finds the page visible.
  await vi.advanceTimersByTimeAsync(160_000);
  expect([reload.mock.calls.length + goElsewhere.mock.calls.length, checkForUpdate.mock.calls.length]).toEqual([1, 1]);
});
