/*
 * Holds what is known about the surrounding phone app: system, versions, build and bundle. At the
 * start, extractBuildDataFromQueryParams takes them from the host's metadata or, without it, from
 * the query. Each setter checks its value, keeps a valid one in a signal and in local storage, and
 * falls back to the stored one while nothing is known. The getters read the signals, so a computed
 * or effect that uses them follows later corrections.
 */
import { Injectable, inject, signal } from '@angular/core';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { environment } from '../../base/environment';
import { IS_WEBVIEW } from '../../base/is-webview';
import { StoredItem, asText, storedItem } from '../../base/stored-item';
import type { HostOs } from './host-messages';
import { SemanticVersion, parseVersionString } from './semantic-version';

/**
 * UNKNOWN is left out on purpose of the check in setOs: it is neither accepted as input nor taken
 * from storage.
 */
export const AVAILABLE_OS: readonly HostOs[] = ['ANDROID', 'IOS', 'WEB'];

const nativeOs = storedItem('local', 'nativeOs', asText);
const nativeOsVersion = storedItem('local', 'nativeOsVersion', asText);
const nativeAppVersion = storedItem('local', 'nativeAppVersion', asText);
const nativeAppBuild = storedItem('local', 'nativeAppBuild', asText);
const nativeAppBundle = storedItem('local', 'nativeAppBundle', asText);

/** Where the two apps serve a copy of the application that they carry with them. */
const ANDROID_ORIGIN = 'https://webapp.kivo.internal/';
const IOS_ORIGIN = 'kivo-app://webapp/';

/**
 * Stands in for a missing or unreadable version, so callers can compare without a null check. It
 * ranks below every real release.
 */
const NO_VERSION: SemanticVersion = { major: 0, minor: 0, patch: 0 };
const NAMES: Partial<Record<HostOs, string>> = { ANDROID: 'Android', IOS: 'iOS' };

const osFromAddress = (): HostOs | undefined => {
  if (location.href.startsWith(ANDROID_ORIGIN)) return 'ANDROID';
  return location.href.startsWith(IOS_ORIGIN) ? 'IOS' : undefined;
};

/**
 * Which phone app runs around us. Read once at the start, corrected by metadata, and kept for later pages that start
 * without any source.
 */
@Injectable({ providedIn: 'root' })
export class AppVersionOsAndBundleService {
  private readonly reporting = inject(KibanaReportingService);
  private readonly isWebView = inject(IS_WEBVIEW);

  private readonly osState = signal<HostOs>('UNKNOWN');
  private readonly osVersion = signal<string | null>(null);
  private readonly appVersion = signal<string | null>(null);
  private readonly appBuild = signal<string | null>(null);
  private readonly bundle = signal<string | null>(null);
  private readonly debug = signal(false);

  get os(): HostOs {
    return this.osState();
  }
  get osName(): string {
    return NAMES[this.os] ?? 'UNKNOWN';
  }
  get osSemanticVersion(): SemanticVersion {
    return parseVersionString(this.osVersion()) ?? NO_VERSION;
  }
  get appVersionString(): string | null {
    return this.appVersion();
  }
  get appSemanticVersion(): SemanticVersion {
    return parseVersionString(this.appVersion()) ?? NO_VERSION;
  }
  get appBundle(): string | null {
    return this.bundle();
  }

  /**
   * Metadata excludes the query altogether: with metadata present, an os in the address is
   * ignored.
   */
  extractBuildDataFromQueryParams(): void {
    const metadata = environment.hostMetadata;
    if (metadata) {
      this.setOs(metadata.os);
      // In a browser the setters must not run even with empty values, since they would bring back
      // the version that a phone app stored earlier.
      if (metadata.os !== 'WEB') {
        this.setOsVersion(metadata.osVersion);
        this.setVersion(metadata.appVersion);
        this.setBuildNumber(metadata.appBuildNumber);
      }
    } else {
      const query = new URLSearchParams(location.search);
      // Trimmed because the values may come padded: "%207.44%20" decodes to " 7.44 " and is read
      // as "7.44".
      const read = (name: string): string | undefined => query.get(name)?.trim();
      this.setOs(read('os'));
      this.setVersion(read('version'));
      this.setBuildNumber(read('build'));
      this.setBundle(read('bundle'));
    }
    // WEB does not count as known here, so a web view that calls itself WEB is reported as well.
    const known = this.isVersionString(this.appVersionString) && (this.os === 'IOS' || this.os === 'ANDROID');
    if (this.isWebView && !known)
      this.reporting.reportAsWarning('AppVersionOsAndBundleService: Missing app version or os');
  }

  /**
   * Case does not matter: "android" becomes ANDROID. Unusable text leaves a known system as it is.
   * While the system is still UNKNOWN, the stored one is tried first, then the origin of the page.
   */
  setOs(text: string | null | undefined): void {
    const os = text?.toUpperCase() as HostOs;
    if (AVAILABLE_OS.includes(os)) {
      // Compared before the signal changes; afterwards the two would be equal and nothing would be
      // stored.
      if (os !== this.os) nativeOs.set(os);
      this.osState.set(os);
    } else if (this.os === 'UNKNOWN') {
      const stored = nativeOs.get() as HostOs;
      this.osState.set(AVAILABLE_OS.includes(stored) ? stored : (osFromAddress() ?? 'UNKNOWN'));
    }
  }

  setOsVersion(text: string | null | undefined): void {
    this.keep(this.osVersion, nativeOsVersion, text, this.isVersionString);
  }

  setVersion(text: string | null | undefined): void {
    this.keep(this.appVersion, nativeAppVersion, text, this.isVersionString);
  }

  /**
   * Any text that is not empty will do, unlike the versions, which must parse.
   */
  setBuildNumber(text: string | null | undefined): void {
    this.keep(this.appBuild, nativeAppBuild, text, (value) => !!value);
  }

  setBundle(text: string | null | undefined): void {
    this.keep(this.bundle, nativeAppBundle, text, (value) => !!value);
  }

  /**
   * Kept for this page only; it is not stored.
   */
  setDebugBuild(debugBuild: boolean): void {
    this.debug.set(debugBuild);
  }

  /**
   * An arrow function in a field, so that it can be handed to keep as a bare function.
   */
  readonly isVersionString = (text: string | null | undefined): boolean => parseVersionString(text) !== null;

  /**
   * A valid text replaces both the signal and the stored value. An invalid one never erases
   * anything: with "7.44" stored and "7.x" given, the signal becomes "7.44" if it was null and
   * otherwise stays.
   */
  private keep(
    state: ReturnType<typeof signal<string | null>>,
    item: StoredItem<string>,
    text: string | null | undefined,
    isValid: (text: string | null | undefined) => boolean,
  ): void {
    if (isValid(text)) {
      state.set(text!);
      item.set(text!);
    } else if (state() === null) {
      // Checked again, because storage may be empty or hold text that does not pass.
      const stored = item.get();
      if (isValid(stored)) state.set(stored!);
    }
  }

  // Nothing uses what follows. It completes what is offered here.

  get osVersionString(): string | null {
    return this.osVersion();
  }
  get appBuildNumberString(): string | null {
    return this.appBuild();
  }
  get debugBuild(): boolean {
    return this.debug();
  }

  parseVersionString(text: string | null | undefined): SemanticVersion | null {
    return parseVersionString(text);
  }
}
