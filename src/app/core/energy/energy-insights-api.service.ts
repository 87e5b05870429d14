import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { AccountService } from '../account/account.service';
import { RestClient } from '../http/rest-client.service';
import { ConsumptionDetails, ConsumptionOverview, DeltaPerRoom, EstimatedCosts } from './consumption';

/** The backend answers 404 for a home of which it has no data yet, and that deserves no dialog. */
export const QUIET_WITHOUT_DATA = { dialog: [404] };

/** Needs an injection context. The home's id is read when a request is built. */
export function injectHomeSegments(): (...path: string[]) => (string | number)[] {
  const account = inject(AccountService);
  return (...path) => ['homes', account.homeId ?? 0, ...path];
}

/** The consumption side of the energy-insights backend. Months are "YYYY-MM". */
@Injectable({ providedIn: 'root' })
export class EnergyInsightsApiService {
  private readonly rest = inject(RestClient);
  private readonly ofHome = injectHomeSegments();

  getConsumptionOverview(month: string): Observable<ConsumptionOverview> {
    const options = { ...QUIET_WITHOUT_DATA, query: { month } };
    return this.rest.get('energyInsights', this.ofHome('consumptionOverview'), options);
  }

  getConsumptionDetails(month: string): Observable<ConsumptionDetails> {
    const options = { ...QUIET_WITHOUT_DATA, query: { month } };
    return this.rest.get('energyInsights', this.ofHome('consumptionDetails'), options);
  }

  getEstimatedCosts(deltaPerRoom: DeltaPerRoom): Observable<EstimatedCosts> {
    // The entries of an object with numbers for keys are in ascending order.
    const temperatureDeltaPerZone = Object.entries(deltaPerRoom).map(([id, setTemperatureDelta]) => ({
      zone: Number(id),
      setTemperatureDelta,
    }));
    const path = this.ofHome('costSimulator');
    return this.rest.post('energyInsights', path, { temperatureDeltaPerZone }, QUIET_WITHOUT_DATA);
  }

  /** "OUTAGE" while the backend reports one. */
  getStatus(): Observable<string | undefined> {
    return this.rest
      .get<{ status: string } | null>('energyInsights', ['status'], QUIET_WITHOUT_DATA)
      .pipe(map((reply) => reply?.status));
  }
}
