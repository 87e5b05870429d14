/*
 * Fetches messages, reports what happens to them and changes subscriptions, all under a token that
 * belongs to the user's e-mail address. Apart from click reports, the calls first go through
 * refreshUserJwtIfNeeded(), which renews a missing or nearly expired token. Address, token and
 * expiry are shared state, so request bodies and headers are built only after that wait.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { jwtDecode } from 'jwt-decode';
import { firstValueFrom } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { environment } from '../../base/environment';
import { AccountService, User } from '../../core/account/account.service';
import { InAppMessage } from './in-app-message';

/** One address for every environment: the hosting side forwards it to the messaging service. */
const API = '/messaging/api';
const RENEWED_BEFORE_EXPIRY_MS = 60_000;

export interface SubscriptionChange {
  subscribedMessageTypeIds?: number[];
  unsubscribedMessageTypeIds?: number[];
}

/** The client of the service that holds the marketing messages. Its tokens come from the main backend. */
@Injectable({ providedIn: 'root' })
export class IterableService {
  private readonly http = inject(HttpClient);
  private readonly account = inject(AccountService);
  private readonly reporting = inject(KibanaReportingService);
  private email = '';
  private token?: string;
  /**
   * In milliseconds since 1970, like Date.now(); 0 until the first token arrives.
   */
  private tokenExpiry = 0;
  private renewal?: Promise<void>;

  initialize(email: string): void {
    this.email = email;
  }

  /** Events that are told together wait for the same new token. */
  async refreshUserJwtIfNeeded(): Promise<void> {
    // A token with 61 seconds left is kept, one with 59 seconds left is replaced.
    if (this.token && this.tokenExpiry - Date.now() >= RENEWED_BEFORE_EXPIRY_MS) return;
    // Whoever comes during a renewal gets the same promise. It is cleared after a failure too, so
    // the next call can try again.
    this.renewal ??= this.renewToken().finally(() => (this.renewal = undefined));
    await this.renewal;
  }

  async fetchMessages(): Promise<{ inAppMessages: InAppMessage[] }> {
    await this.refreshUserJwtIfNeeded();
    // Built after the wait, because the renewal may be what fills in the e-mail address.
    const params = {
      count: 10,
      packageName: environment.iterable.appPackageName,
      platform: 'Web',
      SDKVersion: '2.1.0',
      email: this.email,
    };
    return firstValueFrom(
      this.http.get<{ inAppMessages: InAppMessage[] }>(`${API}/inApp/web/getMessages`, {
        params,
        headers: this.headers(),
      }),
    );
  }

  async trackInAppOpen(messageId: string): Promise<unknown> {
    await this.refreshUserJwtIfNeeded();
    return this.post('/events/trackInAppOpen', this.event(messageId));
  }

  async trackInAppMessageClose(messageId: string): Promise<unknown> {
    await this.refreshUserJwtIfNeeded();
    return this.post('/events/trackInAppClose', this.event(messageId));
  }

  async trackInAppConsume(messageId: string): Promise<unknown> {
    await this.refreshUserJwtIfNeeded();
    return this.post('/events/inAppConsume', this.event(messageId));
  }

  /** Sent at once, because the page may be about to leave. */
  trackInAppClick(messageId: string, clickedUrl: string): Promise<unknown> {
    // Uses the token at hand without checking its expiry; with none yet, the Bearer value is
    // empty.
    return this.post('/events/trackInAppClick', { ...this.event(messageId), clickedUrl });
  }

  async updateSubscriptions(change: SubscriptionChange): Promise<unknown> {
    await this.refreshUserJwtIfNeeded();
    return this.post('/users/updateSubscriptions', { ...change, email: this.email });
  }

  private async renewToken(): Promise<void> {
    try {
      // The e-mail address is still unknown when the phone's record could not be loaded at the start.
      this.email ||= (await firstValueFrom(this.account.getUser())).email;
      const token = await firstValueFrom(this.account.getIterableJWT({ email: this.email } as User));
      this.token = token;
      // The exp claim counts seconds: 1_700_000_000 becomes 1_700_000_000_000 ms. A token without
      // the claim gets 0 and is refused as expired below.
      this.tokenExpiry = (jwtDecode(token).exp ?? 0) * 1000;
      if (this.tokenExpiry <= Date.now()) throw new Error('Received expired JWT from backend');
    } catch (error) {
      this.reporting.reportAsError('[IterableService] getIterableJWT error', error);
      // Passed on so that the waiting calls fail here and do not send their requests.
      throw error;
    }
  }

  private event(messageId: string): object {
    const deviceInfo = {
      appPackageName: environment.iterable.appPackageName,
      platform: 'Web',
      deviceId: navigator.userAgent,
    };
    return { messageId, deviceInfo, email: this.email };
  }

  private post(path: string, body: object): Promise<unknown> {
    // firstValueFrom subscribes at once, and that is what sends the request.
    return firstValueFrom(this.http.post(API + path, body, { headers: this.headers() }));
  }

  /**
   * Put together for each request, so that a renewed token is used from the next one on.
   */
  private headers(): Record<string, string> {
    return { Authorization: `Bearer ${this.token ?? ''}`, 'Api-Key': environment.iterable.clientJWTApiKey };
  }
}
