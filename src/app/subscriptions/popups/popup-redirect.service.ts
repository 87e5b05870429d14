/*
 * Decides which popup may open over the home screen and pushes it onto the stack router. The
 * onboarding is asked about first; the promotions are loaded if it is not due, and the pending
 * notification ids are then tried in a fixed order of rank. Both questions are asynchronous, so
 * the home screen is checked after the answers and just before the push. Errors are passed on to
 * the caller.
 */
import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { hasSorvo } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { PromotionStateService } from '../../core/skills/promotion-state.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import type { StackEntry } from '../../host/navigation/stack-state';
import { LAST_RESORT_POPUPS, notificationIds } from '../promotions';
import { shouldVelinoOnboardingBeShownFn } from './velino-onboarding';

/** Opens the most important of the popups that wait for the user, and no other. */
@Injectable({ providedIn: 'root' })
export class PopupRedirectService {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly promotions = inject(PromotionStateService);
  private readonly compatibility = inject(CompatibilityService);
  /**
   * Values without a home are skipped, so firstValueFrom waits for a real home instead of judging
   * an empty one.
   */
  private readonly home$ = inject(HomeFacade).home$.pipe(filter((home) => !!home));

  async redirectToPopupIfNecessary(): Promise<void> {
    const navigation = (await this.getNewInAppNavigation()) ?? (await this.getSorvoNavigation());
    // The answers may come late. A user who has opened something meanwhile gets the popup another time.
    if (navigation && this.isRestingOnHome()) await this.stackRouter.pushRouteIfActive(...navigation);
  }

  private async getNewInAppNavigation(): Promise<StackEntry | undefined> {
    // The function calls inject, and inside a method there is no injection context unless one is
    // supplied here.
    const isDue = await runInInjectionContext(this.injector, shouldVelinoOnboardingBeShownFn);
    return isDue ? [[this.paths.newInAppVelinoOnboardingPath()]] : undefined;
  }

  private async getSorvoNavigation(): Promise<StackEntry | undefined> {
    // A stream that completes without a value gives undefined here instead of rejecting; an error
    // still rejects.
    const record = await firstValueFrom(this.promotions.load(), { defaultValue: undefined });
    const path = await this.findPath(notificationIds(record));
    return path ? [[path], { queryParams: { animate: true } }] : undefined;
  }

  private async findPath(pending: string[]): Promise<string | undefined> {
    // The order of LAST_RESORT_POPUPS decides, not that of pending: with both offers waiting, the
    // intro wins even if the expiring id comes first.
    const lastResort = LAST_RESORT_POPUPS.find((id) => pending.includes(id));
    if (lastResort) return this.paths.sorvoLastResortPath(lastResort);
    if (pending.includes('zvTrialIntroPopup')) return this.paths.sorvoReverseTrialPath('activation');
    // Without support for the screen the search goes on, so a pending zvTrialActivateZVPopup can
    // still open.
    if (pending.includes('zvTrialKeepZVPopup') && this.compatibility.supportsZvReverseTrialUpsellingScreen())
      return this.paths.sorvoReverseTrialPath('reminder');
    if (pending.includes('zvTrialActivateZVPopup')) return this.paths.sorvoReverseTrialPath('reactivation');
    if (!pending.includes('zvOneYearFree')) return undefined;

    const home = await firstValueFrom(this.home$);
    // The free year needs a home without Sorvo, from the web shop partner, with at least one zone.
    // As the last candidate, it leaves nothing to open if it fails.
    const qualifies = !hasSorvo(home) && home.partner === 'ZV_12M_WEBSHOP' && home.zonesCount > 0;
    return qualifies ? this.paths.sorvoTwelveMonthsTrialPath() : undefined;
  }

  private isRestingOnHome(): boolean {
    // The query is cut off before comparing, so /main/home?x=1 counts as home, while a navigation
    // under way does not.
    const isOnHome = !this.router.currentNavigation() && this.router.url.split('?')[0] === this.paths.homePath();
    // A message or a dialog may lie above the home screen without an address of its own.
    return isOnHome && !document.querySelector('[aria-modal="true"]');
  }
}
