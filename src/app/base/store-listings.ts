/** Where the phone app is offered. The codes in `assets/images/app-store` lead to the same addresses. */
export const STORE_LISTINGS = {
  IOS: 'https://apps.apple.com/app/kivo',
  ANDROID: 'https://play.google.com/store/apps/details?id=app.kivo',
};
