import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, MaybeAsync, RouterStateSnapshot } from '@angular/router';
import { Observable, ReplaySubject, Subject, distinctUntilChanged, first, throttleTime, timeout } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { asNumber, storedItem } from '../../base/stored-item';
import { refreshTokenOrigin } from '../../host/bridge/web-view-session';
import { OAuthToken } from './oauth-token';
import { TokenStorageService } from './token-storage.service';

export type AuthMode = 'NoAuth' | 'WebView' | 'Backend' | 'WebApp';

/** Why the latest refresh ran; read by reports only. */
export type RefreshOrigin = 'TOKEN_GUARD' | 'INTERCEPTOR' | 'INITIAL_LOAD' | 'AUTOMATIC_REFRESH' | 'HOME_SETUP';

export const backendAccessHomeId = storedItem('local', 'backendAccessHomeId', asNumber);

/** Nobody waits longer than this for a token. */
export const TOKEN_WAIT_MS = 30_000;

/** The life of the access token. How it is obtained depends on the mode, which is chosen once at start. */
@Injectable()
export abstract class AuthService {
  static readonly AUTOMATIC_REFRESH_THRESHOLD_SECONDS = 10;
  protected readonly tokenStorage = inject(TokenStorageService);
  protected readonly ABSTRACT_CLASS_NAME = 'AuthService';
  protected readonly accessTokenSubject = new ReplaySubject<string | undefined>(1);
  private readonly triggerTokenRefresh = new Subject<void>();
  private automaticRefresh?: ReturnType<typeof setTimeout>;

  /** Empty while a refresh runs. */
  readonly accessToken$: Observable<string | undefined> = this.accessTokenSubject.pipe(distinctUntilChanged());

  constructor() {
    // A burst of refused requests leads to one refresh.
    this.triggerTokenRefresh.pipe(throttleTime(1000)).subscribe(() => {
      this.accessTokenSubject.next(undefined);
      this.renewAccessToken();
    });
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

  /** The next token that is present, so whoever asks during a refresh gets the new one. */
  getAccessToken(): Observable<string> {
    return this.accessToken$.pipe(
      first((token): token is string => !!token),
      timeout(TOKEN_WAIT_MS),
    );
  }

  refreshToken(origin: RefreshOrigin): Observable<string> {
    refreshTokenOrigin.set(origin);
    this.triggerTokenRefresh.next();
    return this.getAccessToken();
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
      this.tokenStorage.deleteToken();
      ReloadService.reload('AFTER_TOKEN_REQUEST_FAILED');
    } else if (status === 401 && this.retrieveBackendHomeId()) {
      const question =
        'Support page token expired. Interaction that needs backend communication will fail.\n\n\nClick OK to reload for a new token.';
      const address = `backend?homeId=${this.retrieveBackendHomeId()}&redirectUrl=${location.pathname}`;
      if (window.confirm(question)) ReloadService.hrefReload('SUPPORT_TOKEN_EXPIRED', address);
    }
  }

  protected isInvalidGrant(error: unknown): boolean {
    const body = error instanceof HttpErrorResponse && error.status === 400 ? (error.error as unknown) : undefined;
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
      Math.max(0, delay),
    );
  }

  protected stopTokenAutoRefresh(): void {
    clearTimeout(this.automaticRefresh);
  }

  protected retrieveBackendHomeId(): number {
    return backendAccessHomeId.get() ?? 0;
  }
}
