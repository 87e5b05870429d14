import { Injectable, LOCALE_ID, inject } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { Action, ActionCreator, Store, createSelector } from '@ngrx/store';
import { firstValueFrom, map } from 'rxjs';
import { languageFromLocale } from '../../base/languages';
import { AccountService } from '../account/account.service';
import { Home } from '../home/home';
import { injectDispatchForResult } from '../store/dispatch-for-result';
import { joinStore } from '../store/join-store';
import { boilerHomeId } from './boiler-home';
import { BoilerInfo, Incident } from './care';
import { HeatingSystemEffects } from './heating-system.effects';
import { supplementIncident } from './supplemented-incident';
import { TendraActions } from './tendra.actions';
import {
  selectBoiler,
  selectBoilerData,
  selectHasLoadedHeatingSystemData,
  selectIncidents,
  selectIsLoadingBoilerData,
  selectIsLoadingHeatingSystemInfo,
  selectIsSubmittingFakeDoorTestFeedback,
  selectIsTakingAnswer,
  selectIsUpdatingBoilerInfo,
  selectIsUpdatingUnderfloorHeatingInfo,
  selectTendraState,
  selectUnderfloorHeating,
} from './tendra.slice';

const selectBrsData = createSelector(selectTendraState, ({ brsData }) => brsData);

/** The care of the home's heating: its incidents, its boiler, and who repairs it. */
@Injectable({ providedIn: 'root' })
export class TendraFacade {
  private readonly store = inject(Store);
  private readonly account = inject(AccountService);
  private readonly language = languageFromLocale(inject(LOCALE_ID));
  private readonly dispatchForResult = injectDispatchForResult();
  private readonly state = this.store.selectSignal(selectTendraState);

  /** Null before the first load. */
  readonly supplementedIncident$ = this.store
    .select(selectIncidents)
    // eslint-disable-next-line @ngrx/avoid-mapping-selectors -- A selector would keep the relative time of its first call.
    .pipe(map((incidents) => incidents && supplementIncident(incidents)));
  readonly brsData$ = this.store.select(selectBrsData);

  readonly boilerInfo$ = this.store.select(selectBoiler);
  readonly underfloorHeatingInfo$ = this.store.select(selectUnderfloorHeating);
  readonly boilerData$ = this.store
    .select(selectBoilerData)
    .pipe(map((boilerData) => (boilerHomeId.get() === this.account.homeId ? boilerData : null)));
  readonly isLoadingBoilerData$ = this.store.select(selectIsLoadingBoilerData);
  readonly isLoadingHeatingSystemInfo$ = this.store.select(selectIsLoadingHeatingSystemInfo);
  readonly hasLoadedHeatingSystemData$ = this.store.select(selectHasLoadedHeatingSystemData);
  readonly isUpdatingBoilerInfo$ = this.store.select(selectIsUpdatingBoilerInfo);
  readonly isUpdatingUnderfloorHeatingInfo$ = this.store.select(selectIsUpdatingUnderfloorHeatingInfo);
  /** An answer about the heating system is being saved, or what follows from it is being read. */
  readonly isTakingAnswer = this.store.selectSignal(selectIsTakingAnswer);

  constructor() {
    joinStore(provideEffects(HeatingSystemEffects));
  }

  loadIncidents(): void {
    this.store.dispatch(TendraActions.loadIncidents());
  }

  /** Loads the incidents, and tells whether they arrived. */
  fetchIncidents(): Promise<boolean> {
    return this.succeeds(TendraActions.loadIncidents(), TendraActions.incidentsLoaded, TendraActions.incidentsFailed);
  }

  /** Shows a change that the backend has accepted, without waiting for the next refresh. An ended incident stays so. */
  applyIncidentChange(id: Incident['id'], change: Partial<Incident>): void {
    const incidents = this.state().incidents?.map((held) =>
      held.id === id && held.status !== 'CLOSED' ? { ...held, ...change } : held,
    );
    if (incidents) this.store.dispatch(TendraActions.incidentsLoaded({ incidents }));
  }

  /** Loads the home's repair services, and tells whether that succeeded. */
  loadBrsData({ partner, address, geolocation }: Home): Promise<boolean> {
    const userId = this.account.getStoredResident()?.id;
    return this.succeeds(
      TendraActions.loadBRSData({ partner, country: address?.country, locale: this.language, geolocation, userId }),
      TendraActions.bRSDataLoaded,
      TendraActions.bRSDataFailed,
    );
  }

  loadHeatingSystemInfoAndBoilerData(): void {
    this.store.dispatch(TendraActions.loadHeatingSystemInfo());
  }

  /** Tells whether it was saved, like the next one. */
  updateBoilerInfo(boilerInfo: BoilerInfo): Promise<boolean> {
    const request = TendraActions.updateBoilerInfo({ boilerInfo });
    return this.succeeds(request, TendraActions.updateInfoSuccess, TendraActions.updateInfoFailed);
  }

  retryUpdateBoilerInfo(): void {
    const { boilerInfo } = this.state();
    if (boilerInfo) void this.updateBoilerInfo(boilerInfo);
  }

  updateUnderfloorHeatingInfo(present: boolean): Promise<boolean> {
    const { updateUnderfloorHeatingSuccess, updateUnderfloorHeatingFailed } = TendraActions;
    const request = TendraActions.updateUnderfloorHeatingInfo({ present });
    return this.succeeds(request, updateUnderfloorHeatingSuccess, updateUnderfloorHeatingFailed);
  }

  private async succeeds(request: Action, done: ActionCreator, failed: ActionCreator): Promise<boolean> {
    const answer = await firstValueFrom(this.dispatchForResult(request, [done, failed]));
    return (answer as Action).type === done.type;
  }

  // Nothing uses what follows. It completes what is offered here.

  readonly isSubmittingFakeDoorTestFeedback$ = this.store.select(selectIsSubmittingFakeDoorTestFeedback);

  submitFakeDoorTestFeedback(feedback: Record<string, unknown>): void {
    this.store.dispatch(TendraActions.fakeDoorTestFeedbackRequest({ feedback }));
  }
}
