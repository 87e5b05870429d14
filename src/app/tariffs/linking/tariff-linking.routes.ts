import { inject } from '@angular/core';
import { RedirectFunction, Route, Router, Routes } from '@angular/router';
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
 * The home setup turns away users who have a home, and the settings those who have none. So for a user who is signed in
 * the home decides, and the link is not lost on the way.
 */
const toVerification =
  (contextOfLink: TariffLinkingContext): RedirectFunction =>
  ({ queryParams }) => {
    const storage = inject(TokenStorageService);
    const context = !storage.hasToken() ? contextOfLink : storage.getHomeId() ? 'settings' : 'onboarding';
    return inject(Router).createUrlTree([VERIFY_PATHS[context]], { queryParams: { token: queryParams['token'] } });
  };

/** Where the links of the e-mails lead. */
export const FeatureTariffLinkRoutes: Routes = (['onboarding', 'settings'] as const).map((context) => ({
  path: `${context}/verify`,
  redirectTo: toVerification(context),
}));
