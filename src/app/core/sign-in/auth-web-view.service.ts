import { Injectable, inject } from '@angular/core';
import { Observable, catchError, first, firstValueFrom, from, map, of, timeout } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { readCookie } from '../../base/cookies';
import { currentAppPath } from '../../base/paths';
import { asText, storedItem } from '../../base/stored-item';
import { firstWithin } from '../../base/streams';
import { refreshTokenOrigin } from '../../host/bridge/web-view-session';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ErrorModalService } from '../http/error-modal.service';
import { Resident, extractResidentFromToken } from '../account/resident';
import { AuthMode, TOKEN_WAIT_MS, tokenRefused } from './auth.service';
import { RefreshingAuthService } from './refreshing-auth.service';

/** Shorter than anybody waits for a token, so that the stored one can still serve. */
const LONGEST_SILENCE_MS = 25_000;

/** The last move from one home to another for which the page was reloaded. */
const reloadedForMove = storedItem('session', 'reloadedForMove', asText);

/** Inside the phone app: the host hands the token over and renews it. */
@Injectable()
export class AuthWebViewService extends RefreshingAuthService {
  private readonly CLASS_NAME = 'AuthWebViewService';
  private readonly webView = inject(WebViewService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly errorModal = inject(ErrorModalService);
  private guardInitialised = false;
  private guardActivated = false;
  /** The home whose data this page shows. */
  private homeId?: number;

  override getMode(): AuthMode {
    return 'WebView';
  }

  override initGuard(): void {
    if (this.guardInitialised) return;
    this.guardInitialised = true;
    // The phone app may begin each page with an old token.
    tokenRefused.remove();
    super.initGuard();
    this.webView.listenToMobileMessage('onNewAccessToken').subscribe((payload) => {
      const token = payload?.accessToken;
      if (!token || !this.residentOf(token)) {
        this.reporting.reportAsError('Received empty token from mobileToWeb event');
        return;
      }
      const text = `Updating new AccessToken (length=${token.length}) from mobileToWeb event`;
      AppLogger.log(this.CLASS_NAME, text)();
      this.updateAccessToken(token);
    });
  }

  override canActivate(): Observable<boolean> {
    if (this.guardActivated)
      return this.getAccessToken().pipe(
        timeout(2000),
        map(() => true),
        catchError(() => {
          this.reporting.reportAsError("Twice activated WebView AuthGuard didn't receive AccessToken in time!");
          this.loadInitialToken();
          return of(true);
        }),
      );
    this.guardActivated = true;
    this.takeFirstToken();
    return this.getAccessToken().pipe(
      catchError(() => {
        this.giveUp();
        // The phone app goes on being asked, and may have been offline for a moment only.
        return this.accessToken$.pipe(first(Boolean));
      }),
      map(() => true),
    );
  }

  override renewAccessToken(): void {
    let isTold = false;
    const old = this.tokenStorage.loadTokenAsJson()?.access_token;
    this.keepAskingHost(() => {
      if (this.tokenStorage.hasRefreshToken()) return this.renewWithStoredToken(old);
      if (!isTold) this.giveUp();
      isTold = true;
      throw new Error('The host gave no token');
    });
  }

  private takeFirstToken(): void {
    const cookie = readCookie('accessToken');
    const resident = this.residentOf(cookie);
    if (cookie && resident && (!this.shouldHaveHomeId() || resident.hasHomeId)) {
      AppLogger.log(this.CLASS_NAME, `Setting AccessToken (length=${cookie.length}) from mobile cookie`)();
      this.updateAccessToken(cookie);
      return;
    }
    const reason = cookie
      ? 'AccessToken received from mobile cookie is missing Home-ID. Trying to load it with mobile hooks'
      : 'No AccessToken received from mobile cookie. Trying to load it with mobile hooks';
    AppLogger.warn(this.CLASS_NAME, reason)();
    this.loadInitialToken();
  }

  private updateAccessToken(token: string): void {
    if (this.hasEnded) return;
    this.tokenStorage.updateAccessToken(token);
    if (!this.residentOf(token)?.hasHomeId && this.shouldHaveHomeId())
      this.reporting.reportAsWarning('Missing Home-ID.');
    this.use(token);
  }

  protected override use(token: string): void {
    const homeId = this.residentOf(token)?.homeId;
    const move = `${this.homeId} ${homeId}`;
    // Some tokens lack the home by mistake. Only a user whom the home refuses no longer lives there.
    const isLeft = homeId ? homeId !== this.homeId : refreshTokenOrigin.get() === 'HOME_REFUSED';
    const hasMoved = this.homeId !== undefined && isLeft && this.shouldHaveHomeId();
    // A phone app that starts every page with an outdated token must not keep this one reloading.
    if (hasMoved && reloadedForMove.get() !== move) {
      reloadedForMove.set(move);
      const [reason, homeSetup] = ['HOME_CHANGED_ELSEWHERE', 'web-view/initial-setup/home/start'];
      return homeId ? ReloadService.reload(reason) : ReloadService.hrefReload(reason, homeSetup);
    }
    this.homeId = homeId ?? this.homeId;
    this.accessTokenSubject.next(token);
  }

  /** Undefined when the token cannot be read. */
  private residentOf(token: string | undefined): Resident | undefined {
    try {
      return token ? extractResidentFromToken(token) : undefined;
    } catch {
      return undefined;
    }
  }

  private shouldHaveHomeId(): boolean {
    return !/\/initial-setup\/home|\/consents\/analytics/.test(currentAppPath());
  }

  /** False also when the phone app does not answer. A token that comes late is taken all the same. */
  private askHostForToken(): Promise<boolean> {
    return firstValueFrom(firstWithin(from(this.webView.renewAccessToken()), LONGEST_SILENCE_MS, false));
  }

  /** Asks until there is a token. Each time that the phone app has none, `otherwise` gets it elsewhere or fails. */
  private keepAskingHost(otherwise: () => unknown): void {
    void this.keepRenewing(async () => {
      // The new token itself arrives as a message.
      await ((await this.askHostForToken()) ? firstValueFrom(this.getAccessToken()) : otherwise());
    });
  }

  private loadInitialToken(): void {
    refreshTokenOrigin.set('INITIAL_LOAD');
    this.accessTokenSubject.next(undefined);
    this.keepAskingHost(() => {
      AppLogger.warn(this.CLASS_NAME, 'Falling back to use locally saved token.')();
      this.adoptStored();
    });
  }

  /** After a while the phone app is asked again. The refresh goes on meanwhile, and no other begins before its end. */
  private renewWithStoredToken(old: string | undefined): Promise<void> {
    AppLogger.warn(this.CLASS_NAME, 'Falling back to use locally saved refresh token.')();
    return firstValueFrom(from(this.renewStored(old)).pipe(timeout(TOKEN_WAIT_MS)));
  }

  protected override adoptStored(): void {
    // Without a stored token this fails, and the phone app is asked again.
    this.updateAccessToken(this.tokenStorage.loadAccessToken());
  }

  private giveUp(): void {
    this.reporting.reportAsError('WebView reached unresolvable state on token refresh.');
    this.errorModal.showHttpErrorModal({
      message: 'Please restart the App!',
      error: 'WebView reached unresolvable state on token refresh',
    });
  }
}
