/*
 * Describes the tile that opens the energy readings: its visibility follows from the access and
 * the home, and its widget is imported when load is called.
 */
import { computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { hasRoomsOrHeatPump } from '../../core/home/home';
import { whenHome } from '../../core/home/when-home';
import { HomeNotice } from '../../core/home-slots/home-slots';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';

/** Only for a home without rooms. The others find their readings in Valtry. */
export function energyReadingsTile(): HomeNotice {
  // Undefined until the first answer on access arrives, which keeps the tile hidden. The use of
  // inject and toSignal ties the call to an injection context.
  const canAccess = toSignal(inject(PublicTariffAPI).canAccessEnergyReadings$);
  const fitsHome = whenHome(
    (home) => !hasRoomsOrHeatPump(home) && PublicTariffAPI.isTariffAvailableInHomeCountry(home),
  );
  return {
    id: 'energy-readings',
    visible: computed(() => !!canAccess() && fitsHome()),
    span: signal(1),
    load: async () => (await import('./panel/energy-readings-widget.component')).EnergyReadingsWidgetComponent,
    open: opensPanel(inject(NavigationHelper).energyReadingsPath),
  };
}
