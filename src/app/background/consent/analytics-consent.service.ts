import { Injectable, inject } from '@angular/core';
import { Observable, catchError, filter, map, of, skip, take, timeout } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { IS_WEBVIEW, hasHost } from '../../base/is-webview';
import { freshLogin } from '../../core/sign-in/oauth.service';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { QueryParamService } from '../../host/navigation/query-param.service';
import { TrackingService } from './tracking.service';

const METADATA_WAIT_MS = 1000;

/** The host knows the consent, or the start address tells it, or this browser remembers it for the account. */
@Injectable({ providedIn: 'root' })
export class AnalyticsConsentService {
  private readonly CLASS_NAME = 'AnalyticsConsentService';
  private readonly ANALYTICS_GRANTED_DEFAULT_VALUE = false;
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly webView = inject(WebViewService);
  private readonly metaData = inject(MetaDataService);
  private readonly query = inject(QueryParamService);
  private readonly stored = inject(PersistedStorageService);
  private readonly analytics = inject(AnalyticsService);
  private readonly tracking = inject(TrackingService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly usesMetaData = this.isWebView && inject(CompatibilityService).supportsAnalyticsConsentViaMetaData();

  constructor() {
    this.metaData.isAnalyticsConsentGranted$
      .pipe(
        skip(1),
        filter((granted) => granted === false),
      )
      .subscribe(() => this.tracking.disableTracking());
  }

  /** Null while the user has not decided. */
  isAnalyticsConsentGrantedViaMetaData(): Observable<boolean | null> {
    // Whoever tries the demo in a browser has no phone app that could tell.
    if (window.isDemoMode && !hasHost()) return of(false);
    return this.metaData.isAnalyticsConsentGranted$.pipe(
      take(1),
      timeout(METADATA_WAIT_MS),
      catchError(() => {
        this.reporting.reportAsWarning('Waiting for analytics consent via MetaData timed out (1s).');
        this.metaData.update({ analyticsConsentGranted: false });
        return of(false);
      }),
    );
  }

  isAnalyticsConsentDecided(): Observable<boolean> {
    return this.usesMetaData
      ? this.isAnalyticsConsentGrantedViaMetaData().pipe(map((granted) => granted !== null))
      : this.stored.isAnalyticsConsentGranted().pipe(
          take(1),
          map((granted) => granted !== undefined),
        );
  }

  isAnalyticsConsentGranted(): Observable<boolean> {
    if (this.usesMetaData)
      return this.isAnalyticsConsentGrantedViaMetaData().pipe(
        map((granted) => {
          AppLogger.log(this.CLASS_NAME, `Analytics consent granted: ${granted}`)();
          return granted ?? this.ANALYTICS_GRANTED_DEFAULT_VALUE;
        }),
      );
    if (this.isWebView) return of(this.query.isAnalyticsConsentGranted() ?? this.ANALYTICS_GRANTED_DEFAULT_VALUE);
    return this.stored.isAnalyticsConsentGranted().pipe(
      take(1),
      map((granted) => granted ?? this.ANALYTICS_GRANTED_DEFAULT_VALUE),
    );
  }

  async setAnalyticsConsent(granted: boolean, isOnHomeSetup: boolean): Promise<void> {
    const origin = isOnHomeSetup ? 'initialSetup' : 'home';
    this.reporting.reportAsInfo(`Analytics Consent result: ${JSON.stringify({ granted, origin })}`);
    if (this.isWebView) {
      void this.webView.sendMessageToMobile('consentChanged', { analyticsGranted: granted, origin });
      this.query.updatePersistedQueryParam('analyticsConsentGranted', String(granted));
      this.metaData.update({ analyticsConsentGranted: granted });
    } else {
      this.analytics.trackClickEvent('analyticsConsents', { event_value: String(granted), event_label: 'granted' });
    }
    // A refusal holds even when it cannot be stored.
    if (!granted) this.tracking.disableTracking();
    if (this.isWebView) return;
    await this.stored.setAnalyticsConsent(granted);
    freshLogin.remove();
  }
}
