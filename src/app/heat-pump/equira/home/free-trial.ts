/** The promotion's notification, which is pending until the banner is closed or opened. */
export const FREE_TRIAL_NOTIFICATION = 'equiraHpFreeTrial';
