import { EnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { TendraEffects } from '../../core/care/tendra.effects';
import { DeviceStateEffects } from '../../core/devices/device-state.effects';
import { HomeEffects } from '../../core/home/home.effects';
import { RoomEffects } from '../../core/rooms/room.effects';
import { SkillsEffects } from '../../core/skills/skills.effects';
import { TariffFeaturesEffects } from '../../core/tariffs/tariff-features.effects';
import { ZoneCapabilitiesEffects, ZoneEffects, ZoneStateEffects } from '../../core/zones/zone.effects';

/** Effects that listen for the same action run in this order. */
const effects = [
  ZoneEffects,
  ZoneStateEffects,
  ZoneCapabilitiesEffects,
  HomeEffects,
  RoomEffects,
  DeviceStateEffects,
  SkillsEffects,
  TariffFeaturesEffects,
  TendraEffects,
];

/** What loads and changes the data in the store. */
export const provideCoreEffects = (): EnvironmentProviders => provideEffects(...effects);
