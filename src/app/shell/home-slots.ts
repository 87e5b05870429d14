import { Provider } from '@angular/core';
import { iterableBanner, iterableOverlays } from '../background/in-app-messages/home-entries';
import { HOME_BANNERS, HOME_NOTICES } from '../core/home-slots/home-slots';

/** What the features show on the home screen, in this order. */
export const homeSlots: Provider[] = [
  { provide: HOME_NOTICES, useValue: [iterableOverlays] },
  { provide: HOME_BANNERS, useValue: [iterableBanner] },
];
