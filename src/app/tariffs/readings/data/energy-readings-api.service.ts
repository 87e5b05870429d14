import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, switchMap, throwError } from 'rxjs';
import { startQuietly } from '../../../base/quietly';
import { HomeFacade } from '../../../core/home/home.facade';
import { RestClient } from '../../../core/http/rest-client.service';
import { EnergyReadingsResponse, ReadingsInterval } from './energy-readings';

/** How the backend names the period, in the query and in the answer. */
export const PERIOD_FIELDS = { daily: 'date', monthly: 'month' } as const;

@Injectable({ providedIn: 'root' })
export class EnergyReadingsApiService {
  private readonly rest = inject(RestClient);
  private readonly homes = inject(HomeFacade);

  /** The readings of a day ("YYYY-MM-DD") or a month ("YYYY-MM"); without one, the latest that there are. */
  fetchEnergyReadings(interval: ReadingsInterval, period?: string): Observable<EnergyReadingsResponse> {
    return this.homes.firstHomeOrFailure$.pipe(
      switchMap((home) => {
        if (!home) return throwError(() => new HttpErrorResponse({ status: 0 }));
        const query = {
          timezone: home.dateTimeZone,
          ...(period && { [PERIOD_FIELDS[interval]]: period }),
          country: home.address?.country ?? '',
        };
        const path = ['energy-readings', interval, ...(period ? [] : ['latest'])];
        return startQuietly(() => this.rest.get<EnergyReadingsResponse>('tariff', path, { query }));
      }),
    );
  }
}
