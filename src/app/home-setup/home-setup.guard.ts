/*
 * Decides whether a page of the home setup opens or the visit goes elsewhere. The token check of
 * the base class comes first, and handleRedirect then adds the rules of the setup: the home is
 * looked at before the consent. A user is sent to the consent page at most once, which the guard
 * remembers in a field.
 */
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivateChild, GuardResult, RouterStateSnapshot } from '@angular/router';
import { Observable, map, of } from 'rxjs';
import { firstWithin } from '../base/streams';
import { AnalyticsConsentService } from '../background/consent/analytics-consent.service';
import { TokenGuardBase } from '../core/sign-in/token-guard-base';
import { CompatibilityService } from '../host/bridge/compatibility.service';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { NavigationService } from '../host/navigation/navigation.service';
import { QueryParamService } from '../host/navigation/query-param.service';

const CONSENT_PAGE = 'consent/analytics';
const CONSENT_WAIT_MS = 5000;

/** Keeps users who have a home out of the home setup, and asks new ones about usage data first. */
@Injectable({ providedIn: 'root' })
export class HomeSetupGuard extends TokenGuardBase implements CanActivateChild {
  protected override readonly className = 'HomeSetupGuard';
  private readonly compatibility = inject(CompatibilityService);
  private readonly consent = inject(AnalyticsConsentService);
  private readonly query = inject(QueryParamService);
  private readonly paths = inject(NavigationHelper);
  /**
   * The guard is a single instance for the whole app, so this outlasts navigations and is
   * forgotten when the app is loaded anew.
   */
  private wasSentToConsent = false;

  canActivateChild(_childRoute: ActivatedRouteSnapshot, state: RouterStateSnapshot): Promise<GuardResult> {
    return this.checkForTokenAndRedirect(state);
  }

  protected override handleRedirect({ url }: RouterStateSnapshot): Observable<GuardResult> {
    // The consent page must pass while undecided. Otherwise opening it would count as a second
    // attempt and be reported.
    const isConsentPage = url.includes(CONSENT_PAGE);
    // A home id of 0 counts as no home. Users with a home may still open an invitation or the
    // consent page.
    if (this.tokenStorage.getHomeId() && !url.includes('/join-home') && !isConsentPage) {
      const { MOBILE_DEVICE_SETUP_WEBVIEW_PATH, HOME_WEBAPP_PATH } = NavigationService;
      return of(this.router.createUrlTree([this.isWebView ? MOBILE_DEVICE_SETUP_WEBVIEW_PATH : HOME_WEBAPP_PATH]));
    }
    // Where the host does not support this question, setup goes on without it.
    if (!this.compatibility.supportsAnalyticsConsentAfterAccountCreation()) return of(true);
    // The home screen asks again, so a phone that does not answer stops nobody here.
    return firstWithin(this.consent.isAnalyticsConsentDecided(), CONSENT_WAIT_MS, true).pipe(
      map((isDecided) => (isDecided || isConsentPage ? true : this.askOnce(url))),
    );
  }

  private askOnce(url: string): GuardResult {
    // Letting the second visit through keeps a decision that never arrives from sending the user
    // round in circles.
    if (this.wasSentToConsent) {
      this.reporting.reportAsWarning(
        'Tried additional consent navigation after already navigated to consent. Consent state: ' +
          this.query.get('analyticsConsentGranted'),
      );
      return true;
    }
    this.wasSentToConsent = true;
    // The wanted address travels along as a parameter: /start gives redirect=%2Fstart.
    return this.router.createUrlTree([this.paths.homeSetupPath(CONSENT_PAGE)], { queryParams: { redirect: url } });
  }
}
