/*
 * Loads the home's heating system and its boiler, sends the user's answers about them, and looks
 * up repair services, with actions as both trigger and result. An update that has ended, well or
 * not, triggers the load again, so an answer is followed by a fresh read. A successful boiler load
 * also records its home, and a later failure consults that record before it opens a dialog.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { Observable, catchError, map, of, startWith, switchMap } from 'rxjs';
import { AccountService } from '../account/account.service';
import { ErrorModalService } from '../http/error-modal.service';
import { requestEffect } from '../store/request-effect';
import { BoilerApiService } from './boiler-api.service';
import { boilerHomeId } from './boiler-home';
import { toBoilerData } from './boiler-operations';
import { BoilerInfo } from './care';
import { HeatingSystemService } from './heating-system.service';
import { PartnersService } from './partners.service';
import { repairServicesIn } from './repair-services';
import { TendraActions } from './tendra.actions';
import { selectTendraState } from './tendra.slice';

/** The home's heating system, and who repairs it. The incidents, which the start needs, are in `TendraEffects`. */
@Injectable()
export class HeatingSystemEffects {
  private readonly actions$ = inject(Actions);
  private readonly account = inject(AccountService);
  private readonly boilerApi = inject(BoilerApiService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly heatingSystem = inject(HeatingSystemService);
  private readonly partners = inject(PartnersService);
  private readonly state = inject(Store).selectSignal(selectTendraState);

  /**
   * A new trigger drops the load still running, so an older reply cannot arrive after a newer one.
   * The heating system is announced before the boiler request answers, and a boiler failure is
   * caught in loadBoiler, which leaves that announcement standing. The outer catchError sits
   * inside switchMap because an error that reached the action stream would end this subscription
   * to it.
   */
  readonly loadHeatingSystem$ = createEffect(() => {
    return this.actions$.pipe(
      ofType(
        TendraActions.loadHeatingSystemInfo,
        TendraActions.loadBoilerData,
        TendraActions.updateInfoSuccess,
        TendraActions.updateUnderfloorHeatingSuccess,
        TendraActions.fakeDoorTestFeedbackSuccess,
        // An update that failed may have been stored, and only its answer was lost.
        TendraActions.updateInfoFailed,
        TendraActions.updateUnderfloorHeatingFailed,
      ),
      switchMap(() =>
        this.heatingSystem.loadHeatingSystemInfo().pipe(
          switchMap((heatingSystemInfo) =>
            this.loadBoiler(heatingSystemInfo.boiler).pipe(
              startWith(TendraActions.heatingSystemInfoLoaded({ heatingSystemInfo })),
            ),
          ),
          catchError((error: unknown) => [TendraActions.heatingSystemInfoFailed(), this.boilerFailed(error)]),
        ),
      ),
    );
  });

  readonly updateBoilerInfo$ = requestEffect({
    on: TendraActions.updateBoilerInfo,
    call: ({ boilerInfo }) => this.heatingSystem.updateBoilerInfo(boilerInfo),
    done: () => TendraActions.updateInfoSuccess(),
    failed: () => TendraActions.updateInfoFailed(),
  });

  readonly updateUnderfloorHeating$ = requestEffect({
    on: TendraActions.updateUnderfloorHeatingInfo,
    call: ({ present }) => this.heatingSystem.updateUnderfloorHeatingPresence(present),
    done: () => TendraActions.updateUnderfloorHeatingSuccess(),
    failed: () => TendraActions.updateUnderfloorHeatingFailed(),
  });

  readonly submitFakeDoorFeedback$ = requestEffect({
    on: TendraActions.fakeDoorTestFeedbackRequest,
    call: ({ feedback }) => this.heatingSystem.submitFakeDoorFeedback(feedback),
    done: () => TendraActions.fakeDoorTestFeedbackSuccess(),
    failed: () => TendraActions.fakeDoorTestFeedbackFailed(),
  });

  readonly loadRepairServices$ = requestEffect({
    on: TendraActions.loadBRSData,
    call: ({ partner }) => this.partners.getBrsData(partner),
    done: (file, { partner, country, locale, geolocation, userId }) => {
      // A partner without repair services gives null, and a country that the file lacks gives
      // undefined; both end in bRSDataLoaded without data, not in a failure. Position and user id
      // go along only for partners with the default service.
      const services = file?.[country];
      const customer = this.partners.isPartnerWithDefaultRepairServices(partner) ? { geolocation, userId } : undefined;
      return TendraActions.bRSDataLoaded({ brsData: services && repairServicesIn(locale, services, customer) });
    },
    failed: () => TendraActions.bRSDataFailed(),
    dialog: true,
  });

  private loadBoiler({ present, id }: BoilerInfo): Observable<Action> {
    // Without a boiler or a catalogue id no request is sent: { present: false, id: 3 } gives {
    // present: false }. Below, present is written last so that the user's answer holds whatever
    // the catalogue says, and a null system leaves just { present: true }.
    const system$ =
      present && typeof id === 'number'
        ? this.boilerApi.getBoilerData(id).pipe(map(({ data }) => data?.system))
        : of(null);
    return system$.pipe(
      map((system) => {
        boilerHomeId.set(this.account.homeId ?? 0);
        return TendraActions.boilerDataLoaded({ boilerData: { ...(system && toBoilerData(system)), present } });
      }),
      catchError((error: unknown) => of(this.boilerFailed(error))),
    );
  }

  /** The failure gets no dialog when this home's boiler is known from an earlier load. */
  private boilerFailed(error: unknown): Action {
    // Both conditions are needed, as a boiler loaded for home 7 says nothing about home 8. The
    // state is read while the failure actions are still being built, so it shows what held before
    // them.
    const isKnown = this.state().wasBoilerDataLoadedBefore && boilerHomeId.get() === this.account.homeId;
    if (!isKnown) this.errorModal.showHttpErrorModal(error);
    return TendraActions.boilerDataFailed();
  }
}
