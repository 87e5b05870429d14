import { DestroyRef, Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, Router, RouterStateSnapshot } from '@angular/router';
import { firstValueFrom, timeout } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { ownAddress } from '../../base/paths';
import { WebViewService } from '../../host/bridge/web-view.service';
import { extractResidentFromToken } from '../account/resident';
import { quietly } from '../http/quietly';
import { AuthMode, AuthService, TOKEN_WAIT_MS } from './auth.service';
import { OAuthService } from './oauth.service';
import { TokenStorageService } from './token-storage.service';

/** A browser session. Its tabs share one stored token and refresh it one at a time. */
@Injectable()
export class AuthWebAppService extends AuthService {
  private readonly CLASS_NAME = 'AuthWebAppService';
  private readonly oauth = inject(OAuthService);
  private readonly router = inject(Router);
  private readonly reporting = inject(KibanaReportingService);
  private readonly webView = inject(WebViewService);
  private current?: string;

  constructor() {
    super();
    const onStorage = ({ key }: StorageEvent): void => {
      if (key === TokenStorageService.TOKEN_KEY && this.current && this.tokenStorage.hasRefreshToken())
        this.adoptStored();
    };
    window.addEventListener('storage', onStorage);
    // Signed out in another tab: that tab is done by the time somebody looks at this one.
    const shown = this.hiddenStatus.onShown$.subscribe(() => {
      if (this.current && !this.tokenStorage.hasToken()) this.adoptStored();
    });
    inject(DestroyRef).onDestroy(() => {
      window.removeEventListener('storage', onStorage);
      shown.unsubscribe();
      this.stopTokenAutoRefresh();
    });
  }

  override getMode(): AuthMode {
    return 'WebApp';
  }

  override canActivate(_route: ActivatedRouteSnapshot, state: RouterStateSnapshot): GuardResult {
    if (this.tokenStorage.hasRefreshToken()) {
      if (!this.tokenStorage.getHomeId() && !/^\/(home-setup|tariff)\//.test(state.url))
        return this.router.createUrlTree(['/home-setup']);
      this.adoptStored();
      return true;
    }
    const session = this.webView.getSessionData();
    const lastPage = ownAddress(session?.url);
    if (lastPage && (session?.os === 'ANDROID' || session?.os === 'IOS')) {
      this.reporting.reportAsWarning(`WebView dropped of the web-view url. Trying to redirect back to ${session.url}`);
      ReloadService.hrefReload('AUTH_WEB_APP_WAS_WEB_VIEW', lastPage, 500);
      return false;
    }
    void this.oauth.signIn(state.url);
    return false;
  }

  override renewAccessToken(): void {
    AppLogger.log(this.CLASS_NAME, 'Refreshing AccessToken')();
    const old = this.current;
    void this.keepRenewing(() => this.onlyThisTab(() => this.renew(old)));
  }

  private async renew(old: string | undefined): Promise<void> {
    // Another tab was first: its refresh token has replaced ours.
    if (!this.tokenStorage.hasToken() || this.tokenStorage.loadAccessToken() !== old) return this.adoptStored();
    const sent = this.tokenStorage.loadRefreshToken() ?? '';
    const isStillOurs = (): boolean =>
      this.tokenStorage.hasToken() && this.tokenStorage.loadRefreshToken() === sent && !this.hasEnded;
    try {
      const answer$ = this.oauth.refresh(sent).pipe(timeout(TOKEN_WAIT_MS));
      const token = await quietly(() => firstValueFrom(answer$));
      // After a sign-out the answer must not sign the user in again.
      if (!isStillOurs()) return this.adoptStored();
      this.afterTokenReceived(token, true);
      this.use(token.accessToken);
    } catch (error) {
      if (isStillOurs()) throw error;
      this.adoptStored();
    }
  }

  private adoptStored(): void {
    if (this.hasEnded) return;
    if (!this.tokenStorage.hasToken()) return ReloadService.reload('AFTER_TOKEN_REQUEST_FAILED');
    const token = this.tokenStorage.loadAccessToken();
    // What this tab shows belongs to the home that it was opened for.
    if (this.isOfAnotherHome(token)) return ReloadService.hrefReload('SIGNED_IN_ELSEWHERE', 'main/home');
    const expiry = this.tokenStorage.loadAccessTokenExpiry();
    this.use(token);
    if (expiry) this.setNextAutomaticRefreshTimer(expiry);
  }

  private isOfAnotherHome(token: string): boolean {
    if (!this.current) return false;
    const before = extractResidentFromToken(this.current);
    const now = extractResidentFromToken(token);
    return before.id !== now.id || (before.hasHomeId && before.homeId !== now.homeId);
  }

  private use(accessToken: string): void {
    this.current = accessToken;
    this.accessTokenSubject.next(accessToken);
  }

  private async onlyThisTab(work: () => Promise<void>): Promise<void> {
    await (navigator.locks ? navigator.locks.request('kivo-token-refresh', work) : work());
  }
}
