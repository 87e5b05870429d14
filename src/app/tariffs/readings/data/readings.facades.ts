/*
 * Offers the readings of the daily and the monthly slice as observables that start missing loads
 * themselves. A reader gets a state, dispatches a load if its data is not there, stays silent, and
 * emits once the store comes back with the answer. The latest period has to be known first:
 * getPeriod$ neither emits nor loads until a read of getLatest$ has brought it. The two subclasses
 * differ in their slice and in which periods may be loaded.
 */
import { Injectable, Type, inject } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { Action, Store, provideState } from '@ngrx/store';
import { EMPTY, Observable, distinctUntilChanged, filter, map, mergeMap, of, take } from 'rxjs';
import { joinStore } from '../../../core/store/join-store';
import {
  EnergyReadingsLoadingStatus,
  MeteringPointMetaData,
  MeteringPointReadings,
  earliestStartOf,
} from './energy-readings';
import { DailyEnergyReadingsEffects, MonthlyEnergyReadingsEffects } from './readings.effects';
import {
  EnergyReadingsState,
  ReadingsSlice,
  dailyEnergyReadingsFeature,
  monthlyEnergyReadingsFeature,
} from './readings.slice';

/** Reading loads what is missing. During a load, and after a failure until the next reset, the readings are silent. */
abstract class EnergyReadingsFacade {
  private readonly store = inject(Store);
  private readonly state$: Observable<EnergyReadingsState>;
  protected readonly settled$: Observable<EnergyReadingsState>;
  /**
   * Compared by reference, which works because the reducer makes a new state object for the
   * actions it handles.
   */
  private lastLoadedFrom?: EnergyReadingsState;
  private lastRequested?: string;

  constructor(
    private readonly slice: ReadingsSlice,
    effects: Type<unknown>,
  ) {
    joinStore(provideState(slice.name, slice.reducer), provideEffects(effects));
    this.state$ = this.store.select(slice.selectState);
    this.settled$ = this.state$.pipe(filter(({ loadingStatus: is }) => is !== 'LOADING' && is !== 'ERROR'));
  }

  getLoadingStatus$(): Observable<EnergyReadingsLoadingStatus> {
    return this.state$.pipe(
      map(({ loadingStatus }) => loadingStatus),
      distinctUntilChanged(),
    );
  }

  getMeteringPointMetaData$(): Observable<MeteringPointMetaData[]> {
    return this.state$.pipe(
      map(({ meteringPointMetaData }) => meteringPointMetaData),
      distinctUntilChanged(),
    );
  }

  resetEnergyReadings(): void {
    this.store.dispatch(this.slice.actions.reset());
  }

  /**
   * An undefined latest starts a load, while null counts as an answer and is passed on. Later
   * settled states repeat the value.
   */
  protected getLatest$(): Observable<string | null> {
    return this.settled$.pipe(
      mergeMap((state) =>
        state.latest === undefined ? this.load(this.slice.actions.loadLatest(), state) : of(state.latest),
      ),
    );
  }

  protected getPeriod$(period: string, mayLoad: (latest: string) => boolean): Observable<MeteringPointReadings[]> {
    const { loadPeriod, periodLoaded } = this.slice.actions;
    return this.state$.pipe(
      mergeMap((state, index) => {
        // Who steps on quickly does not wait for the periods on the way: the new one ends the load of the one before.
        const isLoading = state.loadingStatus === 'LOADING';
        // Only the first state after subscribing can overtake. The LOADING that follows from the
        // reader's own request arrives with a higher index and is waited out.
        const overtakes = isLoading && index === 0 && period !== this.lastRequested;
        if (!state.latest || (isLoading && !overtakes)) return EMPTY;
        const meteringPoints = state.energyReadingsPerPeriod[period];
        // When overtaking, the stored entries are dispatched as periodLoaded, which ends the
        // running request and sets LOADED. The readings then arrive with that new state.
        if (meteringPoints)
          return overtakes ? this.load(periodLoaded({ period, meteringPoints }), state) : of(meteringPoints);
        if (!mayLoad(state.latest)) return EMPTY;
        this.lastRequested = period;
        return this.load(loadPeriod({ period }), state);
      }),
    );
  }

  /** All readers hear of a state before the store takes the next action. Only the first of them starts a load. */
  private load(action: Action, from: EnergyReadingsState): Observable<never> {
    // Two readers of one state come with the same object, so the second dispatches nothing. If it
    // wanted another period, its turn comes with the next loaded state.
    if (from !== this.lastLoadedFrom) {
      this.lastLoadedFrom = from;
      this.store.dispatch(action);
    }
    return EMPTY;
  }
}

@Injectable({ providedIn: 'root' })
export class DailyEnergyReadingsFacade extends EnergyReadingsFacade {
  constructor() {
    super(dailyEnergyReadingsFeature, DailyEnergyReadingsEffects);
  }

  getLatestDate$(): Observable<string | null> {
    return this.getLatest$();
  }

  getEnergyReadingsPerDate$(date: string): Observable<MeteringPointReadings[]> {
    return this.getPeriod$(date, () => true);
  }
}

@Injectable({ providedIn: 'root' })
export class MonthlyEnergyReadingsFacade extends EnergyReadingsFacade {
  constructor() {
    super(monthlyEnergyReadingsFeature, MonthlyEnergyReadingsEffects);
  }

  getLatestMonth$(): Observable<string | null> {
    return this.getLatest$();
  }

  /** Silent for a month after the latest one. */
  getEnergyReadingsPerMonth$(month: string): Observable<MeteringPointReadings[]> {
    // Comparing strings works as the months are zero-padded: "2024-09" comes before "2024-10". The
    // latest month itself arrives with loadLatest.
    return this.getPeriod$(month, (latest) => month < latest);
  }

  /** The day on which the first supply began. */
  getEarliestAvailableMonth$(): Observable<string> {
    // Looks only into the entries of the latest month and starts no load, so it waits until
    // getLatestMonth$ has been read.
    return this.settled$.pipe(
      map(({ latest, energyReadingsPerPeriod }) => earliestStartOf(energyReadingsPerPeriod[latest ?? ''] ?? [])),
      filter((start) => start !== undefined),
      take(1),
    );
  }
}
