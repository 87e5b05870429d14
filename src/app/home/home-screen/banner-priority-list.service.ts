/*
 * Turns the available banners and the dismissals into at most one banner for the home screen. Each
 * new list and each dismissal starts a decision, which first looks at the quiet time and then asks
 * the banners in turn. The resulting id is matched with the list again to give the entry that is
 * shown.
 */
import { EnvironmentInjector, Injectable, computed, inject, runInInjectionContext, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, combineLatest, map, shareReplay, switchMap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { environment } from '../../base/environment';
import { HOME_ENTRIES, inOrder } from '../../core/features/feature-entries';
import { BANNER_ORDER, HomeBanner, HomeBannerId, HomeSlotEntry } from '../../core/home-slots/home-slots';
import { BannerService, bannerLastDismiss } from '../../ui-kit/notices/banner.service';

const DAY_MS = 86_400_000;
const QUIET_MS = 30_000;

/** Chooses the one banner of the home screen, and none for a while after the user has dismissed any. */
@Injectable({ providedIn: 'root' })
export class BannerPriorityListService {
  private readonly banners$ = inject(HOME_ENTRIES).pipe(map(({ banners }) => inOrder(BANNER_ORDER, banners)));
  private readonly injector = inject(EnvironmentInjector);

  /**
   * `switchMap` drops the result of a decision that a newer one has overtaken. The replay keeps
   * its subscription without subscribers, so several readers share one decision instead of each
   * running the checks.
   */
  readonly displayableBanner$: Observable<HomeBannerId | undefined> = combineLatest([
    this.banners$,
    inject(BannerService).bannerWasDismissed$,
  ]).pipe(
    switchMap(([banners]) => this.decide(banners)),
    shareReplay({ bufferSize: 1, refCount: false }),
  );

  private readonly banners = toSignal(this.banners$);
  private readonly decision = toSignal(this.displayableBanner$);
  /**
   * Undefined while no decision has been made, when none is due, or when the chosen id is no
   * longer in the list.
   */
  readonly banner = computed((): HomeSlotEntry | undefined => {
    const chosen = this.banners()?.find(({ id }) => id === this.decision());
    return chosen && { ...chosen, visible: signal(true) };
  });

  private async decide(banners: HomeBanner[]): Promise<HomeBannerId | undefined> {
    const decision = this.isQuiet() ? undefined : await this.findFirst(banners);
    AppLogger.log('BannerService', `Decided to display banner: ${decision}`)();
    return decision;
  }

  private isQuiet(): boolean {
    const dismissed = bannerLastDismiss.get()?.getTime();
    if (dismissed === undefined) return false;
    // In production a dismissal 20 hours ago still counts, one 25 hours ago does not. The end of
    // the quiet time does not itself start a new decision.
    return Date.now() < dismissed + (environment.envName === 'production' ? DAY_MS : QUIET_MS);
  }

  private async findFirst(banners: HomeBanner[]): Promise<HomeBannerId | undefined> {
    try {
      for (const { id, load, shouldBeShownFn } of banners) {
        // Checks run one after another, and those after the first yes are not called. The
        // injection context lets a check call `inject`, but only before its first `await`.
        if (!(await runInInjectionContext(this.injector, shouldBeShownFn))) continue;
        // The banner is loaded first, because its place grows once it is named. The slot tries a failed load again.
        await load().catch(() => undefined);
        return id;
      }
    } catch (error) {
      const text = 'Error while trying to execute BannerPriorityListShouldBeShownFn ';
      AppLogger.log('BannerPriorityListComponent', text, String(error))();
      // eslint-disable-next-line no-console -- The logged line lacks the stack.
      console.error(error);
    }
    return undefined;
  }
}
