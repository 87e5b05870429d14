/*
 * Describes the settings menu row for the electricity tariff, shown according to the country of
 * the home.
 */
import { inject } from '@angular/core';
import { whenHome } from '../../core/home/when-home';
import { SettingsMenuRow } from '../../core/settings-slots/settings-slots';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';

/**
 * Without an argument the navigator is injected, so call this in an injection context.
 */
export const tariffSettingsEntry = (goTo = inject(GoToNavigator)): SettingsMenuRow => ({
  id: 'electricity-tariff',
  label: $localize`Electricity Tariff`,
  icon: 'electricity-tariff',
  visible: whenHome((home) => PublicTariffAPI.isTariffAvailableInHomeCountry(home)),
  open: () => goTo.electricityTariffSettings(),
});
