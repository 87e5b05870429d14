/*
 * Keeps the outcome of the last tariff request as one of three states, so that "no answer yet" and
 * "failed" stay distinct. The trigger has no handler here: while a new request runs, the former
 * features stay in place.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { TariffFeatures } from './tariff-features';
import { TariffFeaturesActions } from './tariff-features.actions';

export type TariffFeaturesState =
  { kind: 'Init' } | { kind: 'Features'; features: TariffFeatures } | { kind: 'Unavailable' };

/**
 * The cast keeps the whole union as the reducer's state type instead of narrowing it to this first
 * kind.
 */
const initialState = { kind: 'Init' } as TariffFeaturesState;

/**
 * A failure drops features known before. A reset returns to Init, which the facade's feature
 * streams pass over.
 */
export const tariffFeaturesFeature = createFeature({
  name: 'tariffFeatures',
  reducer: createReducer(
    initialState,
    on(TariffFeaturesActions.updatedTariffFeatures, (_, { features }): TariffFeaturesState => ({
      kind: 'Features',
      features,
    })),
    on(TariffFeaturesActions.updateOfFeaturesFailed, (): TariffFeaturesState => ({ kind: 'Unavailable' })),
    on(TariffFeaturesActions.resetTariffFeaturesState, () => initialState),
  ),
});

export const { selectTariffFeaturesState } = tariffFeaturesFeature;
