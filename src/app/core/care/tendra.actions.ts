/*
 * Defines the actions by which facades, effects and the store exchange incidents, boiler, heating
 * system and repair services. A request is usually answered by one action for success, with the
 * data if there is any, and one for failure.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Geolocation } from '../home/home';
import { BoilerData, BoilerInfo, HeatingSystemInfo, Incident, RepairServicesData } from './care';

/**
 * The creators' names come from the event names with the first letter made small, so 'BRS Data
 * Loaded' is called as bRSDataLoaded. Renaming an event therefore renames its creator.
 */
export const TendraActions = createActionGroup({
  source: 'Tendra',
  events: {
    'Load BRS Data': props<{
      partner: string | null;
      /**
       * The key under which the repair services file lists the country, such as DEU.
       */
      country: string;
      locale: string;
      geolocation: Geolocation | null;
      userId?: string;
    }>(),
    'BRS Data Loaded': props<{ brsData?: RepairServicesData }>(),
    'BRS Data Failed': emptyProps(),
    'Load Boiler Data': emptyProps(),
    'Boiler Data Loaded': props<{ boilerData: BoilerData | null }>(),
    'Boiler Data Failed': emptyProps(),
    'Update Boiler Info': props<{ boilerInfo: BoilerInfo }>(),
    'Update Info Success': emptyProps(),
    'Update Info Failed': emptyProps(),
    'Load Heating System Info': emptyProps(),
    'Heating System Info Loaded': props<{ heatingSystemInfo: HeatingSystemInfo }>(),
    'Heating System Info Failed': emptyProps(),
    'Update Underfloor Heating Info': props<{ present: boolean }>(),
    'Update Underfloor Heating Success': emptyProps(),
    'Update Underfloor Heating Failed': emptyProps(),
    'Load Incidents': emptyProps(),
    'Incidents Loaded': props<{ incidents: Incident[] }>(),
    'Incidents Failed': emptyProps(),
    'Fake Door Test Feedback Request': props<{ feedback: Record<string, unknown> }>(),
    'Fake Door Test Feedback Success': emptyProps(),
    'Fake Door Test Feedback Failed': emptyProps(),
  },
});
