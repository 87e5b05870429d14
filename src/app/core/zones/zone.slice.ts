import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { Zone, ZoneSettings } from './zone';
import { ZoneActions } from './zone.actions';

export interface ZoneEntity {
  id: number;
  zone: Zone;
  /** Absent until a settings page loads them. */
  settings?: ZoneSettings;
}

export interface ZoneSlice extends EntityState<ZoneEntity> {
  /** True for good once zones have arrived. */
  hasLoadedData?: boolean;
}

const adapter = createEntityAdapter<ZoneEntity>();

const withSettings = (state: ZoneSlice, id: number, change: (settings: ZoneSettings) => ZoneSettings): ZoneSlice => {
  const settings = state.entities[id]?.settings;
  return settings ? adapter.updateOne({ id, changes: { settings: change(settings) } }, state) : state;
};

const withMeasurement = (
  state: ZoneSlice,
  id: number,
  measurement: Partial<NonNullable<ZoneSettings['measurements']>>,
): ZoneSlice =>
  withSettings(state, id, (settings) => ({
    ...settings,
    measurements: { ...settings.measurements, ...measurement },
  }));

export const zoneReducer = createReducer<ZoneSlice>(
  adapter.getInitialState(),
  on(ZoneActions.allDataLoaded, (state, { zones }) =>
    adapter.setAll(
      zones.map((zone) => ({ id: zone.id, zone })),
      { ...state, hasLoadedData: true },
    ),
  ),
  on(ZoneActions.dataLoaded, (state, { zone }) =>
    adapter.addOne({ id: zone.id, zone }, { ...state, hasLoadedData: true }),
  ),
  on(ZoneActions.dataUpdated, (state, { zone }) => adapter.updateOne({ id: zone.id, changes: { zone } }, state)),
  on(ZoneActions.settingsDataLoaded, (state, { zoneId, zoneSettings }) =>
    adapter.updateOne({ id: zoneId, changes: { settings: zoneSettings } }, state),
  ),
  on(ZoneActions.measuringDeviceUpdated, (state, { zoneId, measuringDevice }) =>
    withMeasurement(state, zoneId, { measuringDevice }),
  ),
  on(ZoneActions.temperatureOffsetUpdated, (state, { zoneId, temperatureOffset }) =>
    withMeasurement(state, zoneId, { temperatureOffset }),
  ),
  on(ZoneActions.flarixModeUpdated, (state, { zoneId, flarixEnabled }) => {
    const zone = state.entities[zoneId]?.zone;
    if (!zone) return state;
    const flarixMode = { supported: !!zone.flarixMode?.supported, enabled: flarixEnabled };
    return adapter.updateOne({ id: zoneId, changes: { zone: { ...zone, flarixMode } } }, state);
  }),
  on(ZoneActions.controlLoaded, (state, { zoneId, zoneControl }) =>
    withSettings(state, zoneId, (settings) => ({ ...settings, zoneControl })),
  ),
);

const selectSlice = createFeatureSelector<ZoneSlice>('zone');
const { selectAll, selectEntities } = adapter.getSelectors(selectSlice);

export const selectZones = createSelector(selectAll, (entities) => entities.map(({ zone }) => zone));
export const selectZoneById = (zoneId: number) => createSelector(selectEntities, (entities) => entities[zoneId]?.zone);
export const selectZoneSettingsById = (zoneId: number) =>
  createSelector(selectEntities, (entities) => entities[zoneId]?.settings);
