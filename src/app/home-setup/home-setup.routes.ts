import { Routes } from '@angular/router';
import { AnalyticsConsentComponent } from '../background/consent/analytics-consent/analytics-consent.component';
import { pendingInvitation } from '../core/stored-items/pending-invitation';
import { AssetSelectionComponent } from './asset-selection/asset-selection.component';
import { HomeAddressComponent } from './home-address/home-address.component';
import { HomeNameComponent } from './home-name/home-name.component';
import { HomeSetupComponent } from './home-setup.component';
import { HomeSetupGuard } from './home-setup.guard';
import { JoinHomeComponent } from './join-home/join-home.component';
import { keepInvitation } from './join-home/keep-invitation';
import { WelcomeComponent } from './welcome/welcome.component';

/** The pages of a user without a home, in a browser and inside the phone app. The shell hands in those of other features. */
export const homeSetupRoutes = (furtherSteps: Routes): Routes => [
  {
    path: '',
    component: HomeSetupComponent,
    canActivateChild: [HomeSetupGuard],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'welcome' },
      // Where a sign-in ends: whoever came by an invitation goes on with it.
      { path: 'start', redirectTo: () => (pendingInvitation.get() ? 'join-home' : 'asset-selection') },
      { path: 'asset-selection', component: AssetSelectionComponent },
      { path: 'welcome', component: WelcomeComponent },
      { path: 'home-name', component: HomeNameComponent },
      { path: 'home-address', component: HomeAddressComponent },
      { path: 'join-home', component: JoinHomeComponent, canMatch: [keepInvitation] },
      { path: 'consent/analytics', component: AnalyticsConsentComponent },
      ...furtherSteps,
    ],
  },
];
