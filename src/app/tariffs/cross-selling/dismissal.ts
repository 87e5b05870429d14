/** A persisted item of the home and the account. Once it is "true", the banner never comes again. */
export const CROSS_SELLING_DISMISSED_KEY = 'tariffCrossSellingBannerDismissed';
