import { DestroyRef, Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, Router, RouterStateSnapshot } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { AuthMode, AuthService } from './auth.service';
import { OAuthService } from './oauth.service';
import { TokenStorageService } from './token-storage.service';

const LONGEST_PAUSE_MS = 60_000;

/** A browser session. Its tabs share one stored token and refresh it one at a time. */
@Injectable()
export class AuthWebAppService extends AuthService {
  private readonly CLASS_NAME = 'AuthWebAppService';
  private readonly oauth = inject(OAuthService);
  private readonly router = inject(Router);
  private readonly reporting = inject(KibanaReportingService);
  private readonly webView = inject(WebViewService);
  private readonly hiddenStatus = inject(AppHiddenStatusService);
  private current?: string;

  constructor() {
    super();
    const onStorage = ({ key }: StorageEvent): void => {
      if (key === TokenStorageService.TOKEN_KEY && this.current && this.tokenStorage.hasRefreshToken())
        this.adoptStored();
    };
    window.addEventListener('storage', onStorage);
    inject(DestroyRef).onDestroy(() => {
      window.removeEventListener('storage', onStorage);
      this.stopTokenAutoRefresh();
    });
  }

  override getMode(): AuthMode {
    return 'WebApp';
  }

  override canActivate(_route: ActivatedRouteSnapshot, state: RouterStateSnapshot): GuardResult {
    if (this.tokenStorage.hasRefreshToken()) {
      if (!this.tokenStorage.getHomeId() && !state.url.startsWith('/home-setup/'))
        return this.router.createUrlTree(['/home-setup']);
      this.adoptStored();
      return true;
    }
    const session = this.webView.getSessionData();
    if (session?.url && (session.os === 'ANDROID' || session.os === 'IOS')) {
      this.reporting.reportAsWarning(`WebView dropped of the web-view url. Trying to redirect back to ${session.url}`);
      ReloadService.hrefReload('AUTH_WEB_APP_WAS_WEB_VIEW', session.url, 500);
      return false;
    }
    void this.oauth.signIn();
    return false;
  }

  override renewAccessToken(): void {
    AppLogger.log(this.CLASS_NAME, 'Refreshing AccessToken')();
    void this.renewUntilDone();
  }

  /** A laptop that wakes up offline gets its token as soon as the network is back. */
  private async renewUntilDone(): Promise<void> {
    for (let pause = 1000; ; pause = Math.min(pause * 2, LONGEST_PAUSE_MS)) {
      try {
        await this.onlyThisTab(() => this.renewOnce());
        return;
      } catch (error) {
        this.afterTokenRequestFailed(error);
        if (this.isInvalidGrant(error)) return;
        await this.pause(pause);
      }
    }
  }

  private async renewOnce(): Promise<void> {
    // Another tab was first: its refresh token has replaced ours.
    if (!this.tokenStorage.hasToken() || this.tokenStorage.loadAccessToken() !== this.current)
      return this.adoptStored();
    const token = await firstValueFrom(this.oauth.refresh(this.tokenStorage.loadRefreshToken() ?? ''));
    this.afterTokenReceived(token, true);
    this.use(token.accessToken);
  }

  private adoptStored(): void {
    if (!this.tokenStorage.hasToken()) return ReloadService.reload('AFTER_TOKEN_REQUEST_FAILED');
    const expiry = this.tokenStorage.loadAccessTokenExpiry();
    this.use(this.tokenStorage.loadAccessToken());
    if (expiry) this.setNextAutomaticRefreshTimer(expiry);
  }

  private use(accessToken: string): void {
    this.current = accessToken;
    this.accessTokenSubject.next(accessToken);
  }

  private async onlyThisTab(work: () => Promise<void>): Promise<void> {
    await (navigator.locks ? navigator.locks.request('kivo-token-refresh', work) : work());
  }

  private pause(ms: number): Promise<void> {
    return new Promise((resolve) => {
      const done = (): void => {
        clearTimeout(timer);
        shown.unsubscribe();
        window.removeEventListener('online', done);
        resolve();
      };
      // A hidden page waits until it is looked at again.
      const timer = setTimeout(() => !document.hidden && done(), ms);
      const shown = this.hiddenStatus.onShown$.subscribe(done);
      window.addEventListener('online', done);
    });
  }
}
