/*
 * Describes how the hourly prices appear among the slots of a home: when they are visible, which
 * component is loaded for them and which panel they open. The notice is built on the tile, so the
 * access and country conditions are written once and the notice only narrows them. Both functions
 * call `inject`, so they have to run in an injection context.
 */
import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { hasRoomsOrHeatPump } from '../../core/home/home';
import { whenHome } from '../../core/home/when-home';
import { HomeNotice, HomeTile } from '../../core/home-slots/home-slots';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';

export function hourlyPricesTile(): HomeTile & HomeNotice {
  // Undefined until the first answer arrives, so the tile stays hidden until access is confirmed.
  const canAccess = toSignal(inject(PublicTariffAPI).canAccessElectricityPrices$);
  const fitsHome = whenHome((home) => PublicTariffAPI.isTariffAvailableInHomeCountry(home));
  return {
    id: 'hourly-prices',
    visible: computed(() => fitsHome() && canAccess()),
    // The dynamic import keeps the widget out of the initial load; it is fetched when `load` is
    // called.
    load: async () => (await import('./hourly-prices-widget.component')).HourlyPricesWidgetComponent,
    open: opensPanel(inject(NavigationHelper).tariffHourlyPricesPath),
  };
}

/** The tile of the prices in a home without a grid of tiles. It shares its row with the tile of the readings. */
export function hourlyPricesNotice(): HomeNotice {
  // The spread below copies the tile, then `visible` and `span` are set after it; placed before
  // the spread, the tile's own `visible` would win.
  const tile = hourlyPricesTile();
  const hasNoGrid = whenHome((home) => !hasRoomsOrHeatPump(home));
  // Until this has a value the notice spans 2 columns; it shrinks to 1 once readings are known to
  // be accessible.
  const hasReadings = toSignal(inject(PublicTariffAPI).canAccessEnergyReadings$);
  return {
    ...tile,
    visible: computed(() => tile.visible() && hasNoGrid()),
    span: computed(() => (hasReadings() ? 1 : 2)),
  };
}
