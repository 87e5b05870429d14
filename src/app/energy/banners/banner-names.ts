/** The backend's names for two of the banners. */
export const PROMOTION_BANNER = 'heatingSeasonHasStarted';
export const READINGS_BANNER = 'readingsAreDue';
