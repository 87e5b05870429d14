import { inject } from '@angular/core';
import { CanActivateFn, Route, Router, Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { TokenStorageService } from '../../core/sign-in/token-storage.service';
import type { TariffLinkingContext } from './linking-results';
import { provideLinkingFlow } from './tariff-linking-flow';

const data = { isFullScreen: true };

const FeatureTariffLinkOnboardingRoutes: Routes = [
  {
    path: 'customer-number',
    data,
    loadComponent: lazy(async () => (await import('./tariff-linking-start.component')).TariffLinkingStartComponent),
  },
  {
    path: 'email-sent',
    data,
    loadComponent: lazy(
      async () => (await import('./tariff-linking-email-sent.component')).TariffLinkingEmailSentComponent,
    ),
  },
  {
    path: 'verify',
    data,
    loadComponent: lazy(
      async () => (await import('./tariff-linking-verification.component')).TariffLinkingVerificationComponent,
    ),
  },
];

/** The three steps, for the home setup and for the settings. */
export const linkingSteps = (path: string, context: TariffLinkingContext): Route => ({
  path,
  providers: [provideLinkingFlow(context)],
  children: FeatureTariffLinkOnboardingRoutes,
});

const VERIFY_PATHS: Record<TariffLinkingContext, string> = {
  onboarding: '/home-setup/tariff/verify',
  settings: '/main/settings/home/electricity-tariff/link/verify',
};

/**
 * The home setup turns away users who have a home, and the settings those who have none. So the home decides where a
 * link is verified, not the context that it names. This is a guard, because a redirect would come before the sign-in.
 */
const toVerification: CanActivateFn = ({ queryParams }) => {
  const storage = inject(TokenStorageService);
  const context = storage.hasToken() && storage.getHomeId() ? 'settings' : 'onboarding';
  return inject(Router).createUrlTree([VERIFY_PATHS[context]], { queryParams: { token: queryParams['token'] } });
};

/** Where the links of the e-mails lead. */
export const FeatureTariffLinkRoutes: Routes = Object.keys(VERIFY_PATHS).map((context) => ({
  path: `${context}/verify`,
  canActivate: [toVerification],
  children: [],
}));
