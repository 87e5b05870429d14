import { Routes } from '@angular/router';
import { AnalyticsConsentComponent } from '../../background/consent/analytics-consent/analytics-consent.component';
import { consentNeededGuard } from './consent-needed.guard';
import { ConsentsLifecycleComponent } from './consents-lifecycle.component';
import { DataSharingConsentContainerComponent } from './data-sharing-consent-container.component';
import { ServicesConsentContainerComponent } from './services-consent-container.component';

/** What a home or its partner asks for before the home screen opens. */
export const consentsRoutes: Routes = [
  {
    path: '',
    component: ConsentsLifecycleComponent,
    children: [
      { path: 'analytics', component: AnalyticsConsentComponent },
      { path: 'data-sharing', canActivate: [consentNeededGuard], component: DataSharingConsentContainerComponent },
      { path: 'services', canActivate: [consentNeededGuard], component: ServicesConsentContainerComponent },
    ],
  },
];
