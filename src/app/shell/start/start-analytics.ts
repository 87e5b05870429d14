/*
 * Takes the host's build data from the query parameters, hands it to analytics, and then starts
 * one of two ways of logging. It has to run in an injection context.
 */
import { inject } from '@angular/core';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';

/** What the host says of itself decides which way usage events go. */
export function startAnalytics(): void {
  const host = inject(AppVersionOsAndBundleService);
  const analytics = inject(AnalyticsService);
  host.extractBuildDataFromQueryParams();
  // A missing version or system name is skipped, not passed on as an empty value.
  if (host.appVersionString) analytics.setNativeAppVersion(host.appVersionString);
  if (host.os) analytics.setDeviceOsName(host.os);
  // In a plain browser the condition ends at its first half, and CompatibilityService is not even
  // injected.
  if (inject(IS_WEBVIEW) && inject(CompatibilityService).supportsNativeGoogleAnalyticsLogging())
    analytics.initializeNativeGoogleAnalyticsLogging();
  else analytics.initializeGoogleAnalyticsForWeb();
}
