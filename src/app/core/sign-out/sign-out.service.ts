import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, firstValueFrom, from, timeout } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { environment } from '../../base/environment';
import { IS_WEBVIEW } from '../../base/is-webview';
import { PageLocation } from '../../base/page-location';
import { persistedStorage } from '../../base/persisted-storage';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { homeSetupDraft } from '../home-setup/home-setup-draft';
import { pendingInvitation } from '../stored-items/pending-invitation';
import { MobileDeviceApiService } from '../mobile-devices/mobile-device-api.service';
import { ApplicationCleanupService } from '../sign-in/application-cleanup.service';
import { AuthService } from '../sign-in/auth.service';
import { pageAskedFor, redirectUri } from '../sign-in/oauth.service';
import { TokenStorageService } from '../sign-in/token-storage.service';

/** Neither a server nor a phone app that does not answer keeps anybody signed in. */
const LONGEST_REQUEST_MS = 10_000;

interface OutsideClients {
  Intercom?(command: string): void;
  DD_RUM?: { setTrackingConsent(consent: string): void };
}

interface SignOutOptions {
  /** The page that opens in a browser for whoever signs in next. */
  nextPage?: string;
  /** The user no longer lives in the home, or the account is deleted: the home takes no request from this phone. */
  hasLeftHome?: boolean;
}

@Injectable({ providedIn: 'root' })
export class SignOutService {
  private readonly CLASS_NAME = 'SignOutService';
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly webView = inject(WebViewService);
  private readonly metaData = inject(MetaDataService);
  private readonly mobileDevices = inject(MobileDeviceApiService);
  private readonly auth = inject(AuthService);
  private readonly tokenStorage = inject(TokenStorageService);
  private readonly cleanup = inject(ApplicationCleanupService);
  private readonly http = inject(HttpClient);
  private readonly page = inject(PageLocation);
  private signingOut?: Promise<void>;

  /** A second call, as from a double tap, joins the first. After a failure it starts anew. */
  signOut(options: SignOutOptions = {}): Promise<void> {
    return (this.signingOut ??= this.endEverything(options).catch((error: unknown) => {
      this.signingOut = undefined;
      throw error;
    }));
  }

  private async endEverything({ nextPage, hasLeftHome }: SignOutOptions): Promise<void> {
    AppLogger.log(this.CLASS_NAME, 'Signing out')();
    // The support chat and monitoring would write their cookies again.
    const clients = window as OutsideClients;
    clients.Intercom?.('shutdown');
    clients.DD_RUM?.setTrackingConsent('not-granted');
    if (this.isWebView) {
      if (!hasLeftHome) await this.disableGeofencing();
      this.auth.endSession();
      pendingInvitation.remove();
      homeSetupDraft.remove();
      await this.ended(from(this.webView.sendMessageToMobile('uiComponentState', { displayBottomBar: false })));
      await this.ended(from(this.webView.sendMessageToMobile('logout')));
    } else {
      await this.signOutOAuth(nextPage);
    }
    await this.cleanup.cleanupApplication();
  }

  async signOutOAuth(nextPage?: string): Promise<void> {
    // Another window may have signed out first.
    const refreshToken = this.tokenStorage.hasToken() && this.tokenStorage.loadRefreshToken();
    this.auth.endSession();
    for (const key of Object.keys(localStorage)) if (key !== persistedStorage.key) localStorage.removeItem(key);
    sessionStorage.clear();
    if (nextPage) pageAskedFor.set(nextPage);
    const { tokenRevokeEndpoint, logoutEndpoint, clientId } = environment.oauth;
    if (refreshToken) await this.ended(this.http.post(tokenRevokeEndpoint, { refreshToken }));
    const query = new URLSearchParams({ client_id: clientId, post_logout_redirect_uri: redirectUri() });
    this.page.load(`${logoutEndpoint}?${query}`);
  }

  /** This phone no longer reports where it is. */
  async disableGeofencing(): Promise<void> {
    const id = this.metaData.mobileDeviceId;
    if (id) await this.ended(this.mobileDevices.updateMobileDevice(id, { geoTrackingEnabled: false }));
  }

  /** A sign-out goes on whatever the answer is. */
  private async ended(request: Observable<unknown>): Promise<void> {
    const answer$ = request.pipe(timeout(LONGEST_REQUEST_MS));
    await firstValueFrom(answer$).catch(() => undefined);
  }
}
