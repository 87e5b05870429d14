/*
 * Watches the offline worker for a finished new version and reloads the page into it while the
 * application is hidden. The first time that a version is ready, the application is hidden and
 * reloading detection is supported, the page is fetched once, and its answer decides where later
 * reloads lead. From then on a poll tries to reload at each tick that finds the application
 * hidden. A separate timer asks the worker to look for new versions, which is what feeds the first
 * part.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { combineLatest, exhaustMap, filter, interval, switchMap, take, tap, timer, withLatestFrom } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { IS_WEBVIEW } from '../../base/is-webview';
import { OFFLINE_WORKER } from './offline-worker';
import { ApplicationCleanupService } from '../../core/sign-in/application-cleanup.service';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { lastUpdateReload } from '../../host/bridge/web-view-session';
import { StackRouter } from '../../host/navigation/stack-router.service';

const RELOAD_POLL_MS = 10_000;

/** Takes up a new version of the application while nobody looks. Without the offline worker there is nothing to watch. */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly CLASS_NAME = 'AppUpdateService';
  private readonly UPDATE_CHECK_INITIAL_TIMER_IN_SECONDS = 180;
  private readonly UPDATE_CHECK_INTERVAL_IN_SECONDS = 3600;
  private readonly worker = inject(OFFLINE_WORKER);
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly hiddenStatus = inject(AppHiddenStatusService);
  private readonly analytics = inject(AnalyticsService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly host = inject(AppVersionOsAndBundleService);
  private readonly stackRouter = inject(StackRouter);
  private readonly cleanup = inject(ApplicationCleanupService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly destroyRef = inject(DestroyRef);

  startCheckingForUpdates(): void {
    if (!this.worker.isEnabled) return;
    const ready$ = this.worker.versionUpdates.pipe(
      filter(({ type }) => type === 'VERSION_READY'),
      takeUntilDestroyed(this.destroyRef),
    );
    ready$.subscribe(() => this.track('updateAvailable'));

    const { isAppHidden$ } = this.hiddenStatus;
    // Readiness and hiding may come in either order, as the latest of both is combined. `take(1)`
    // keeps later versions and later hiding from fetching again or starting a second poll.
    combineLatest([ready$, isAppHidden$])
      .pipe(
        filter(([, isHidden]) => isHidden && this.compatibility.supportsReloadingDetection()),
        take(1),
        switchMap(() => this.fetchPage()),
        tap(() => this.track('updateActivated')),
        switchMap((page) =>
          interval(RELOAD_POLL_MS).pipe(
            withLatestFrom(isAppHidden$),
            filter(([, isHidden]) => isHidden),
            exhaustMap(() => this.reload(page)),
          ),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();

    // The first check comes after 3 minutes, the next ones an hour apart. A rejected check becomes
    // false, because an error would end the timer and with it all later checks.
    timer(this.UPDATE_CHECK_INITIAL_TIMER_IN_SECONDS * 1000, this.UPDATE_CHECK_INTERVAL_IN_SECONDS * 1000)
      .pipe(
        exhaustMap(() => this.worker.checkForUpdate().catch(() => false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  private track(label: string): void {
    this.analytics.trackEvent('loaded', 'app', { event_label: label });
  }

  /** The server may send older phone apps to a version that suits them. */
  private async fetchPage(): Promise<Response | undefined> {
    // Without a page, `reload` takes its plain branch; a failed fetch ends the same way, so it
    // doesn't hold back the update.
    if (!this.isWebView) return undefined;
    const url = new URL(location.href);
    const { os, appVersionString: version, appBundle: bundle } = this.host;
    // Empty values are left out. ANDROID with version 8.60.0 and no bundle gives
    // `?os=android&version=8.60.0`.
    for (const [name, value] of Object.entries({ os: os.toLowerCase(), version, bundle }))
      if (value) url.searchParams.set(name, value);
    try {
      return await fetch(url);
    } catch (error) {
      this.reporting.reportAsWarning(
        `${this.CLASS_NAME}: Error fetching update URL ${maskSecrets(url.href)}: ${String(error)}`,
      );
      return undefined;
    }
  }

  private async reload(page?: Response): Promise<void> {
    // Stored before either branch, since leaving the page ends this code.
    lastUpdateReload.set(new Date().toISOString());
    // A redirect alone isn't enough: only a final address with `/archive/` in it leads away from
    // the current page.
    if (page?.redirected && page.url.includes('/archive/')) {
      AppLogger.log(this.CLASS_NAME, 'Redirecting to Archive version')();
      // Awaited, so that the removal has finished before the page moves to the archive address.
      await this.cleanup.removeServiceWorker();
      this.stackRouter.reloadAndRedirectToArchive('APP_UPDATE_ARCHIVE_REDIRECT', page.url);
    } else {
      AppLogger.log(this.CLASS_NAME, 'App Update detected, reloading')();
      this.stackRouter.reloadAndRestore('APP_UPDATE');
    }
  }
}
