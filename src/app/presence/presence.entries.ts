/*
 * Offers the tiles and settings rows for air comfort and geofencing to the rest of the app. The
 * entries are functions and not finished objects, because they call inject() and so have to run in
 * an injection context. Each result carries a visible signal that follows the home, and an open
 * action that runs on a press. The demo tiles share the loaders but bring neither of these.
 */
import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FeatureEligibilityService } from '../core/eligibility/feature-eligibility.service';
import { FeatureEntries } from '../core/features/feature-entries';
import { HomeFacade } from '../core/home/home.facade';
import { HomeTile } from '../core/home-slots/home-slots';
import { SettingsMenuRow, skillIcon } from '../core/settings-slots/settings-slots';
import { homeHasSorvoOrFreeFeatures } from '../core/skills/home-skills';
import { PublicSorvoService } from '../core/skills/public-sorvo.service';
import { GoToNavigator } from '../host/navigation/go-to-navigator';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { opensPanel } from '../host/navigation/opens-panel';

/**
 * The dynamic import keeps the tile's code out of the initial bundle until the tile is loaded.
 */
const loadAirComfortTile = async () => (await import('./tiles/air-comfort-widget.component')).AirComfortWidgetComponent;
const loadGeofencingTile = async () => (await import('./tiles/geofencing-widget.component')).GeofencingWidgetComponent;

function isAirComfortAvailable(): Signal<boolean> {
  const home = toSignal(inject(HomeFacade).home$);
  // False until the home has loaded, and also for an eligible home with a zonesCount of 0.
  return computed(() => !!home()?.isAirComfortEligible && !!home()?.zonesCount);
}

function airComfortTile(): HomeTile {
  const isAirComfortAccessible = toSignal(homeHasSorvoOrFreeFeatures());
  const sorvo = inject(PublicSorvoService);
  const openPanel = opensPanel(inject(NavigationHelper).airComfortPath);
  return {
    id: 'air-comfort',
    visible: isAirComfortAvailable(),
    load: loadAirComfortTile,
    // Access is read at the moment of the press, so a change after the tile was created counts.
    // Until it is known, the press leads to the assist page.
    open: () => (isAirComfortAccessible() ? openPanel() : void sorvo.gotoAssistRoute()),
  };
}

const geofencingTile = (): HomeTile => ({
  id: 'geofencing',
  visible: toSignal(inject(FeatureEligibilityService).isEligibleForGeofencing$, { initialValue: false }),
  load: loadGeofencingTile,
  open: opensPanel(inject(NavigationHelper).geofencingPath),
});

function geofencingRow(): SettingsMenuRow {
  const goTo = inject(GoToNavigator);
  const hasNoRooms = toSignal(inject(HomeFacade).hasHeatPumpAndNoRooms$);
  return {
    id: 'geofencing',
    label: $localize`Geofencing`,
    icon: skillIcon('geofencing-skill-icon', 'geofencing icon'),
    visible: computed(() => !hasNoRooms()),
    open: () => goTo.geofencingSettings(),
  };
}

const airComfortRow = (): SettingsMenuRow => ({
  id: 'air-comfort',
  label: $localize`Air Comfort`,
  icon: skillIcon('air-comfort-skill-icon', 'air-comfort icon'),
  visible: isAirComfortAvailable(),
  open: inject(GoToNavigator).airComfortSettings,
});

export const presenceEntries: FeatureEntries = {
  tiles: [airComfortTile, geofencingTile],
  demoTiles: [
    { id: 'air-comfort', load: loadAirComfortTile },
    { id: 'geofencing', load: loadGeofencingTile },
  ],
  menu: [geofencingRow, airComfortRow],
};
