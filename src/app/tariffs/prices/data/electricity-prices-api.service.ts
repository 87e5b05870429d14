import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../../../core/http/rest-client.service';
import { PriceRange, SevenDayForecastPerBiddingZone } from './prices';

/** The answers may lack a zone. */
@Injectable({ providedIn: 'root' })
export class ElectricityPricesApiService {
  private readonly rest = inject(RestClient);

  fetchPriceRangeData(): Observable<Partial<PriceRange> | null> {
    return this.rest.get('tariff', ['prices']);
  }

  fetchSevenDayForecastData(): Observable<Partial<SevenDayForecastPerBiddingZone> | null> {
    return this.rest.get('tariff', ['price-forecast']);
  }
}
