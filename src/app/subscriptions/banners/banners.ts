/*
 * Pairs each subscription banner's check with a loader for its component. The checks are imported
 * directly and the components only through dynamic imports, so a banner can be ruled out without
 * fetching its code. The checks inject what they need, so they have to be called in an injection
 * context and without arguments.
 */
import { HomeBanner } from '../../core/home-slots/home-slots';
import {
  canShowAssistPromotionBanner,
  canShowLastResortBanner,
  canShowReverseTrialBanner,
  canShowSalesBanner,
  canShowTwelveMonthsBanner,
  canShowVelinoReverseTrialBanner,
} from './banner-checks';

export const subscriptionBanners: HomeBanner[] = [
  {
    id: 'SALES',
    shouldBeShownFn: canShowSalesBanner,
    load: async () => (await import('./sales-banner.component')).SalesBannerComponent,
  },
  {
    id: 'ZV_PROMOTION',
    shouldBeShownFn: canShowReverseTrialBanner,
    load: async () => (await import('./zv-reverse-trial-banner.component')).ZvReverseTrialBannerComponent,
  },
  {
    id: 'ZV_12_MONTH_FREE_TRIAL',
    shouldBeShownFn: canShowTwelveMonthsBanner,
    load: async () => (await import('./twelve-months-banner.component')).TwelveMonthsBannerComponent,
  },
  {
    id: 'ZV_LAST_RESORT_BANNER',
    shouldBeShownFn: canShowLastResortBanner,
    load: async () => (await import('./last-resort-banner.component')).LastResortBannerComponent,
  },
  {
    id: 'PERMANENT_ASSIST_PROMOTION',
    shouldBeShownFn: canShowAssistPromotionBanner,
    // Its check, like the two before it, asks for a home without the subscription, so several of
    // them can hold at once.
    load: async () => (await import('./assist-promotion-banner.component')).AssistPromotionBannerComponent,
  },
  {
    id: 'VELINO_REVERSE_TRIAL',
    shouldBeShownFn: canShowVelinoReverseTrialBanner,
    // The opposite case: this one needs a home that already has Velino, in a reverse trial.
    load: async () => (await import('./velino-reverse-trial-banner.component')).VelinoReverseTrialBannerComponent,
  },
];
