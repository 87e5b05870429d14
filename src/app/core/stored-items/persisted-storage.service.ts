/*
 * Keeps small values in one record in the browser and, where the phone app supports it, at the
 * host too. Writes and removals go to both without waiting for the host. Reads try the record
 * first, ask the host only if it has nothing, and copy the answer into the record. Keys for an
 * account need the e-mail that the constructor subscribes to. The analytics consent goes its own
 * way: it waits for the e-mail and stays in the browser's record.
 */
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, filter, firstValueFrom, map, retry } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { persistedStorage } from '../../base/persisted-storage';
import { isBoolean } from '../../base/values';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { AccountService } from '../account/account.service';

/** Whose item it is: one for each home, each account, each phone. */
export type PersistedStorageScope = 'HOME' | 'ACCOUNT' | 'MOBILE';

const SEPARATOR_CHAR = '/';
/**
 * Holds when no scopes are passed. An empty list differs: the key then stands alone, shared by all
 * homes and accounts.
 */
const DEFAULT_SCOPES: readonly PersistedStorageScope[] = ['HOME', 'ACCOUNT'];

/**
 * Small preferences and reminders that outlive reloads. Inside the phone app the host keeps them for all its web views,
 * and the record in this browser is a copy that makes reading fast.
 */
@Injectable({ providedIn: 'root' })
export class PersistedStorageService {
  private readonly account = inject(AccountService);
  private readonly metaData = inject(MetaDataService);
  private readonly webView = inject(WebViewService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly compatibility = inject(CompatibilityService);
  private email?: string;

  constructor() {
    // After an error the e-mail is asked for again every second, since composing a key cannot wait
    // for it.
    this.account
      .getCurrentUserEmail()
      .pipe(retry({ delay: 1000 }), takeUntilDestroyed())
      .subscribe((email) => (this.email = email));
  }

  setItem(key: string, data: string, scopes = DEFAULT_SCOPES): void {
    const composedKey = this.composeKey(key, scopes);
    if (this.usesHostStorage()) void this.webView.sendMessageToMobile('storeItem', { key: composedKey, data });
    this.write(composedKey, data);
  }

  async getItem(key: string, scopes = DEFAULT_SCOPES): Promise<string | undefined> {
    const composedKey = this.composeKey(key, scopes);
    const local = this.read(composedKey) as string | undefined;
    if (local !== undefined || !this.usesHostStorage()) return local;
    try {
      const { success, payload } = await this.webView.sendAsyncMessageToMobile('retrieveItem', { key: composedKey });
      // The user may have chosen something while the host was asked.
      const chosen = this.read(composedKey) as string | undefined;
      if (chosen !== undefined) return chosen;
      const data = success ? payload?.data : undefined;
      // The copy spares the next read a message. A null from the host counts as absent and is not
      // stored.
      if (data !== undefined && data !== null) this.write(composedKey, data);
      return data ?? undefined;
    } catch {
      // A call to the host that fails reads like a missing item, so callers need not handle it.
      return undefined;
    }
  }

  /** For items that older releases stored for each phone, and that now hold for all. */
  async getItemBackwardsCompatibleAfterMobileKeyRemoval(key: string): Promise<string | undefined> {
    // The item for all wins. In a browser `MOBILE` adds nothing to the key, so both reads look at
    // the same entry.
    return (await this.getItem(key, [])) ?? this.getItem(key, ['MOBILE']);
  }

  removeItem(key: string, scopes = DEFAULT_SCOPES): void {
    const composedKey = this.composeKey(key, scopes);
    this.write(composedKey, undefined);
    if (this.usesHostStorage()) void this.webView.sendMessageToMobile('removeItem', { key: composedKey });
  }

  /**
   * Undefined means no answer yet, as distinct from a refusal. The record is read when the e-mail
   * arrives; a later write alone emits nothing.
   */
  isAnalyticsConsentGranted(): Observable<boolean | undefined> {
    return this.account.getCurrentUserEmail().pipe(
      map((email) => this.read(this.consentKey(email))),
      map((granted) => (isBoolean(granted) ? granted : undefined)),
    );
  }

  async setAnalyticsConsent(granted: boolean): Promise<void> {
    this.write(this.consentKey(await firstValueFrom(this.account.getCurrentUserEmail())), granted);
  }

  private usesHostStorage(): boolean {
    return this.isWebView && this.compatibility.supportsNativeStorage();
  }

  /**
   * The segments have a fixed order whatever the order of `scopes`: home 7, phone 5 and key x give
   * 7/5/x. Another order or separator would no longer find what is already stored.
   */
  private composeKey(key: string, scopes: readonly PersistedStorageScope[]): string {
    const segments: unknown[] = [];
    if (scopes.includes('HOME')) segments.push(this.account.homeId);
    if (scopes.includes('ACCOUNT')) segments.push(this.knownEmail());
    if (scopes.includes('MOBILE') && this.isWebView) segments.push(this.metaData.mobileDeviceId);
    return [...segments, key].join(SEPARATOR_CHAR);
  }

  private consentKey(email: string): string {
    return `${email}.analyticsConsentGranted`;
  }

  /**
   * A missing e-mail is reported but does not throw; the key then reads like 7/unknown/x.
   */
  private knownEmail(): string {
    if (this.email === undefined)
      this.reporting.reportAsError('PersistedStorageService: userEmail accessed before being set');
    return this.email ?? 'unknown';
  }

  private read(composedKey: string): unknown {
    const record = persistedStorage.get() ?? {};
    // Without the check for own keys, a key such as toString would find an inherited function.
    return Object.hasOwn(record, composedKey) ? record[composedKey] : undefined;
  }

  /**
   * Replaces the whole record, read afresh so that other entries survive. Undefined leaves the key
   * out, which is how an item is removed.
   */
  private write(composedKey: string, value: unknown): void {
    const others = Object.entries(persistedStorage.get() ?? {}).filter(([key]) => key !== composedKey);
    persistedStorage.set(Object.fromEntries(value === undefined ? others : [...others, [composedKey, value]]));
  }

  // Nothing uses what follows. It completes what is offered here.

  /** Changes that other web views make. */
  onItemUpdated(key: string, scopes = DEFAULT_SCOPES): Observable<string | undefined> {
    // Without host storage the stream completes at once, with no value.
    if (!this.usesHostStorage()) return EMPTY;
    const composedKey = this.composeKey(key, scopes);
    return this.webView.listenToMobileMessage('onItemUpdated', true).pipe(
      filter((message) => message.key === composedKey),
      map(({ data }) => data),
    );
  }
}
