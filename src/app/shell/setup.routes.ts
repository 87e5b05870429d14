import { Routes } from '@angular/router';
import { homeSetupRoutes } from '../home-setup/home-setup.routes';
import { linkingSteps } from '../tariffs/linking/tariff-linking.routes';

/** The home setup, with the steps that other features add to it. */
export const setupRoutes: Routes = homeSetupRoutes([linkingSteps('tariff', 'onboarding')]);
