/*
 * Opens the page on which the phone's store lists the user's subscriptions. The system reported by
 * the host app picks the address, and a caller must be ready for an exception on any other system.
 */
import { Injectable, inject } from '@angular/core';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { WebViewService } from '../../host/bridge/web-view.service';

const APPLE_SUBSCRIPTION_DEEP_LINK = 'https://apps.apple.com/account/subscriptions';
const ANDROID_SUBSCRIPTION_DEEP_LINK = 'https://play.google.com/store/account/subscriptions';

/** Only the store that sold a subscription can end it. */
@Injectable()
export class NativeDeviceSubscriptionSettingService {
  private readonly hostApp = inject(AppVersionOsAndBundleService);
  private readonly webView = inject(WebViewService);

  /** Throws on a system without a store. */
  open(): void {
    const { os } = this.hostApp;
    if (os === 'IOS') return this.webView.openUrl(APPLE_SUBSCRIPTION_DEEP_LINK);
    if (os === 'ANDROID') return this.webView.openUrl(ANDROID_SUBSCRIPTION_DEEP_LINK);
    const problem = `Cannot open native subscription settings on os-type: ${os}`;
    // The logger hands back a function, and the second pair of brackets runs it.
    AppLogger.warn('NativeDeviceSubscriptionSettingService', problem)();
    // The unsubscribe panel catches this and opens a dialog instead.
    throw new Error(problem);
  }
}
