import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { EFFECTS_ERROR_HANDLER } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { IncidentRefreshService } from '../../core/care/incident.refresher';
import { deviceStateReducer } from '../../core/devices/device-state.slice';
import { DeviceStateRefreshService } from '../../core/devices/device-state.refresher';
import { HomeStateRefreshService } from '../../core/home/home-state.refresher';
import { DhwStateRefreshService } from '../../core/hot-water/dhw-state.refresher';
import { provideRefresher } from '../../core/refresh/refreshers';
import { RoomStateRefreshService } from '../../core/rooms/room-state.refresher';
import { skillsFeature } from '../../core/skills/skills.slice';
import { tariffFeaturesFeature } from '../../core/tariffs/tariff-features.slice';
import { CoreState, coreReducers, initialCoreState } from '../../core/home/core-state';
import { developmentMetaReducers } from '../../core/store/freeze';
import { keepEffectAlive } from '../../core/store/keep-effect-alive';
import { keepStoreAlive } from '../../core/store/keep-store-alive';
import { coreMetaReducers } from '../../core/home/meta-reducers';

// Only what the start needs stands here. Other data joins the store with its facade (`joinStore`).

const slices = [
  provideState(skillsFeature),
  provideState(tariffFeaturesFeature),
  provideState('deviceState', deviceStateReducer),
];

/** The ticker asks them in the order of `REFRESHER_ORDER`. */
const refreshers = [
  RoomStateRefreshService,
  HomeStateRefreshService,
  IncidentRefreshService,
  DeviceStateRefreshService,
  DhwStateRefreshService,
];

/** The store of the home's data, and what keeps it current. Its effects come with the first page that needs them. */
export const provideCoreStore = (): EnvironmentProviders =>
  makeEnvironmentProviders([
    provideStore<CoreState>(coreReducers, {
      initialState: initialCoreState,
      metaReducers: [keepStoreAlive, ...developmentMetaReducers, ...coreMetaReducers],
      // These checks would freeze dates and errors, too, and the outermost record, which slices join later.
      runtimeChecks: { strictActionImmutability: false, strictStateImmutability: false },
    }),
    slices,
    { provide: EFFECTS_ERROR_HANDLER, useValue: keepEffectAlive },
    refreshers.map(provideRefresher),
  ]);
