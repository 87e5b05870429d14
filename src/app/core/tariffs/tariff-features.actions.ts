/*
 * Declares the events that drive the tariff features: the start leads to a trigger, a trigger to
 * an update or a failure, and a reset clears the state.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { TariffFeatures } from './tariff-features';

export const TariffFeaturesActions = createActionGroup({
  source: 'Tariff Features',
  events: {
    'Initialized effects module': emptyProps(),
    'Trigger update of features': emptyProps(),
    'Updated tariff features': props<{ features: TariffFeatures }>(),
    'Update of features failed': props<{ error: string }>(),
    'Reset tariff features state': emptyProps(),
  },
});
