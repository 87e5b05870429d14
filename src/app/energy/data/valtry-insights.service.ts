import { Injectable, inject } from '@angular/core';
import { Observable, first, switchMap, tap } from 'rxjs';
import { ConsumptionDetails, ConsumptionOverview, EstimatedCosts } from '../../core/energy/consumption';
import { EnergyInsightsApiService } from '../../core/energy/energy-insights-api.service';
import { RoomFacade } from '../../core/rooms/room.facade';
import { mergeForecast } from './month-series';

/** Loads a month ("YYYY-MM") with its forecast merged in. */
@Injectable({ providedIn: 'root' })
export class ValtryInsightsService {
  private readonly api = inject(EnergyInsightsApiService);
  private readonly rooms = inject(RoomFacade);

  fetchConsumptionOverview(month: string): Observable<ConsumptionOverview> {
    return this.api.getConsumptionOverview(month).pipe(tap((overview) => mergeForecast(overview?.monthlyAggregation)));
  }

  fetchConsumptionDetails(month: string): Observable<ConsumptionDetails> {
    return this.api
      .getConsumptionDetails(month)
      .pipe(tap((details) => mergeForecast(details?.graphConsumption?.monthlyAggregation)));
  }

  /** What would change if every heated room were set warmer by `delta` degrees. Waits for the home's rooms. */
  fetchEstimatedCosts(delta: number): Observable<EstimatedCosts> {
    return this.rooms.rooms$.pipe(
      first((rooms) => rooms.length > 0),
      switchMap((rooms) => {
        const heated = rooms.filter(({ type }) => type === 'HEATING');
        return this.api.getEstimatedCosts(Object.fromEntries(heated.map(({ id }) => [id, delta])));
      }),
    );
  }
}
