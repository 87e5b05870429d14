/*
 * Registers Equira's places in the app: a home tile, two banners and a row in the settings menu.
 * Each entry joins a test of whether it shows with a lazy import, an action or both, so component
 * code is not fetched before its loader runs. The factories call `inject` and therefore need an
 * injection context.
 */
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom } from 'rxjs';
import { hasEquiraHpSkill } from '../../core/equira/equira';
import { PublicEquiraApi } from '../../core/equira/public-equira-api.service';
import { FeatureEntries } from '../../core/features/feature-entries';
import { HomeExtra, HomeTile } from '../../core/home-slots/home-slots';
import { HomeFacade } from '../../core/home/home.facade';
import { whenHome } from '../../core/home/when-home';
import { SettingsMenuRow, skillIcon } from '../../core/settings-slots/settings-slots';
import { PromotionStateService } from '../../core/skills/promotion-state.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { FREE_TRIAL_NOTIFICATION } from './home/free-trial';

/**
 * The tile stays hidden until the API has given its first value.
 */
function tile(): HomeTile {
  const publicEquiraAPI = inject(PublicEquiraApi);
  const extras = { queryParams: { animate: true } };
  return {
    id: 'equira',
    visible: toSignal(publicEquiraAPI.isEquiraHpWidgetAvailable$, { initialValue: false }),
    load: async () => (await import('./home/equira-hp-widget.component')).EquiraHpWidgetComponent,
    open: () => void publicEquiraAPI.pushEquiraHpOverviewRouteOrGoToUpselling('equira-hp-widget', extras),
  };
}

const tariffBanner = (): HomeExtra => ({
  id: 'tariff-banner',
  visible: whenHome(hasEquiraHpSkill),
  load: async () => (await import('./home/electricity-tariff-banner.component')).ElectricityTariffBannerComponent,
});

/**
 * The services are default parameters so that `inject` runs before the first `await`, after which
 * the injection context is gone.
 */
async function offersFreeTrial(homes = inject(HomeFacade), promotions = inject(PromotionStateService)) {
  const home = await firstValueFrom(homes.home$.pipe(filter(Boolean)));
  // A home without a heat pump, or one that has the skill already, is answered without loading the
  // promotions.
  if (!home.isHeatPumpInstalled || hasEquiraHpSkill(home)) return false;
  const { notifications } = await firstValueFrom(promotions.load());
  return notifications.some(({ id }) => id === FREE_TRIAL_NOTIFICATION);
}

function menuRow(): SettingsMenuRow {
  const goTo = inject(GoToNavigator);
  const hasSkill = whenHome(hasEquiraHpSkill);
  return {
    id: 'equira-hp',
    label: 'Equira',
    icon: skillIcon('equira-hp-skill-icon', 'equira-hp icon'),
    visible: toSignal(inject(PublicEquiraApi).isEquiraHpAvailableInSettings$),
    // The skill is read at the click and not when the row is built, so a change in between counts.
    open: () => goTo.equiraHpSettings(hasSkill()),
  };
}

export const equiraEntries: FeatureEntries = {
  tiles: [tile],
  extras: [tariffBanner],
  banners: [
    {
      id: 'EQUIRA_HP',
      shouldBeShownFn: offersFreeTrial,
      load: async () => (await import('./home/equira-hp-banner.component')).EquiraHpBannerComponent,
    },
  ],
  menu: [menuRow],
};
