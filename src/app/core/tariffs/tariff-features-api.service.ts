/*
 * Fetches the account's tariff features over REST for the effects, which use it for the triggered
 * request and for retries.
 */
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../http/rest-client.service';
import { TariffFeatures } from './tariff-features';

@Injectable({ providedIn: 'root' })
export class TariffFeaturesApiService {
  private readonly rest = inject(RestClient);

  fetchTariffFeatures(): Observable<TariffFeatures> {
    return this.rest.get('tariff', ['features'], { neverEmpty: true });
  }
}
