import { createAction, createActionGroup, emptyProps, props } from '@ngrx/store';
import { HeatingCircuit, Home, HomeDetails, HomePresence, HomeState } from './home';

export const HomeActions = createActionGroup({
  source: 'Home',
  events: {
    /** A quiet load tells nobody of its failure. */
    'Load Data': props<{ homeId?: number; quiet?: boolean }>(),
    'Data Loaded': props<{ home: Home }>(),
    'Update Data': props<{ home: HomeDetails }>(),
    'Data Updated': emptyProps(),
    'Request Failed': emptyProps(),
    'Heating Circuits Loaded': props<{ heatingCircuits: HeatingCircuit[] }>(),
    'Additional Consents Updated': props<{ additionalConsents: string[] }>(),
  },
});

export const HomeStateActions = createActionGroup({
  source: 'HomeState',
  events: {
    'Load Data': emptyProps(),
    'Data Loaded': props<{ homeState: HomeState }>(),
    'Lock Presence': props<{ homePresence: HomePresence }>(),
    'Unlock Presence': emptyProps(),
    'Presence Lock Change Failed': emptyProps(),
    'Set Holiday Mode': props<{ isHolidayModeActive: boolean }>(),
  },
});

export const AwayRadiusActions = {
  request: createAction('[Skills > Geofencing] Update Away Radius: Request', props<{ awayRadiusInMeters: number }>()),
  success: createAction('[Skills > Geofencing] Update Away Radius: Success', props<{ awayRadiusInMeters: number }>()),
  failure: createAction('[Skills > Geofencing] Update Away Radius: Failure'),
};

export const IncidentDetectionActions = {
  request: createAction('[Skills > Tnr] Update Incident Detection Settings: Request', props<{ enabled: boolean }>()),
  success: createAction('[Skills > Tnr] Update Incident Detection Settings: Success', props<{ enabled: boolean }>()),
  failure: createAction('[Skills > Tnr] Update Incident Detection Settings: Failure'),
};
