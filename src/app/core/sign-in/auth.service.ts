import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, MaybeAsync, RouterStateSnapshot } from '@angular/router';
import {
  Observable,
  ReplaySubject,
  Subject,
  distinctUntilChanged,
  filter,
  first,
  firstValueFrom,
  fromEvent,
  merge,
  skip,
  take,
  throttleTime,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { removeCookie, removeMonitoringCookie } from '../../base/cookies';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { environment } from '../../base/environment';
import { lazy } from '../../base/lazy';
import { asNumber, keepIfPossible, removePersonalItems, storedItem } from '../../base/stored-item';
import { isOlder } from '../../base/time/is-older';
import { clamp } from '../../base/values';
import { refreshTokenOrigin } from '../../host/bridge/web-view-session';
import { hasStatus } from '../http/has-status';
import { OAuthToken } from './oauth-token';
import { TokenStorageService } from './token-storage.service';

export type AuthMode = 'NoAuth' | 'WebView' | 'Backend' | 'WebApp';

/** Why the latest refresh ran. Some answers are taken differently, and reports name it. */
export type RefreshOrigin =
  | 'TOKEN_GUARD'
  | 'INTERCEPTOR'
  | 'INITIAL_LOAD'
  | 'AUTOMATIC_REFRESH'
  | 'HOME_SETUP'
  | 'EMAIL_CHANGE'
  | 'HOME_REFUSED'
  | 'HOME_GONE';

export const backendAccessHomeId = storedItem('local', 'backendAccessHomeId', asNumber);

/**
 * When a new token was last refused like the one before it, or a refused refresh token led to a new sign-in. It outlives
 * the page: a login service that signs users in, but refuses their refresh tokens, sends them from page to page.
 */
export const tokenRefused = storedItem('session', 'tokenRefused', asNumber);
const A_MINUTE = 60_000;

/** Nobody waits longer than this for a token. */
export const TOKEN_WAIT_MS = 30_000;

const supportTokenExpired = lazy(async () => (await import('./support-token-expired')).supportTokenExpired);

const LONGEST_PAUSE_MS = 60_000;
/** A browser fires a longer timer at once. */
const LONGEST_TIMER_MS = 2 ** 31 - 1;

/** The life of the access token. How it is obtained depends on the mode, which is chosen once at start. */
@Injectable()
export abstract class AuthService {
  static readonly AUTOMATIC_REFRESH_THRESHOLD_SECONDS = 10;
  protected readonly tokenStorage = inject(TokenStorageService);
  protected readonly hiddenStatus = inject(AppHiddenStatusService);
  protected readonly ABSTRACT_CLASS_NAME = 'AuthService';
  protected readonly accessTokenSubject = new ReplaySubject<string | undefined>(1);
  private readonly triggerTokenRefresh = new Subject<void>();
  private automaticRefresh?: ReturnType<typeof setTimeout>;
  private tokenChangedAt = 0;
  protected isRenewing = false;

  /** A sign-out is under way. */
  hasEnded = false;

  /** Empty while a refresh runs. */
  readonly accessToken$: Observable<string | undefined> = this.accessTokenSubject.pipe(distinctUntilChanged());

  constructor() {
    // A burst of refused requests leads to one refresh.
    const triggers$ = this.triggerTokenRefresh.pipe(filter(() => !this.hasEnded));
    triggers$.pipe(throttleTime(1000)).subscribe(() => {
      this.accessTokenSubject.next(undefined);
      this.renewAccessToken();
    });
    // A page may begin with an old token. Newer ones also come from another tab or from the phone app.
    this.accessToken$.pipe(skip(1)).subscribe(() => (this.tokenChangedAt = Date.now()));
  }

  abstract getMode(): AuthMode;
  abstract canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): MaybeAsync<GuardResult>;
  /** Puts the new token into the subject, sooner or later. */
  abstract renewAccessToken(): void;

  isMode(...modes: AuthMode[]): boolean {
    return modes.includes(this.getMode());
  }

  initGuard(): void {
    AppLogger.log(this.ABSTRACT_CLASS_NAME, `Mode: ${this.getMode()}`)();
  }

  /** The next token that is present: during a refresh, the new one. Fails when no token comes in time. */
  getAccessToken(): Observable<string> {
    return this.accessToken$.pipe(
      first((token): token is string => !!token),
      timeout({
        each: TOKEN_WAIT_MS,
        with: () => throwError(() => new HttpErrorResponse({ status: 0, statusText: 'No access token' })),
      }),
    );
  }

  refreshToken(origin: RefreshOrigin): Observable<string> {
    keepIfPossible(refreshTokenOrigin, origin);
    this.triggerTokenRefresh.next();
    return this.getAccessToken();
  }

  /** The token has just come, or is on its way. */
  hasNewToken(): boolean {
    return !isOlder(this.tokenChangedAt, A_MINUTE);
  }

  /** A backend that refuses good tokens must not have every open page ask for one after the other. */
  isPausing(): boolean {
    return !isOlder(tokenRefused.get(), A_MINUTE);
  }

  /** Requests go out no more, and a token that is still on its way is not kept. */
  endSession(): void {
    this.hasEnded = true;
    this.stopTokenAutoRefresh();
    this.accessTokenSubject.next(undefined);
    this.forgetPerson();
  }

  /**
   * What the next person must not find. What was chosen on this device stays, and so does what the phone app has told the
   * page.
   */
  protected forgetPerson(): void {
    this.tokenStorage.deleteToken();
    removePersonalItems();
    // The support chat would go on with the last conversation.
    removeCookie(`intercom-session-${environment.intercomAppId}`);
    removeMonitoringCookie();
  }

  /** Repeats a failing renewal with growing pauses: a laptop that wakes up offline gets its token later. */
  protected async keepRenewing(renew: () => Promise<void>): Promise<void> {
    if (this.isRenewing) return;
    this.isRenewing = true;
    for (let pause = 1000; !(await this.isRenewed(renew)); pause = Math.min(pause * 2, LONGEST_PAUSE_MS))
      await this.pause(pause);
    this.isRenewing = false;
  }

  protected afterTokenReceived(token: OAuthToken, scheduleNext: boolean): void {
    AppLogger.log(this.ABSTRACT_CLASS_NAME, 'Token refreshed successfully.')();
    this.tokenStorage.saveToken(token);
    if (scheduleNext && token.refreshToken && token.expiresAt)
      this.setNextAutomaticRefreshTimer(new Date(token.expiresAt));
  }

  protected afterTokenRequestFailed(error: unknown): void {
    const status = error instanceof HttpErrorResponse ? error.status : undefined;
    AppLogger.log(this.ABSTRACT_CLASS_NAME, `Token refresh failed with status: ${status}`)();
    if (!(error instanceof HttpErrorResponse)) return;
    if (this.isInvalidGrant(error)) {
      tokenRefused.set(Date.now());
      this.endSession();
      ReloadService.reload('AFTER_TOKEN_REQUEST_FAILED');
    } else if (this.isSupportTokenRefused(error)) {
      // Only support staff need this text.
      void supportTokenExpired().then((ask) => ask(this.retrieveBackendHomeId()));
    }
  }

  private isInvalidGrant(error: unknown): boolean {
    const body = hasStatus(error, 400) ? (error.error as unknown) : undefined;
    return (body as { error?: string } | null | undefined)?.error === 'invalid_grant';
  }

  protected setNextAutomaticRefreshTimer(expiresAt: Date): void {
    AppLogger.log(this.ABSTRACT_CLASS_NAME, 'Setup next automatic token refresh.')();
    this.stopTokenAutoRefresh();
    const delay = expiresAt.getTime() - Date.now() - AuthService.AUTOMATIC_REFRESH_THRESHOLD_SECONDS * 1000;
    this.automaticRefresh = setTimeout(
      () => {
        AppLogger.log(this.ABSTRACT_CLASS_NAME, 'Automatic token refresh triggered.')();
        this.refreshToken('AUTOMATIC_REFRESH').subscribe({ error: () => undefined });
      },
      clamp(delay, 0, LONGEST_TIMER_MS),
    );
  }

  protected stopTokenAutoRefresh(): void {
    clearTimeout(this.automaticRefresh);
  }

  protected retrieveBackendHomeId(): number {
    return backendAccessHomeId.get() ?? 0;
  }

  private isSupportTokenRefused(error: unknown): boolean {
    return hasStatus(error, 401) && !!this.retrieveBackendHomeId();
  }

  /** True also when another try would change nothing. */
  private async isRenewed(renew: () => Promise<void>): Promise<boolean> {
    // A token may have come from the phone app or another tab during the last pause.
    if (this.hasEnded || (await firstValueFrom(this.accessToken$))) return true;
    try {
      await renew();
      return true;
    } catch (error) {
      this.afterTokenRequestFailed(error);
      return this.isInvalidGrant(error) || this.isSupportTokenRefused(error);
    }
  }

  private async pause(ms: number): Promise<void> {
    // A hidden page waits until it is looked at again.
    const time$ = timer(ms).pipe(filter(() => !document.hidden));
    const token$ = this.accessToken$.pipe(filter(Boolean));
    await firstValueFrom(merge(time$, token$, this.hiddenStatus.onShown$, fromEvent(window, 'online')).pipe(take(1)));
  }
}
