/*
 * Posts the problem reports of the app to the logging endpoint. A report from `reports$` becomes a
 * record of the page's state, gets the user's keys and is sent; then the reporting service hears
 * that it is finished, so that code waiting for it, such as a reload, can go on.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { catchError, finalize, firstValueFrom, of, timeout } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService, ProblemReport } from '../../base/diagnostics/kibana-reporting.service';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { NavigationLog } from '../../base/diagnostics/navigation-log';
import { environment } from '../../base/environment';
import { IS_WEBVIEW } from '../../base/is-webview';
import { quietly } from '../../base/quietly';
import { AccountService } from '../../core/account/account.service';
import { Resident } from '../../core/account/resident';
import { LOGGING_ENDPOINT } from '../../core/http/logging-endpoint';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';

/** The JSON body of a report. Keys without a value are left out. */
export interface LogEventRecord {
  app: 'webapp2018';
  version: string;
  versionTime?: string;
  env: string;
  level: string;
  msg: string;
  /**
   * Starts with 'UNSUPPORTED: ' when `showUnsupportedBrowserMessage` holds any non-empty text in
   * local storage, even 'false'.
   */
  ua: string;
  url: string;
  isLineLumo?: boolean;
  queryParams?: string;
  ex?: { stacktrace: string };
  webView: boolean;
  webViewOs?: string;
  webViewAppVersion?: string;
  recentLogs: string;
  navigationLogs: string;
  routerEventLogs: string;
  /**
   * Left out where the browser has no `document.hidden`.
   */
  isVisible?: boolean;
  'mdc.user'?: string;
  'mdc.home'?: number | null;
}

@Injectable({ providedIn: 'root' })
export class KibanaLogSenderService {
  private readonly http = inject(HttpClient);
  private readonly reporting = inject(KibanaReportingService);
  private readonly account = inject(AccountService);
  private readonly host = inject(AppVersionOsAndBundleService);
  private readonly isWebView = inject(IS_WEBVIEW);

  /**
   * Reports are sent from this call on. A second call would add a second subscription and post
   * them twice.
   */
  initialize(): void {
    this.reporting.reports$.subscribe((report) => void this.sendLogToKibana(report));
  }

  async sendLogToKibana(problem: ProblemReport): Promise<void> {
    // The record is built before the wait for the user, so address, logs and visibility are those
    // of the moment of the report, not of up to a second later.
    const record = { ...this.buildRecord(problem.report), ...this.userKeys(await this.findResident()) };
    // `finalize` runs after a failure as well as after an answer, so a lost report does not hold
    // up whoever waits for its end.
    const answer$ = this.http
      .post(LOGGING_ENDPOINT, record)
      .pipe(finalize(() => this.reporting.notifyReportFinished(problem.internalId)));
    // The report of a lost report would be lost, too. After a sign-out in the phone app nothing can be sent any more.
    quietly(() => answer$.subscribe({ error: () => undefined }));
  }

  private buildRecord({ message, level, stack }: ProblemReport['report']): LogEventRecord {
    // Masks first, then cuts at the question marks. '/a?x=1?y=2' gives the url '/a' and the parts
    // 'x=1' and 'y=2', which are joined again to 'x=1?y=2'; without a question mark `query` is
    // empty and the key is dropped.
    const [url, ...query] = maskSecrets(location.href).split('?');
    const unsupported = localStorage.getItem('showUnsupportedBrowserMessage') ? 'UNSUPPORTED: ' : '';
    return {
      app: 'webapp2018',
      version: environment.version,
      versionTime: environment.versionTimestamp && new Date(environment.versionTimestamp).toISOString(),
      env: environment.envName,
      level,
      msg: maskSecrets(message),
      ua: unsupported + navigator.userAgent,
      url,
      isLineLumo: window.isLineLumo,
      queryParams: query.length ? query.join('?') : undefined,
      ex: stack ? { stacktrace: maskSecrets(stack) } : undefined,
      webView: this.isWebView,
      ...(this.isWebView && {
        webViewOs: this.host.os,
        webViewAppVersion: this.host.appVersionString || undefined,
      }),
      recentLogs: AppLogger.getRecentLogs(),
      navigationLogs: NavigationLog.getRecentLogs(),
      routerEventLogs: NavigationLog.getRecentRouterEventsLogs(),
      isVisible: document.hidden === undefined ? undefined : !document.hidden,
    } as LogEventRecord;
  }

  /**
   * A failed lookup and one that takes longer than a second both fall back to the stored user, so
   * a report is not held back by a sign-in that never finishes.
   */
  private findResident(): Promise<Resident | undefined> {
    return firstValueFrom(
      this.account.getCurrentResident().pipe(
        timeout(1000),
        catchError(() => of(this.account.getStoredResident())),
      ),
    );
  }

  private userKeys(resident: Resident | undefined): Partial<LogEventRecord> {
    // JSON drops undefined but keeps null, so a user without a home remains distinguishable from a
    // report without a user.
    return resident ? { 'mdc.user': resident.email, 'mdc.home': resident.homeId ?? null } : {};
  }
}
