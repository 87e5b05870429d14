/*
 * Resolves the heating circuits for a route and turns every other outcome into an empty list, so
 * that the route can open. A Lumo home gets the empty list without a request. For a classic home
 * the data of the route picks the call, and a failure is reported and shown before the empty list
 * follows.
 */
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Observable, catchError, of, switchMap, take } from 'rxjs';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { HeatingCircuit } from '../../../core/home/home';
import { HomeFacade } from '../../../core/home/home.facade';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { ErrorModalService } from '../../../core/http/error-modal.service';

/** Gets the heating circuits of a classic home before a route opens. The route opens without them, too. */
@Injectable({ providedIn: 'root' })
export class HeatingCircuitsResolver implements Resolve<HeatingCircuit[]> {
  private readonly homes = inject(HomeFacade);
  private readonly isLineLumo$ = inject(IS_LINE_LUMO);
  private readonly errorModal = inject(ErrorModalService);
  private readonly reporting = inject(KibanaReportingService);

  resolve({ data }: ActivatedRouteSnapshot): Observable<HeatingCircuit[]> {
    // One value is enough. Without take(1) a later emission would start the request again, and the
    // resolver would not complete by itself.
    return this.isLineLumo$.pipe(
      take(1),
      switchMap((isLumo) => {
        if (isLumo) return of([]);
        return data['useExistingData'] ? this.homes.getHeatingCircuits() : this.homes.loadHeatingCircuits();
      }),
      catchError((error: unknown) => {
        this.reporting.reportAsError(`Loading the heating circuits failed: ${(error as Error).message}`);
        this.errorModal.showHttpErrorModal(error);
        return of([]);
      }),
    );
  }
}
