import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { asyncScheduler, filter, observeOn } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { removeCookie } from '../../base/cookies';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { environment } from '../../base/environment';
import { loadScript } from '../../base/load-script';
import { isDevelopment } from '../../base/start-mode';
import { digestText } from '../../base/values';
import { WebViewService } from '../bridge/web-view.service';

declare global {
  interface Window {
    /** Defined by the page at load; commands wait in its queue until the tag's script has come. */
    gtag?: (command: string, ...values: unknown[]) => void;
  }
}

export interface EventParameters {
  event_label?: string;
  event_value?: string;
  [name: string]: unknown;
}

const featuresToSend = ['ZV_PAYWALL_A', 'ZV_PAYWALL_B'];
const TAG_DELAY = 3000;

/** The links of e-mails carry tokens in the page's address. */
const maskedLocation = (): string => maskSecrets(location.href);

/** How the application is used: told to the host where it can take it, else to the web tag. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly webView = inject(WebViewService);
  private nativeAppLoggingEnabled = false;
  private enabledFeatures: readonly string[] = [];
  private readonly userProperties: Record<string, string> = {};
  private tagTimer?: ReturnType<typeof setInterval>;

  constructor() {
    inject(AppHiddenStatusService)
      .isAppHidden$.pipe(
        filter((hidden) => !hidden),
        // Who gets the events is decided right after this service was created.
        observeOn(asyncScheduler),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.trackEvent('shown', 'app', { event_label: 'inForeground' }));
  }

  initializeNativeGoogleAnalyticsLogging(): void {
    this.nativeAppLoggingEnabled = true;
  }

  initializeGoogleAnalyticsForWeb(): void {
    this.nativeAppLoggingEnabled = false;
  }

  /**
   * For users who have agreed. What is told before waits in the page. The tag's script comes late, out of the way of the
   * start, and not while the address holds a secret: the tag also tells it in events of its own.
   */
  loadWebTag(): void {
    if (this.nativeAppLoggingEnabled) return;
    this.tagTimer ??= setInterval(() => {
      if (maskedLocation() !== location.href) return;
      clearInterval(this.tagTimer);
      loadScript(environment.googleAnalytics.uri);
    }, TAG_DELAY);
  }

  setNativeAppVersion(version: string): void {
    this.setUserProperty('native_app_version', version);
  }

  setWebAppVersion(version: string): void {
    this.setUserProperty('web_app_version', version);
  }

  setDeviceOsName(name: string): void {
    this.setUserProperty('device_os', name);
  }

  setEnabledFeatures(features: readonly string[]): void {
    this.enabledFeatures = features;
  }

  trackEvent(name: string, category?: string, parameters: EventParameters = {}): void {
    if (!window.gtag && !this.nativeAppLoggingEnabled) return;
    const all: EventParameters = {
      ...parameters,
      ...(category && { event_category: category }),
      enabled_features: this.enabledFeatures.filter((feature) => featuresToSend.includes(feature)).join(),
    };
    AppLogger.log('AnalyticsService', `Tracking event "${name}" with params`, all)();
    if (this.nativeAppLoggingEnabled)
      return void this.webView.sendMessageToMobile('logAnalyticsEvent', { name, parameters: JSON.stringify(all) });
    // The tag adds it to this event, and to those that it sends by itself until the next page opens.
    window.gtag?.('set', { page_location: maskedLocation() });
    window.gtag?.('event', name, all);
  }

  trackClickEvent(category: string, parameters?: EventParameters): void {
    this.trackEvent('clicked', category, parameters);
  }

  /** The address itself never leaves the page. A user without a home has the home id 0. */
  async setUserId(homeId: number, email: string): Promise<void> {
    if (!this.usesTag() || isDevelopment()) return;
    const digest = await digestText(email, 'SHA-1', 'hex').catch(() => {
      throw new Error('KIVO_WARNING: Generating hash for setUserId failed.');
    });
    window.gtag?.('set', { user_id: `${homeId}_${digest}` });
  }

  setCustomMap(): void {
    if (this.usesTag()) window.gtag?.('set', { custom_map: { dimension1: 'screen', dimension2: 'enabled_features' } });
  }

  /** For the rest of the page's life. Events still reach the host, which learns the consent by itself. */
  disableWebTag(): void {
    clearInterval(this.tagTimer);
    const { id } = environment.googleAnalytics;
    (window as unknown as Record<string, unknown>)[`ga-disable-${id}`] = true;
    for (const name of ['_ga', '_gat', '_gid', `_gat_gtag_${id.replace('-', '_')}`, id.replace('G-', '_ga_')])
      removeCookie(name);
  }

  private usesTag(): boolean {
    return !this.nativeAppLoggingEnabled && !!window.gtag;
  }

  private setUserProperty(name: string, value: string): void {
    if (!window.gtag) return;
    this.userProperties[name] = value;
    window.gtag('set', 'user_properties', { ...this.userProperties });
  }
}
