/*
 * Names the two loads and their outcomes. The message load fails with "Outdoor Data Load Failed",
 * and neither failure carries an error, so reducers learn just that it happened.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { AirComfortIndoor, AirComfortRoomMessage } from './air-comfort';

export const AirComfortActions = createActionGroup({
  source: 'AirComfort',
  events: {
    'Load Indoor Data': emptyProps(),
    'Load Message Data': props<{ locale: string }>(),
    'Indoor Data Loaded': props<{ airComfortIndoor: AirComfortIndoor }>(),
    'Message Data Loaded': props<{ airComfortMessages: AirComfortRoomMessage[] }>(),
    'Indoor Data Load Failed': emptyProps(),
    'Outdoor Data Load Failed': emptyProps(),
  },
});
