/*
 * Keeps the loaded readings in two store slices of the same build, one daily and one monthly. A
 * load action sets LOADING and leaves the data in place, a loaded action files the entries under
 * their period, and a failure or a reset empties the slice. The facades read this state to decide
 * what still has to be loaded.
 */
import { createAction, createFeatureSelector, createReducer, on, props } from '@ngrx/store';
import {
  EnergyReadingsLoadingStatus,
  MeteringPointMetaData,
  MeteringPointReadings,
  ReadingsInterval,
} from './energy-readings';

/** A period is a day ("YYYY-MM-DD") in the daily slice and a month ("YYYY-MM") in the monthly one. */
export interface EnergyReadingsState {
  /** The newest period with readings. Null: the backend has none. Missing: it was not asked yet. */
  latest?: string | null;
  /** Of the last load that succeeded. */
  meteringPointMetaData: MeteringPointMetaData[];
  /**
   * No entry means not loaded yet, while an empty list is an answer that is not asked for again.
   */
  energyReadingsPerPeriod: Partial<Record<string, MeteringPointReadings[]>>;
  loadingStatus: EnergyReadingsLoadingStatus;
}

interface Loaded {
  period: string | null;
  meteringPoints: MeteringPointReadings[];
}

/**
 * Without latest the facade asks the backend afresh, though after ERROR it first waits for a
 * reset.
 */
const emptyState = (loadingStatus: EnergyReadingsLoadingStatus): EnergyReadingsState => ({
  meteringPointMetaData: [],
  energyReadingsPerPeriod: {},
  loadingStatus,
});

/**
 * Replaces the entries of the same period and keeps the others. With null as the period, the
 * metadata is updated but nothing is filed.
 */
const withLoaded = (state: EnergyReadingsState, { period, meteringPoints }: Loaded): EnergyReadingsState => ({
  ...state,
  meteringPointMetaData: meteringPoints.map(({ meteringPoint: { designation, feedIn, fixedPrice } }) => ({
    meteringPointDesignation: designation,
    feedIn,
    fixedPrice,
  })),
  energyReadingsPerPeriod: { ...state.energyReadingsPerPeriod, ...(period && { [period]: meteringPoints }) },
  loadingStatus: 'LOADED',
});

function createReadingsSlice(interval: ReadingsInterval, name: string, subject: string, unit: 'Date' | 'Month') {
  // The subject keeps the actions of the two slices apart, since NgRx matches them by this string,
  // such as "[Tariff Daily Energy Readings] Load latest Daily Energy Readings".
  const type = (event: string): string => `[Tariff ${subject}] ${event}`;
  const actions = {
    loadLatest: createAction(type(`Load latest ${subject}`)),
    loadPeriod: createAction(type(`Load ${subject} By ${unit}`), props<{ period: string }>()),
    latestLoaded: createAction(type(`Latest ${subject} Loaded`), (loaded: Loaded) => loaded),
    periodLoaded: createAction(type(`${subject} per ${unit} Loaded`), (loaded: Loaded) => loaded),
    loadFailed: createAction(type(`${subject} Load Failed`), props<{ period?: string; error: string }>()),
    reset: createAction(type(`Reset ${subject} Data`)),
  };
  // A periodLoaded leaves latest alone, so that looking at an older period does not move it.
  const reducer = createReducer(
    emptyState('INITIAL'),
    on(actions.loadLatest, actions.loadPeriod, (state): EnergyReadingsState => ({
      ...state,
      loadingStatus: 'LOADING',
    })),
    on(actions.latestLoaded, (state, loaded): EnergyReadingsState => ({
      ...withLoaded(state, loaded),
      latest: loaded.period,
    })),
    on(actions.periodLoaded, withLoaded),
    on(actions.loadFailed, () => emptyState('ERROR')),
    on(actions.reset, () => emptyState('INITIAL')),
  );
  return { interval, name, actions, reducer, selectState: createFeatureSelector<EnergyReadingsState>(name) };
}

export type ReadingsSlice = ReturnType<typeof createReadingsSlice>;

export const dailyEnergyReadingsFeature = createReadingsSlice(
  'daily',
  'tariffDailyEnergyReadings',
  'Daily Energy Readings',
  'Date',
);

export const monthlyEnergyReadingsFeature = createReadingsSlice(
  'monthly',
  'tariffMonthlyEnergyReadings',
  'Monthly Energy Readings',
  'Month',
);
