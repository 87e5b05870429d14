import { environment } from '../../base/environment';
import { DECLINED, DeepLink } from './deep-link-ways';

/** Letters that confirm a tariff account, and notifications about prices, carry links of the web application. */
export const tariffLink: DeepLink = {
  pattern:
    /^https:\/\/([^/]+)\/\w{2}\/tariff\/(?:(onboarding|home|settings)\/verify\?token=(.+)|home\/hourly\/prices)$/,
  worksWithoutHome: true,
  open({ onHomeTab, onSettingsTab, hasHome, paths, goTo, router, analytics }, [, host, origin, token], log) {
    if (!environment.webAppHosts.includes(host) || !(token || hasHome())) return DECLINED;
    if (!origin) {
      analytics.trackClickEvent('tariff', { event_label: 'priceNotification' });
      log('Navigating to Tariff Price view');
      return onHomeTab(paths.tariffHourlyPricesStack());
    }
    log('Navigating to Tariff verification view');
    const queryParams = { token };
    // The home setup has no place in the stacks, and turns away a user who has got a home since the letter was sent.
    if (!hasHome()) return router.navigate([paths.homeSetupPath('tariff/verify')], { queryParams });
    if (origin === 'home') return onHomeTab(paths.homeStack());
    return onSettingsTab(
      paths.electricityTariffVerifySettingsStack(token),
      () => void goTo.electricityTariffSettings('verify', { queryParams }),
    );
  },
};
