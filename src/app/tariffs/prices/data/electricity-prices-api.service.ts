import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { startQuietly } from '../../../base/quietly';
import { RestClient } from '../../../core/http/rest-client.service';
import { PriceRange, SevenDayForecastPerBiddingZone } from './prices';

/** The answers may lack a zone. A failure opens no dialog, since a failed request is repeated every minute. */
@Injectable({ providedIn: 'root' })
export class ElectricityPricesApiService {
  private readonly rest = inject(RestClient);

  fetchPriceRangeData(): Observable<Partial<PriceRange> | null> {
    return this.get('prices');
  }

  fetchSevenDayForecastData(): Observable<Partial<SevenDayForecastPerBiddingZone> | null> {
    return this.get('price-forecast');
  }

  private get<T>(resource: string): Observable<T> {
    return startQuietly(() => this.rest.get<T>('tariff', [resource]));
  }
}
