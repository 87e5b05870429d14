import { Routes } from '@angular/router';
import { matterSteps } from '../installation/wizards/matter/matter-steps.routes';

/** The steps that the wizards add to the flow of adding a device. */
export const wizardSteps: Routes = [
  // Wi-Fi

  // Matter and Thread
  ...matterSteps,
];
