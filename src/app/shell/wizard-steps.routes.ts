import { Routes } from '@angular/router';

/** The steps that the wizards add to the flow of adding a device. */
export const wizardSteps: Routes = [
  // Wi-Fi

  // Matter and Thread
];
