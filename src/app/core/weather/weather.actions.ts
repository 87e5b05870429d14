/*
 * Declares the three events of a weather request: its start, its success with data and its
 * failure.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Weather } from './weather';

export const WeatherActions = createActionGroup({
  source: 'Weather',
  events: {
    'Load Data': emptyProps(),
    'Data Loaded': props<{ weather: Weather }>(),
    'Data Load Failed': emptyProps(),
  },
});
