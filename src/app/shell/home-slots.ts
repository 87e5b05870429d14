import { Provider } from '@angular/core';
import { HOME_NOTICES, HOME_TILES } from '../core/home-slots/home-slots';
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
    useValue: [unfinishedInstallation, mountingErrors, addDevice, shop, depletedBattery, lowBattery],
  },
  { provide: HOME_TILES, useValue: [torvella, kaldero] },
];
