import { InjectionToken, inject } from '@angular/core';
import { NEVER, Subject, of } from 'rxjs';
import { StackRouter } from '../navigation/stack-router.service';
import { AppVersionOsAndBundleService } from './app-version-os-and-bundle.service';
import type { PhoneWebViewService } from './phone-web-view.service';
import { webViewSessionInfo } from './web-view-session';

/** A browser has no phone app around it: nothing is told to anybody, and links open beside the page. */
function browserWindow(): WebViewService {
  window.isWebView ??= false;
  const stackRouter = inject(StackRouter);
  const hostData = inject(AppVersionOsAndBundleService);
  const panelClosings = new Subject<void>();
  const no = () => false;
  const nothing = () => undefined;
  const refuse = async () => ({ success: false, failureReason: 'There is no phone app' });
  const browser: Partial<WebViewService> = {
    isWebView: false,
    isWebView$: of(false),
    isHomeWebView: false,
    closePanel$: panelClosings.asObservable(),
    isOperatingSystem: (os) => [os].flat().includes(hostData.os),
    sendMessageToMobile: refuse as WebViewService['sendMessageToMobile'],
    sendAsyncMessageToMobile: refuse as WebViewService['sendAsyncMessageToMobile'],
    listenToMobileMessage: () => NEVER,
    renewAccessToken: async () => false,
    goBack: () => stackRouter.historyBack('web-view.service#goBack'),
    closePanel: () => panelClosings.next(),
    closeWindow: async () => window.close(),
    closeAndNavigate: nothing,
    openUrl: (url) => void window.open(url, '_blank', 'noopener'),
    triggerHapticFeedback: async () => undefined,
    triggerUiReady: nothing,
    requestFailed: nothing,
    checkHomeWebViewCase: no,
    checkSettingsWebViewCase: no,
    isOnEntryUrl: no,
    deactivate: nothing,
    storeSessionData: (url, reloaded) => webViewSessionInfo.set({ ...webViewSessionInfo.get(), url, reloaded }),
    getSessionData: () => webViewSessionInfo.get() ?? null,
    wasWebView: () => !!webViewSessionInfo.get(),
  };
  // The missing methods belong to the life of a web view, which only starts in the phone app.
  return browser as WebViewService;
}

/** The phone app around us: whether there is one, and what we ask of it. */
export type WebViewService = Pick<PhoneWebViewService, keyof PhoneWebViewService>;
export const WebViewService = new InjectionToken<WebViewService>('WebViewService', { factory: browserWindow });
