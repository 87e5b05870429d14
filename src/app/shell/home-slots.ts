import { Provider } from '@angular/core';
import { iterableBanner, iterableOverlays } from '../background/in-app-messages/home-entries';
import { DEMO_TILES, HOME_BANNERS, HOME_NOTICES, HOME_TILES } from '../core/home-slots/home-slots';
import { domesticHotWater } from '../home/hot-water/home-entries';
import {
  addDevice,
  depletedBattery,
  kaldero,
  lowBattery,
  mountingErrors,
  shop,
  torvella,
  unfinishedInstallation,
} from '../home/notices/home-entries';

/** What the features show on the home screen, in this order. */
export const homeSlots: Provider[] = [
  {
    provide: HOME_NOTICES,
    useValue: [iterableOverlays, unfinishedInstallation, mountingErrors, addDevice, shop, depletedBattery, lowBattery],
  },
  { provide: HOME_TILES, useValue: [domesticHotWater, torvella, kaldero] },
  { provide: HOME_BANNERS, useValue: [iterableBanner] },
];

/** Air comfort, geofencing, Valtry, Tendra and assist, in this order. */
export const demoSlots: Provider[] = [{ provide: DEMO_TILES, useValue: [] }];
