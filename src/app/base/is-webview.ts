import { InjectionToken, inject } from '@angular/core';
import { KibanaReportingService } from './diagnostics/kibana-reporting.service';

interface PostsMessages {
  postMessage(text: string): unknown;
}

declare global {
  interface Window {
    webToMobile?: PostsMessages;
    webkit?: { messageHandlers?: Record<string, PostsMessages | undefined> };
  }
}

/** Without one the page runs in a plain browser, also at an address that is meant for the phone app. */
export const hasHost = (): boolean =>
  [window.webToMobile, window.webkit?.messageHandlers?.['webToMobile']].some(
    (handler) => typeof handler?.postMessage === 'function',
  );

/** For what is decided before the application starts. */
export const isInsidePhoneApp = (): boolean => hasHost() || location.pathname.includes('/web-view/');

/** True while the phone app shows the page. */
export const IS_WEBVIEW = new InjectionToken<boolean>('IS_WEBVIEW', {
  providedIn: 'root',
  factory: () => {
    const reporting = inject(KibanaReportingService);
    if (hasHost()) return true;
    if (!isInsidePhoneApp()) return false;
    reporting.reportAsWarning('IS_WEBVIEW: WebView path detected but no postMessage handler found.');
    return true;
  },
});
