import { Signal, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { FEATURE_FLAG_TOKENS } from '../../core/home/feature-flags';
import { homeHasSorvo } from '../../core/skills/home-skills';
import { BannerDescriptionComponent, BannerHeaderComponent } from '../../ui-kit/notices/banner-slots';
import { BannerComponent } from '../../ui-kit/notices/banner.component';
import { BannerService } from '../../ui-kit/notices/banner.service';

export const BANNER_PARTS = [BannerComponent, BannerDescriptionComponent, BannerHeaderComponent] as const;

/** Some homes get banners without a close button. For injection contexts. */
export const isDismissalPrevented = (): Signal<boolean> =>
  toSignal(inject(FEATURE_FLAG_TOKENS.ASSIST_BANNER_TEST_HIDE_DISMISSAL), { initialValue: false });

/** A banner that offers the subscription goes once the home has it. For injection contexts. */
export function dismissWhenSubscribed(): void {
  const banners = inject(BannerService);
  homeHasSorvo()
    .pipe(filter(Boolean), takeUntilDestroyed())
    .subscribe(() => banners.dismissBanner());
}
