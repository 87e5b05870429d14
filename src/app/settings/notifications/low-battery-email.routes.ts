import { Routes } from '@angular/router';

/** The address in the e-mails about low batteries. Whoever is not signed in comes to the page after the sign-in. */
export const FeatureLowBatteryEmailSettingsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/main/settings/notifications/low-battery' },
];
