import { Routes } from '@angular/router';

/** From the code on the label to a device in the home. */
export const registrationSteps: Routes = [];
