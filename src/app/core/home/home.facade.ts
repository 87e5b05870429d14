import { Injectable, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  Observable,
  Subject,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  of,
  skip,
  switchMap,
  take,
  tap,
  throttleTime,
  timer,
  withLatestFrom,
} from 'rxjs';
import { injectDispatchForResult } from '../store/dispatch-for-result';
import { HeatingCircuit, Home, HomeDetails, HomePresence, hasValtry } from './home';
import { AwayRadiusActions, HomeActions, HomeStateActions, IncidentDetectionActions } from './home.actions';
import {
  selectAskedPresence,
  selectHasHomeLoadEnded,
  selectHeatingCircuits,
  selectHome,
  selectHomeState,
  selectIsHomeLoading,
  selectIsUpdatingAwayRadius,
  selectIsUpdatingIncidentDetectionSettings,
  selectPresenceLockChangeIsLoading,
} from './home.slice';
import { HomeService } from './home.service';

const LOAD_PAUSE_MS = 500;

/** The current home and its presence. Streams of the store give their current value at once. */
@Injectable({ providedIn: 'root' })
export class HomeFacade {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly homeService = inject(HomeService);
  private readonly dispatchForResult = injectDispatchForResult();
  private readonly homeLoads = new Subject<{ homeId?: number; quiet?: boolean }>();

  readonly home$ = this.store.select(selectHome);
  readonly homeIsLoading$ = this.store.select(selectIsHomeLoading);
  readonly homeState$ = this.store.select(selectHomeState).pipe(filter((homeState) => !!homeState));
  /** Everybody has left, or somebody is back. */
  readonly presenceChanges$ = this.homeState$.pipe(
    map(({ presence }) => presence),
    distinctUntilChanged(),
    skip(1),
  );
  readonly presenceLockChangeIsLoading$ = this.store.select(selectPresenceLockChangeIsLoading);
  /** The choice that is still being saved. */
  readonly askedPresence$ = this.store.select(selectAskedPresence);
  /** A load of the presence has failed, or a change of it. */
  readonly homeStateRequestFailures$ = this.actions$.pipe(ofType(HomeStateActions.presenceLockChangeFailed));
  readonly heatingCircuits$ = this.store.select(selectHeatingCircuits);
  readonly isUpdatingAwayRadius$ = this.store.select(selectIsUpdatingAwayRadius);
  readonly isUpdatingIncidentDetectionSettings$ = this.store.select(selectIsUpdatingIncidentDetectionSettings);

  readonly isIncidentDetectionSupported$ = this.ofHome(({ incidentDetection }) => incidentDetection.supported);
  readonly isIncidentDetectionEnabled$ = this.ofHome(
    ({ incidentDetection }) => incidentDetection.supported && incidentDetection.enabled,
  );
  readonly hasValtry$ = this.ofHome(hasValtry);
  readonly hasHeatPump$ = this.ofHome(({ isHeatPumpInstalled }) => isHeatPumpInstalled);
  readonly hasHeatPumpAndNoRooms$ = this.ofHome(
    ({ isHeatPumpInstalled, zonesCount }) => isHeatPumpInstalled && zonesCount === 0,
  );

  readonly hasHomeLoadFailed$ = combineLatest([this.home$, this.store.select(selectHasHomeLoadEnded)]).pipe(
    map(([home, hasEnded]) => !home && hasEnded),
    distinctUntilChanged(),
  );

  /** The home as soon as it is known, or undefined when its load has failed. */
  readonly firstHomeOrFailure$ = combineLatest([this.home$, this.store.select(selectHasHomeLoadEnded)]).pipe(
    filter(([home, hasEnded]) => !!home || hasEnded),
    map(([home]) => home),
    take(1),
  );

  private readonly secondAttempt$ = timer(LOAD_PAUSE_MS).pipe(
    tap(() => this.refreshHome()),
    switchMap(() => this.firstHomeOrFailure$),
  );
  /** Like `firstHomeOrFailure$`, but a load that has failed is tried once more. */
  readonly homeOrSecondFailure$ = this.firstHomeOrFailure$.pipe(
    switchMap((home) => (home ? of(home) : this.secondAttempt$)),
  );

  constructor() {
    // The home is loaded once at a time, and not again right after it has arrived.
    this.homeLoads
      .pipe(
        withLatestFrom(this.homeIsLoading$),
        filter(([, isLoading]) => !isLoading),
        throttleTime(LOAD_PAUSE_MS),
      )
      .subscribe(([request]) => this.store.dispatch(HomeActions.loadData(request)));
  }

  /** Without an id, loads the signed-in account's home. Ignored while a home loads. */
  loadHome(homeId?: number): void {
    this.homeLoads.next({ homeId });
  }

  /** Loads the home without a dialog about a failure, because no user has asked for it. */
  refreshHome(): void {
    this.homeLoads.next({ quiet: true });
  }

  /** Whether the home was saved. */
  updateHome(home: HomeDetails): Observable<boolean> {
    return this.dispatchForResult(HomeActions.updateData({ home }), [
      HomeActions.dataUpdated,
      HomeActions.requestFailed,
    ]).pipe(map(({ type }) => type === HomeActions.dataUpdated.type));
  }

  loadHomeState(): void {
    this.store.dispatch(HomeStateActions.loadData());
  }

  lockHomePresence(homePresence: HomePresence): void {
    this.store.dispatch(HomeStateActions.lockPresence({ homePresence }));
  }

  unlockHomePresence(): void {
    this.store.dispatch(HomeStateActions.unlockPresence());
  }

  loadHeatingCircuits(): Observable<HeatingCircuit[]> {
    return this.homeService
      .loadHeatingCircuitList()
      .pipe(tap((heatingCircuits) => this.store.dispatch(HomeActions.heatingCircuitsLoaded({ heatingCircuits }))));
  }

  /** The stored heating circuits. Without them, they are loaded. */
  getHeatingCircuits(): Observable<HeatingCircuit[]> {
    return this.heatingCircuits$.pipe(
      take(1),
      switchMap((held) => (held ? of(held) : this.loadHeatingCircuits())),
    );
  }

  updateAwayRadius(awayRadiusInMeters: number): void {
    this.store.dispatch(AwayRadiusActions.request({ awayRadiusInMeters }));
  }

  /** Whether the setting was saved. */
  updateIncidentDetectionSettings(enabled: boolean): Observable<boolean> {
    const { request, success, failure } = IncidentDetectionActions;
    return this.dispatchForResult(request({ enabled }), [success, failure]).pipe(
      map(({ type }) => type === success.type),
    );
  }

  updateRemoteMonitoringConsentGrant(granted: boolean): void {
    const additionalConsents = granted ? ['REMOTE_MONITORING'] : [];
    this.store.dispatch(HomeActions.additionalConsentsUpdated({ additionalConsents }));
  }

  private ofHome(read: (home: Home) => boolean): Observable<boolean> {
    return this.home$.pipe(
      filter((home) => !!home),
      map(read),
      distinctUntilChanged(),
    );
  }

  // Nothing uses what follows. It completes what is offered here.

  listenForHomeUpdates(): Observable<unknown> {
    return this.actions$.pipe(ofType(HomeActions.dataUpdated));
  }
}
