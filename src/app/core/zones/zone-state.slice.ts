import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { ZoneStateEntity } from './zone';
import { ZoneStateActions } from './zone.actions';

export interface ZoneStateSlice extends EntityState<ZoneStateEntity> {
  hasLoadedData?: boolean;
}

const adapter = createEntityAdapter<ZoneStateEntity>();

export const zoneStateReducer = createReducer<ZoneStateSlice>(
  adapter.getInitialState(),
  on(ZoneStateActions.allDataLoaded, (state, { zoneStateEntities }) =>
    adapter.setAll(zoneStateEntities, { ...state, hasLoadedData: true }),
  ),
  on(ZoneStateActions.dataLoaded, (state, { zoneStateEntity }) =>
    adapter.upsertOne(zoneStateEntity, { ...state, hasLoadedData: true }),
  ),
);

const selectSlice = createFeatureSelector<ZoneStateSlice>('zoneState');
const { selectEntities } = adapter.getSelectors(selectSlice);

export const selectZoneStateById = (zoneId: number) => createSelector(selectEntities, (entities) => entities[zoneId]);
export const selectHasLoadedZoneStates = createSelector(selectSlice, ({ hasLoadedData }) => !!hasLoadedData);
