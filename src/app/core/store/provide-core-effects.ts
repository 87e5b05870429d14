import { EnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { AirComfortEffects } from '../air-comfort/air-comfort.effects';
import { TendraEffects } from '../care/tendra.effects';
import { DeviceStateEffects } from '../devices/device-state.effects';
import { RoomsAndDevicesEffects } from '../devices/rooms-and-devices.effects';
import { HomeEffects } from '../home/home.effects';
import { PeopleEffects } from '../people/people.effects';
import { RoomEffects } from '../rooms/room.effects';
import { SmartScheduleEffects } from '../schedules/smart-schedule.effects';
import { SkillsEffects } from '../skills/skills.effects';
import { TariffFeaturesEffects } from '../tariffs/tariff-features.effects';
import { WeatherEffects } from '../weather/weather.effects';
import { ZoneCapabilitiesEffects, ZoneEffects, ZoneStateEffects } from '../zones/zone.effects';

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

/** What loads and changes the data in the store. */
export const provideCoreEffects = (): EnvironmentProviders => provideEffects(...effects);
