import { DestroyRef, Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, Router, RouterStateSnapshot } from '@angular/router';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { ownAddress } from '../../base/paths';
import { removePersonalItems } from '../../base/stored-item';
import { refreshTokenOrigin } from '../../host/bridge/web-view-session';
import { WebViewService } from '../../host/bridge/web-view.service';
import { extractResidentFromToken } from '../account/resident';
import { AuthMode } from './auth.service';
import { RefreshingAuthService } from './refreshing-auth.service';
import { TokenStorageService } from './token-storage.service';

/** By then a sign-out in another tab has reached the login service. A new sign-in must not overtake it. */
const SIGN_OUT_MS = 15_000;

const WAS_WEB_VIEW = 'AUTH_WEB_APP_WAS_WEB_VIEW';

/** A browser session. Its tabs share one stored token and refresh it one at a time. */
@Injectable()
export class AuthWebAppService extends RefreshingAuthService {
  private readonly CLASS_NAME = 'AuthWebAppService';
  private readonly router = inject(Router);
  private readonly reporting = inject(KibanaReportingService);
  private readonly webView = inject(WebViewService);
  private current?: string;
  private signOutElsewhere?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    const listeners = new AbortController();
    const { signal } = listeners;
    const onStorage = ({ key }: StorageEvent): void => {
      if (key !== TokenStorageService.TOKEN_KEY || !this.current) return;
      if (this.tokenStorage.hasRefreshToken() || !this.tokenStorage.hasToken()) this.adoptStored();
    };
    window.addEventListener('storage', onStorage, { signal });
    // Somebody may have signed out in another tab, which has finished by the time this one is looked at.
    const shown = this.hiddenStatus.onShown$.subscribe(() => this.leaveIfSignedOut());
    // "Back" brings the page as it was left, although somebody may have signed out or in elsewhere since.
    const onPageShow = ({ persisted }: PageTransitionEvent): void => {
      if (!persisted || !this.current || this.hasEnded) return;
      const isSignedIn = this.tokenStorage.hasToken();
      if (isSignedIn && !this.isOfAnotherHome(this.tokenStorage.loadAccessToken())) return this.adoptStored();
      document.body.hidden = true;
      this.startAnew('BACK_AFTER_SIGN_OUT');
    };
    window.addEventListener('pageshow', onPageShow, { signal });
    inject(DestroyRef).onDestroy(() => {
      listeners.abort();
      shown.unsubscribe();
      clearTimeout(this.signOutElsewhere);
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
    // A browser that has merely opened such an address gets no token there, and must not be sent back for ever.
    const mayGoBack = this.tokenStorage.hasToken() || ReloadService.getLastReloadOrigin() !== `HREF_${WAS_WEB_VIEW}`;
    if (lastPage && mayGoBack && (session?.os === 'ANDROID' || session?.os === 'IOS')) {
      this.reporting.reportAsWarning(`WebView dropped of the web-view url. Trying to redirect back to ${session.url}`);
      ReloadService.hrefReload(WAS_WEB_VIEW, lastPage, 500);
      return false;
    }
    // The session may have ended in another tab, or while this one was closed.
    this.forgetPerson();
    void this.oauth.signIn(state.url);
    return false;
  }

  override renewAccessToken(): void {
    AppLogger.log(this.CLASS_NAME, 'Refreshing AccessToken')();
    const old = this.current;
    void this.keepRenewing(() => this.renewStored(old));
  }

  protected override adoptStored(): void {
    if (this.hasEnded) return;
    if (!this.tokenStorage.hasToken()) {
      this.signOutElsewhere ??= setTimeout(() => this.leaveIfSignedOut(), SIGN_OUT_MS);
      return;
    }
    const expiry = this.tokenStorage.loadAccessTokenExpiry();
    this.use(this.tokenStorage.loadAccessToken());
    if (expiry) this.setNextAutomaticRefreshTimer(expiry);
  }

  private leaveIfSignedOut(): void {
    this.signOutElsewhere = undefined;
    if (!this.current || this.hasEnded || this.tokenStorage.hasToken()) return;
    this.stopWaiting();
    ReloadService.reload('SIGNED_OUT_ELSEWHERE');
  }

  private isOfAnotherHome(token: string): boolean {
    if (!this.current) return false;
    const before = extractResidentFromToken(this.current);
    const now = extractResidentFromToken(token);
    // Who has lost a deleted home is signed out by the effects of the home.
    const isHomeGone = this.isRenewing && !now.hasHomeId && refreshTokenOrigin.get() === 'HOME_GONE';
    return before.id !== now.id || (before.hasHomeId && before.homeId !== now.homeId && !isHomeGone);
  }

  protected override use(accessToken: string): void {
    if (this.isOfAnotherHome(accessToken)) return this.startAnew('SIGNED_IN_ELSEWHERE');
    this.current = accessToken;
    this.accessTokenSubject.next(accessToken);
  }

  /** What this tab shows and keeps belongs to the person and the home that it was opened for. */
  private startAnew(reason: string): void {
    removePersonalItems();
    sessionStorage.clear();
    this.stopWaiting();
    ReloadService.hrefReload(reason, 'main/home');
  }

  /** Nobody needs this page's next token any more, and the home must not stay in sight until it comes. */
  private stopWaiting(): void {
    ReloadService.awaited = undefined;
  }
}
