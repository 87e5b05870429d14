import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult, RouterStateSnapshot } from '@angular/router';
import { Observable, map } from 'rxjs';
import { freshLogin } from '../../core/sign-in/oauth.service';
import { TokenGuardBase } from '../../core/sign-in/token-guard-base';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { AnalyticsConsentService } from './analytics-consent.service';

/** Leads to the consent page while the user has not decided, at most until the first page that was allowed. */
@Injectable({ providedIn: 'root' })
export class AnalyticsConsentGuard extends TokenGuardBase implements CanActivate {
  protected override readonly className = 'AnalyticsConsentGuard';
  private readonly consent = inject(AnalyticsConsentService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly compatibility = inject(CompatibilityService);
  private hasPassed = false;

  canActivate(_route: ActivatedRouteSnapshot, state: RouterStateSnapshot): true | Promise<GuardResult> {
    return this.hasPassed || state.url.includes('/consents/') ? true : this.checkForTokenAndRedirect(state);
  }

  protected override handleRedirect({ url }: RouterStateSnapshot): Observable<GuardResult> {
    return this.consent.isAnalyticsConsentDecided().pipe(
      map((isDecided) => {
        if (!isDecided && this.mayAskNow()) {
          const isHome = this.isWebView || url === '/main/home';
          const extras = isHome ? undefined : { queryParams: { redirect: url } };
          return this.stackRouter.replaceInsideGuardAndRedirect([this.paths.consentsPath('analytics')], extras);
        }
        if (isDecided && !this.isWebView) freshLogin.remove();
        this.hasPassed = true;
        return true;
      }),
    );
  }

  private mayAskNow(): boolean {
    if (!this.isWebView) return freshLogin.get() === true;
    return location.pathname.includes(this.paths.homeSetupPath()) || this.compatibility.supportsGdprOnHomeScreen();
  }
}
