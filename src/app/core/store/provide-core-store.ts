import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { EFFECTS_ERROR_HANDLER } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { IncidentRefreshService } from '../care/incident.refresher';
import { deviceStateReducer } from '../devices/device-state.slice';
import { DeviceStateRefreshService } from '../devices/device-state.refresher';
import { HomeStateRefreshService } from '../home/home-state.refresher';
import { DhwStateRefreshService } from '../hot-water/dhw-state.refresher';
import { provideRefresher } from '../refresh/refreshers';
import { RoomStateRefreshService } from '../rooms/room-state.refresher';
import { skillsFeature } from '../skills/skills.slice';
import { tariffFeaturesFeature } from '../tariffs/tariff-features.slice';
import { weatherFeature } from '../weather/weather.slice';
import { CoreState, coreReducers, initialCoreState } from './core-state';
import { keepEffectAlive } from './keep-effect-alive';
import { coreMetaReducers } from './meta-reducers';

// Whatever a feature keeps here gets one line in each of these lists.

const slices = [
  provideState(weatherFeature),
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
      metaReducers: coreMetaReducers,
      // Records that have arrived are completed in place.
      runtimeChecks: { strictActionImmutability: false, strictStateImmutability: false },
    }),
    slices,
    { provide: EFFECTS_ERROR_HANDLER, useValue: keepEffectAlive },
    refreshers.map(provideRefresher),
  ]);
