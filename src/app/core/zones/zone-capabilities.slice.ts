import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { ZoneCapabilitiesEntity } from './zone';
import { ZoneCapabilitiesActions } from './zone.actions';

export interface ZoneCapabilitiesSlice extends EntityState<ZoneCapabilitiesEntity> {
  hasLoadedData?: boolean;
}

const adapter = createEntityAdapter<ZoneCapabilitiesEntity>();

export const zoneCapabilitiesReducer = createReducer<ZoneCapabilitiesSlice>(
  adapter.getInitialState(),
  on(ZoneCapabilitiesActions.allDataLoaded, (state, { zoneCapabilityEntities }) =>
    adapter.setAll(zoneCapabilityEntities, { ...state, hasLoadedData: true }),
  ),
  on(ZoneCapabilitiesActions.zoneCapabilitiesLoaded, (state, { zoneCapabilitiesEntity }) =>
    adapter.upsertOne(zoneCapabilitiesEntity, { ...state, hasLoadedData: true }),
  ),
);

const selectSlice = createFeatureSelector<ZoneCapabilitiesSlice>('zoneCapabilities');

export const { selectAll: selectAllZoneCapabilities } = adapter.getSelectors(selectSlice);
export const selectHasLoadedZoneCapabilities = createSelector(selectSlice, ({ hasLoadedData }) => !!hasLoadedData);
