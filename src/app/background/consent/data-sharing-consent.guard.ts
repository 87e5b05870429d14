/*
 * Holds a navigation until it is known whether the home's partner still needs a data sharing
 * consent, and sends the user to the consent page if so. The resident is asked first, and the home
 * is looked at when there is a home id. A single flag, kept for the life of the service, stops the
 * question from coming back.
 */
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult, RouterStateSnapshot } from '@angular/router';
import { Observable, map, of, switchMap, take } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { AccountService } from '../../core/account/account.service';
import { isDataSharingConsentMissing } from '../../core/home/consents';
import { Home } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';

/** A home that came through a partner may ask for a consent before it opens. Checked once per page load. */
@Injectable({ providedIn: 'root' })
export class DataSharingConsentGuard implements CanActivate {
  private readonly CLASS_NAME = 'DataSharingConsentGuard';
  private readonly account = inject(AccountService);
  private readonly homes = inject(HomeFacade);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private alreadyChecked = false;

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    // A consent page passes without using up the check, so opening one directly does not redirect,
    // and the next other page is still examined.
    if (this.alreadyChecked || url.includes('/consents/')) return of(true);
    AppLogger.log(this.CLASS_NAME, 'Check if data sharing consent was granted.')();
    return this.account.getCurrentResident().pipe(
      take(1),
      switchMap(({ hasHomeId }) => {
        if (hasHomeId) return this.homes.firstHomeOrFailure$.pipe(map((home) => this.check(home)));
        AppLogger.log(this.CLASS_NAME, 'Data sharing check not possible, because home id is missing.')();
        // Having no home id also settles the check for this page load.
        this.alreadyChecked = true;
        return of(true);
      }),
    );
  }

  /** A home that could not be loaded is looked at with the next navigation. */
  private check(home: Home | undefined): GuardResult {
    // Set before the redirect is returned, so a user who leaves the consent page without agreeing
    // can move on. For `undefined` it stays false and the navigation passes.
    this.alreadyChecked = !!home;
    return home && isDataSharingConsentMissing(home)
      ? this.stackRouter.replaceInsideGuardAndRedirect([this.paths.consentsPath('data-sharing')])
      : true;
  }
}
