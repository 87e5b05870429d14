import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { EFFECTS_ERROR_HANDLER, provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { AirComfortEffects } from '../air-comfort/air-comfort.effects';
import { IncidentRefreshService } from '../care/incident.refresher';
import { TendraEffects } from '../care/tendra.effects';
import { deviceStateReducer } from '../devices/device-state.slice';
import { DeviceStateRefreshService } from '../devices/device-state.refresher';
import { DeviceStateEffects } from '../devices/device-state.effects';
import { RoomsAndDevicesEffects } from '../devices/rooms-and-devices.effects';
import { HomeStateRefreshService } from '../home/home-state.refresher';
import { HomeEffects } from '../home/home.effects';
import { DhwStateRefreshService } from '../hot-water/dhw-state.refresher';
import { PeopleEffects } from '../people/people.effects';
import { provideRefresher } from '../refresh/refreshers';
import { RoomStateRefreshService } from '../rooms/room-state.refresher';
import { RoomEffects } from '../rooms/room.effects';
import { SmartScheduleEffects } from '../schedules/smart-schedule.effects';
import { SkillsEffects } from '../skills/skills.effects';
import { skillsFeature } from '../skills/skills.slice';
import { TariffFeaturesEffects } from '../tariffs/tariff-features.effects';
import { tariffFeaturesFeature } from '../tariffs/tariff-features.slice';
import { WeatherEffects } from '../weather/weather.effects';
import { weatherFeature } from '../weather/weather.slice';
import { ZoneCapabilitiesEffects, ZoneEffects, ZoneStateEffects } from '../zones/zone.effects';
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

/** Effects that listen for the same action run in this order. */
const effects = [
  ZoneEffects,
  ZoneStateEffects,
  ZoneCapabilitiesEffects,
  AirComfortEffects,
  WeatherEffects,
  HomeEffects,
  RoomEffects,
  RoomsAndDevicesEffects,
  SmartScheduleEffects,
  DeviceStateEffects,
  PeopleEffects,
  SkillsEffects,
  TariffFeaturesEffects,
  TendraEffects,
];

/** The ticker asks them in the order of `REFRESHER_ORDER`. */
const refreshers = [
  RoomStateRefreshService,
  HomeStateRefreshService,
  IncidentRefreshService,
  DeviceStateRefreshService,
  DhwStateRefreshService,
];

/** The store of the home's data, with all that fills it and keeps it current. */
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
    provideEffects(...effects),
    refreshers.map(provideRefresher),
  ]);
