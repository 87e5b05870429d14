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

/** True while the phone app shows the page. */
export const IS_WEBVIEW = new InjectionToken<boolean>('IS_WEBVIEW', {
  providedIn: 'root',
  factory: () => {
    const reporting = inject(KibanaReportingService);
    const handlers = [window.webToMobile, window.webkit?.messageHandlers?.['webToMobile']];
    if (handlers.some((handler) => typeof handler?.postMessage === 'function')) return true;
    if (!location.pathname.includes('/web-view/')) return false;
    reporting.reportAsWarning('IS_WEBVIEW: WebView path detected but no postMessage handler found.');
    return true;
  },
});
