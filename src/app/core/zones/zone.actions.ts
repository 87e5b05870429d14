import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { MeasuringDevice, Zone, ZoneCapabilitiesEntity, ZoneControl, ZoneSettings, ZoneStateEntity } from './zone';

export const ZoneActions = createActionGroup({
  source: 'Zone',
  events: {
    'Load All Data': emptyProps(),
    'All Data Loaded': props<{ zones: Zone[] }>(),
    /** The zones or their capabilities did not load. Whoever asked for them tells the user. */
    'All Data Load Failed': props<{ error: unknown }>(),
    'Data Loaded': props<{ zone: Zone }>(),
    'Data Updated': props<{ zone: Zone }>(),
    'Settings Data Loaded': props<{ zoneId: number; zoneSettings: ZoneSettings }>(),
    'Measuring Device Updated': props<{ zoneId: number; measuringDevice: MeasuringDevice }>(),
    'Temperature Offset Updated': props<{ zoneId: number; temperatureOffset: number }>(),
    'Flarix Mode Updated': props<{ zoneId: number; flarixEnabled: boolean }>(),
    'Control Loaded': props<{ zoneId: number; zoneControl: ZoneControl }>(),
  },
});

export const ZoneStateActions = createActionGroup({
  source: 'ZoneState',
  events: {
    'Load All Data': emptyProps(),
    'All Data Loaded': props<{ zoneStateEntities: ZoneStateEntity[] }>(),
    'All Data Load Failed': props<{ error: unknown }>(),
    'Data Loaded': props<{ zoneStateEntity: ZoneStateEntity }>(),
  },
});

export const ZoneCapabilitiesActions = createActionGroup({
  source: 'ZoneCapabilities',
  events: {
    'Load All Data': props<{ zoneIds: number[] }>(),
    'All Data Loaded': props<{ zoneCapabilityEntities: ZoneCapabilitiesEntity[] }>(),
    'Load Zone Capabilities': props<{ zoneId: number }>(),
    'Zone Capabilities Loaded': props<{ zoneCapabilitiesEntity: ZoneCapabilitiesEntity }>(),
  },
});
