import { Routes } from '@angular/router';
import { matterSteps } from '../installation/wizards/matter/matter-steps.routes';
import { wifiSteps } from '../installation/wizards/wifi/wifi-steps.routes';

/** The steps that the wizards add to the flow of adding a device. */
export const wizardSteps: Routes = [
  // Wi-Fi
  ...wifiSteps,

  // Matter and Thread
  ...matterSteps,
];
