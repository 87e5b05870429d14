/*
 * Decides from the system and version of the phone app, and from whether we run in its web view,
 * which features may be used. A table of minimum versions is turned into methods on a base class
 * when the module loads, and the service inherits them. Those methods end in one shared
 * comparison, which reads the host data at the time of the call, so an answer can change once the
 * host has told its version. A few questions that do not fit the table have methods of their own.
 */
import { Injectable, inject } from '@angular/core';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AppVersionOsAndBundleService } from './app-version-os-and-bundle.service';
import type { HostOs } from './host-messages';
import { SemanticVersion, parseVersionString, reachesVersion } from './semantic-version';

/** What a gate answers in a browser. 'rule': whatever the versions give there. */
type Outside = 'fails' | 'passes' | 'rule';
/**
 * A null in a row leaves that system without a minimum; it does not shut the system out.
 */
type Minimum = string | null;

/** Lowest app version on Android and on iOS (null: any), and the answer outside the phone app. */
const GATES = {
  supportsNewTroubleShooting: ['6.49.0', '6.42.0', 'passes'],
  supportsReloadingDetection: ['6.55.0', '6.44.0', 'passes'],
  supportsSorvoUpsellingAppRedirect: ['6.65.0', '6.56.0', 'fails'],
  supportsSorvoDeeplink: ['8.14.0', '8.4.1', 'fails'],
  supportsRoomIdParameterOnClimateReport: [null, '6.52.0', 'rule'],
  supportsFrimWebviewInstallation: ['6.63.0', '6.51.0', 'fails'],
  supportsFrimWebviewPhoto: ['7.42.0', null, 'fails'],
  supportsFrimUj71WiFiSetup: ['8.46.0', '8.25.0', 'fails'],
  supportsOpenValtryReadings: ['6.63.0', '6.56.0', 'rule'],
  supportsValtryAsWebView: ['7.15.0', '7.12.0', 'fails'],
  supportsHapticFeedback: ['6.64.0', null, 'rule'],
  supportsOnAllWidgetsOpenableTracking: ['7.2.0', '7.2.0', 'rule'],
  supportsVlySavingsAdvice: ['7.4.0', '7.4.0', 'passes'],
  supportsOpenDeviceSettingsHandlerVLYReminder: ['7.30.0', null, 'rule'],
  supportsPanelWithoutHeightFix: ['7.31.0', null, 'rule'],
  supportsCloseAndNavigateToHome: ['7.37.0', '7.30.0', 'rule'],
  supportsAnalyticsConsentAfterAccountCreation: ['7.40.0', '7.32.0', 'rule'],
  supportsNavigationToEquiraHeatPumpSettings: ['7.42.0', '7.34.0', 'fails'],
  supportsAnalyticsConsentViaMetaData: ['7.43.0', '7.35.0', 'fails'],
  supportsNativeStorage: ['7.44.0', '7.37.0', 'passes'],
  supportOnlyHomeWebView: ['7.19.0', '7.20.0', 'rule'],
  supportsGdprOnHomeScreen: ['7.45.0', '7.37.0', 'rule'],
  supportsZvReverseTrialUpsellingScreen: ['7.59.1', null, 'passes'],
  supportsSorvoMigratedPaywall: ['8.46.0', '8.26.0', 'rule'],
  supportsStandaloneThreadConfiguration: ['7.70.0', '7.55.0', 'fails'],
  supportsNativeHomeRefresh: ['7.73.0', '7.56.0', 'fails'],
  supportsPartialNativeUiComponentState: [null, '8.1.0', 'fails'],
  supportsBackButtonHandling: ['7.78.0', null, 'fails'],
  supportsMatterDeviceLinking: ['7.78.0', '7.58.0', 'fails'],
  supportsGeofencingInHomeSettings: ['7.73.0', '7.56.0', 'passes'],
  supportsLaterGeofencingSetupInHomescreen: ['8.14.0', '8.0.0', 'fails'],
  supportsOnWebAppUpdating: ['8.10.0', '8.6.0', 'fails'],
  supportsGeofencingSettings: ['8.20.0', '8.15.0', 'fails'],
  supportsOrientationChange: ['8.45.0', '8.24.0', 'fails'],
  supportsCustomThreadNetworkFlow: ['8.61.0', '8.31.0', 'fails'],
  supportsCommissioningBluetoothCheck: ['8.55.0', '8.30.0', 'fails'],
  supportsOneWebView: ['8.54.0', '8.29.0', 'fails'],
  supportsWebappTabbar: ['8.58.0', '8.30.0', 'passes'],
  supportsNativeGoogleAnalyticsLogging: ['9.2.0', '9.2.0', 'fails'],
  supportsWebAppBundling: ['9.2.0', '9.2.0', 'fails'],
} as const satisfies Record<string, readonly [Minimum, Minimum, Outside]>;

/**
 * The names come from the table, so a new row there brings its typed method along.
 */
type GateName = keyof typeof GATES;

/**
 * Android versions from which HostMessenger may send these by message id. A name that is not
 * listed counts as supported in every version.
 */
const ASYNC_MESSAGES: Record<string, string> = {
  signIn: '7.50.0',
  retrieveItem: '7.50.0',
  onWebAppReady: '7.58.0',
  connectToWifiDevice: '10.0.0',
  loadWifiNetworksFromWifiDevice: '10.0.0',
};

/**
 * The Android minimum comes first, then the one for iOS.
 */
const TRIAL_BANNER_PARTNERS: Record<string, readonly [string, string]> = {
  ZOLM: ['7.50.0', '7.42.0'],
  ZV_12M_SELVORA: ['7.77.0', '8.0.0'],
};

/**
 * A null text gives a null version, which isMobileAppCompatible reads as no minimum.
 */
const version = (text: Minimum): SemanticVersion | null => parseVersionString(text);

/** One method for each row of the table, each answering whether the host around us can do it. */
const Gates = class {} as new () => Readonly<Record<GateName, () => boolean>>;
// Defined on the prototype before any instance exists. A method of the same name in the class
// below would hide the one from the table.
for (const name of Object.keys(GATES) as GateName[])
  Object.defineProperty(Gates.prototype, name, {
    configurable: true,
    writable: true,
    // It has to be a function with its own `this`, because the prototype is shared and the answer
    // depends on the instance.
    value(this: CompatibilityService) {
      const [android, ios, outside] = GATES[name];
      // Outside the web view 'passes' and 'fails' settle the answer without a look at system or
      // version.
      if (!this.isWebView && outside !== 'rule') return outside === 'passes';
      // For supportsFrimWebviewPhoto, Android needs 7.42.0, while iOS has null and passes in any
      // web view.
      return this.isMobileAppCompatible(version(android), version(ios));
    },
  });

/** What the installed phone app can do. It may be older than the application that it loads. */
@Injectable({ providedIn: 'root' })
export class CompatibilityService extends Gates {
  private readonly hostData = inject(AppVersionOsAndBundleService);
  readonly isWebView = inject(IS_WEBVIEW);

  /**
   * Read anew on each access, since the host data can be set after this service was created.
   */
  get os(): HostOs {
    return this.hostData.os;
  }

  /** A system without a minimum, and a host that does not say what it is, can do everything. */
  isMobileAppCompatible(android: SemanticVersion | null, ios: SemanticVersion | null): boolean {
    if (this.os === 'ANDROID' && android) return this.isAppVersionCompatible(android);
    if (this.os === 'IOS' && ios) return this.isAppVersionCompatible(ios);
    // Reached for a null minimum or a system that is neither Android nor iOS. In a browser the
    // same case answers no.
    return this.isWebView;
  }

  isAppVersionCompatible(minimum: SemanticVersion): boolean {
    return reachesVersion(this.hostData.appSemanticVersion, minimum);
  }

  isOsVersionCompatible(minimum: SemanticVersion): boolean {
    // Only the three numbers take part in the comparison.
    const { major, minor, patch } = this.hostData.osSemanticVersion;
    // A sum of 0 means that no system version is known, and that passes. iOS 16.3 is known, so
    // against 16.4.0 it fails.
    return major + minor + patch === 0 || reachesVersion({ major, minor, patch }, minimum);
  }

  /**
   * HostMessenger chooses with this between a call by message id and the older form with a reply
   * message.
   */
  supportsAsyncAndroidMessages(name: string): boolean {
    if (this.os !== 'ANDROID') return false;
    const minimum = version(ASYNC_MESSAGES[name]);
    return !minimum || this.isAppVersionCompatible(minimum);
  }

  supportsAsyncMessageDebug(): boolean {
    // Asked after a call by id has timed out, to decide whether the host is told about it.
    return this.os === 'ANDROID' && this.isAppVersionCompatible({ major: 7, minor: 73, patch: 0 });
  }

  supportsMatter(): boolean {
    if (!this.isWebView) return false;
    // Only iOS has a minimum here, and it is one of the system, not of the app.
    return this.os !== 'IOS' || this.isOsVersionCompatible({ major: 16, minor: 4, patch: 0 });
  }

  // Nothing uses what follows. It completes what is offered here.

  supports12MonthsFreeTrialBanner(partner: string): boolean {
    // A browser and this one partner get a yes before any version is looked at.
    if (!this.isWebView || partner === 'ZV_12M_WEBSHOP') return true;
    const minimum = TRIAL_BANNER_PARTNERS[partner];
    // A partner without a row gets no. ZOLM on Android passes from 7.50.0.
    return !!minimum && this.isMobileAppCompatible(version(minimum[0]), version(minimum[1]));
  }
}
