import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { Router } from '@angular/router';
import { OFFLINE_WORKER } from '../../background/offline-worker/offline-worker';
import { jsonText } from '../../base/diagnostics/json-text';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { releaseOnServer } from '../../base/release';
import { asNumber, storedItem } from '../../base/stored-item';
import { isOlder } from '../../base/time/is-older';
import { isHandledFailure } from '../../core/http/handled-failure';
import { WebViewService } from '../../host/bridge/web-view.service';
import { StackRouter } from '../../host/navigation/stack-router.service';

const RELOAD_DELAY_MS = 1000;
const DUPLICATE_MS = 100;

/** After a new release, files of the old one are gone: one reload brings the new ones, a second would change nothing. */
const lastReload = storedItem('session', 'missingFileReload', asNumber);
const ONCE_WITHIN_MS = 60_000;

function errorText(error: unknown): string {
  if (error instanceof HttpErrorResponse) return `${error.message} (body: ${String(error.error)})`;
  if (error instanceof Error) return String(error);
  return typeof error === 'string' ? error : jsonText(error, 2);
}

/** Receives every error that nothing else has caught. */
@Injectable()
export class GlobalErrorHandler implements ErrorHandler {
  /** The address that was asked for last, while it is one that did not open. */
  static failedPage?: string;
  private static previousError = { errorMsg: '', timestamp: 0 };
  private readonly injector = inject(Injector);
  /** Whatever else is missing meanwhile has the same cause, and comes with the same reload. */
  private isRecovering = false;

  handleError(error: unknown): void {
    if (isHandledFailure(error)) return;
    const message = (error as Error | null | undefined)?.message;
    if (typeof message === 'string' && /Loading chunk \d+ failed/.test(message)) {
      void this.reloadForMissingFile();
      return;
    }
    const text = errorText(error);
    const { errorMsg, timestamp } = GlobalErrorHandler.previousError;
    GlobalErrorHandler.previousError = { errorMsg: text, timestamp: Date.now() };
    if (errorMsg !== text || isOlder(timestamp, DUPLICATE_MS))
      this.injector.get(KibanaReportingService).delegateReport({
        message: text,
        level: text.includes('KIVO_WARNING') ? 'WARNING' : 'ERROR',
        stack: error instanceof Error ? error.stack : undefined,
      });
    if (error && typeof error === 'object') Reflect.set(error, 'fromWithinApp', true);
    throw error;
  }

  private async reloadForMissingFile(): Promise<void> {
    const reporting = this.injector.get(KibanaReportingService);
    reporting.reportAsWarning('Loading chunk X failed');
    if (this.isRecovering) return;
    this.isRecovering = true;
    // Without a connection a reload would leave nothing but the browser's error page.
    if (!isOlder(lastReload.get(), ONCE_WITHIN_MS) || !(await releaseOnServer())) {
      // Before the first page, the note on the failed start tells the user.
      if (this.injector.get(Router).navigated)
        window.alert(
          $localize`This page could not be loaded. Check your Internet connection and try again in a moment.`,
        );
      // Failures of the same moment are still waiting behind the alert.
      setTimeout(() => (this.isRecovering = false));
      return;
    }
    lastReload.set(Date.now());
    // The new files open the page that was asked for. The phone app's stacks come back as they were.
    const { failedPage } = GlobalErrorHandler;
    if (failedPage && this.injector.get(Router).navigated && !this.injector.get(StackRouter).active())
      this.injector.get(Location).go(failedPage);
    try {
      const updateFound = await this.injector.get(OFFLINE_WORKER).checkForUpdate();
      this.returnOrReload(reporting, updateFound);
    } catch (failure) {
      reporting.reportAsWarning(`SW update failed after 'Loading chunk X failed'. Reason: ${String(failure)}`);
      ReloadService.reload('LOADING_CHUNK_FAILED_UPDATE_ERROR', RELOAD_DELAY_MS);
    }
  }

  private returnOrReload(reporting: KibanaReportingService, updateFound: boolean): void {
    const webView = this.injector.get(WebViewService);
    const session = webView.getSessionData();
    if (!session?.url || session.reloaded || location.pathname.includes('/web-view/')) {
      reporting.reportAsWarning("No WebView debug data after 'Loading chunk X failed'.");
      ReloadService.reload('LOADING_CHUNK_FAILED_NO_WEBVIEW', RELOAD_DELAY_MS);
      return;
    }
    reporting.reportAsWarning(
      `WebView dropped of the web-view url due to 'Loading chunk X failed'. WebView-URL(${session.timeStamp}): ${session.url}. Update found: ${updateFound}`,
    );
    webView.storeSessionData(session.url, true);
    ReloadService.hrefReload('LOADING_CHUNK_FAILED_DROPPED_OF_URL', session.url, RELOAD_DELAY_MS);
  }
}
