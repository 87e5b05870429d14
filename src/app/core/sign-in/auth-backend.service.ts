/*
 * Signs in customer support in two passes over the same route. The first stores the home and the
 * redirect address and leaves for the sign-in; the second, back with a code or an existing
 * session, swaps the support token for a home token and loads the target page. The guard never
 * lets the route open: it answers false or throws.
 */
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, ParamMap } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { environment } from '../../base/environment';
import { PageLocation } from '../../base/page-location';
import { ownAddress } from '../../base/paths';
import { asText, storedItem } from '../../base/stored-item';
import { AuthMode, AuthService, backendAccessHomeId } from './auth.service';
import { ErrorModalService } from '../http/error-modal.service';
import { OAuthService } from './oauth.service';

/**
 * Lies in the local storage to outlast the trip to the sign-in page.
 */
const backendAccessRedirectUrl = storedItem('local', 'backendAccessRedirectUrl', asText);

/** Customer support signs in through a user pool of its own and gets a token for one customer's home. */
@Injectable()
export class AuthBackendService extends AuthService {
  private readonly CLASS_NAME = 'AuthBackendService';
  private readonly oauth = inject(OAuthService);
  private readonly page = inject(PageLocation);
  private readonly errorModal = inject(ErrorModalService);

  override getMode(): AuthMode {
    return 'Backend';
  }

  override async canActivate({ queryParamMap }: ActivatedRouteSnapshot): Promise<boolean> {
    try {
      return await this.openHome(queryParamMap);
    } catch (error) {
      this.errorModal.showHttpErrorModal(error);
      throw error;
    }
  }

  override renewAccessToken(): void {
    // The page only fetches a token and leaves.
  }

  private async openHome(query: ParamMap): Promise<boolean> {
    // Loaded on demand, so the other sign-in modes do without this code.
    const identity = await import('./support-identity');
    identity.configure(environment.supportSignIn);
    const homeId = query.get('homeId');
    const redirectUrl = query.get('redirectUrl');
    // The way back from the sign-in need not carry these parameters; what is missing leaves the
    // stored value as it is.
    if (homeId) backendAccessHomeId.set(Number(homeId));
    if (redirectUrl) backendAccessRedirectUrl.set(redirectUrl);

    // A code in the address means that the sign-in has just sent the browser back, so it must not
    // be started again.
    if (!query.has('code') && !(await identity.isSignedIn())) {
      AppLogger.log(this.CLASS_NAME, 'Signing in with Google.')();
      await identity.signIn();
      return false;
    }
    AppLogger.log(this.CLASS_NAME, 'Step 1 completed.')();
    await this.authenticate(identity);

    // Only an address of this application is followed.
    const target = ownAddress(backendAccessRedirectUrl.get()) ?? 'main/home';
    // Removed before leaving, or a later visit without a redirect address would end up at this
    // one.
    backendAccessRedirectUrl.remove();
    AppLogger.log(this.CLASS_NAME, `Step 2 completed. Redirecting to: ${target}`)();
    this.page.load(target);
    return false;
  }

  private async authenticate(identity: { accessToken: () => Promise<string> }): Promise<void> {
    try {
      const supportToken = await identity.accessToken();
      const token = await firstValueFrom(this.oauth.getBackendToken(this.retrieveBackendHomeId(), supportToken));
      this.afterTokenReceived(token, false);
    } catch (error) {
      this.afterTokenRequestFailed(error);
      // Thrown on so that canActivate shows the error and openHome does not go on to the redirect.
      throw error;
    }
  }
}
