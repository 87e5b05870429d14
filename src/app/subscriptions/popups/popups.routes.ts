/*
 * Maps the addresses of the promotion popups to their components, in four route lists that the
 * parent routes load lazily.
 */
import { Routes } from '@angular/router';
import { velinoAvailableGuard } from '../velino-available.guard';
import { ActivationPhasePanelComponent } from './activation-phase-panel.component';
import { LastResortPanelComponent } from './last-resort-panel.component';
import { ReactivationPhasePanelComponent } from './reactivation-phase-panel.component';
import { ReminderPhasePanelComponent } from './reminder-phase-panel.component';
import { TwelveMonthsTrialPanelComponent } from './twelve-months-trial-panel.component';
import { VelinoOnboardingComponent } from './velino-onboarding.component';

/**
 * These segments are the same words that PopupRedirectService passes to sorvoReverseTrialPath, so
 * both must change together.
 */
export const FeatureReverseTrialRoutes: Routes = [
  { path: 'activation', component: ActivationPhasePanelComponent },
  { path: 'reminder', component: ReminderPhasePanelComponent },
  { path: 'reactivation', component: ReactivationPhasePanelComponent },
];

export const FeatureTwelveMonthsTrialRoutes: Routes = [{ path: '', component: TwelveMonthsTrialPanelComponent }];

/**
 * The parameter name must stay equal to the key that LastResortPanelComponent reads from paramMap.
 */
export const FeatureLastResortTrialRoutes: Routes = [{ path: ':lastResortType', component: LastResortPanelComponent }];

export const FeatureNewInAppRoutes: Routes = [
  { path: 'velino', canActivate: [velinoAvailableGuard], component: VelinoOnboardingComponent },
];
