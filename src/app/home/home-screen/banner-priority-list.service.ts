import { EnvironmentInjector, Injectable, inject, runInInjectionContext } from '@angular/core';
import { Observable, defer, shareReplay, switchMap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { environment } from '../../base/environment';
import { HOME_BANNERS, HomeBannerId } from '../../core/home-slots/home-slots';
import { BannerService, bannerLastDismiss } from '../../ui-kit/notices/banner.service';

const DAY_MS = 86_400_000;
const QUIET_MS = 30_000;

/** Chooses the one banner of the home screen, and none for a while after the user has dismissed any. */
@Injectable({ providedIn: 'root' })
export class BannerPriorityListService {
  private readonly banners = inject(HOME_BANNERS);
  private readonly injector = inject(EnvironmentInjector);

  readonly displayableBanner$: Observable<HomeBannerId | undefined> = inject(BannerService).bannerWasDismissed$.pipe(
    switchMap(() => defer(() => this.decide())),
    shareReplay({ bufferSize: 1, refCount: false }),
  );

  private async decide(): Promise<HomeBannerId | undefined> {
    const decision = this.isQuiet() ? undefined : await this.findFirst();
    AppLogger.log('BannerService', `Decided to display banner: ${decision}`)();
    return decision;
  }

  private isQuiet(): boolean {
    const dismissed = bannerLastDismiss.get()?.getTime();
    if (dismissed === undefined) return false;
    return Date.now() < dismissed + (environment.envName === 'production' ? DAY_MS : QUIET_MS);
  }

  private async findFirst(): Promise<HomeBannerId | undefined> {
    try {
      for (const { id, shouldBeShownFn } of this.banners)
        if (await runInInjectionContext(this.injector, shouldBeShownFn)) return id;
    } catch (error) {
      const text = 'Error while trying to execute BannerPriorityListShouldBeShownFn ';
      AppLogger.log('BannerPriorityListComponent', text, String(error))();
      console.error(error);
    }
    return undefined;
  }
}
