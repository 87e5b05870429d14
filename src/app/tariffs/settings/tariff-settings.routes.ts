/*
 * Puts the settings page at the empty path, with the steps built by linkingSteps beside it.
 */
import { Routes } from '@angular/router';
import { linkingSteps } from '../linking/tariff-linking.routes';
import { TariffSettingsComponent } from './tariff-settings.component';

export const FeatureTariffSettingsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: TariffSettingsComponent },
  linkingSteps('link', 'settings'),
];
