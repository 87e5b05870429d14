/*
 * Adds marketing messages to the home screen, as a banner and as overlays. Both take the store
 * from `IN_APP_MESSAGES` and show nothing where there is none; their components are loaded on
 * demand.
 */
import { computed, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom } from 'rxjs';
import { firstWithin } from '../../base/streams';
import { FeatureEntries } from '../../core/features/feature-entries';
import { HomeBanner, HomeExtra } from '../../core/home-slots/home-slots';
import { IN_APP_MESSAGES } from './in-app-messages';

/** The first messages come shortly after the home screen. Other banners wait for this one's answer. */
const WAIT_MS = 5000;

/**
 * `inject` and `toObservable` need the injection context, which is gone after the first `await`.
 */
async function hasBannerMessage(): Promise<boolean> {
  const store = inject(IN_APP_MESSAGES);
  if (!store) return false;
  // The answer is known once the store is ready and either switched off or has fetched at least
  // once. After `WAIT_MS` the banner is decided with whatever is there.
  const isKnown = computed(() => store.initialized() && (!store.enabled() || store.lastFetchTimestamp() !== null));
  await firstValueFrom(firstWithin(toObservable(isKnown).pipe(filter(Boolean)), WAIT_MS, false));
  return !!store.nextBanner();
}

const iterableBanner: HomeBanner = {
  id: 'ITERABLE_BANNER',
  load: async () => (await import('./iterable-banner.component')).IterableBannerComponent,
  shouldBeShownFn: hasBannerMessage,
};

const iterableOverlays = (): HomeExtra => ({
  id: 'in-app-overlays',
  visible: inject(IN_APP_MESSAGES)?.enabled ?? signal(false),
  load: async () => (await import('./iterable-overlay-manager.component')).IterableOverlayManagerComponent,
});

export const inAppMessageEntries: FeatureEntries = { banners: [iterableBanner], extras: [iterableOverlays] };
