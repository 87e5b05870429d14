import { Injectable, inject } from '@angular/core';
import { Observable, map, of } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { HomeAddress } from '../../core/home/home';
import { MapService } from '../map/map.service';

/** The length of an address text that holds only its separators. */
const EMPTY_LENGTH = 6;

/** Where an address lies. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly CLASS_NAME = 'GeolocationService';
  private readonly maps = inject(MapService);

  createAddressString({ addressLine1, addressLine2, zipCode, city, country }: Partial<HomeAddress>): string | null {
    const text = `${addressLine1 ?? ''} ${addressLine2 ?? ''}, ${zipCode ?? ''} ${city ?? ''}, ${country ?? ''}`;
    return text.length > EMPTY_LENGTH ? text : null;
  }

  resolveGeolocationFromString(address: string, region: string): Observable<google.maps.GeocoderResult | null> {
    // Log lines go into problem reports, so the address stays out of them.
    AppLogger.log(this.CLASS_NAME, 'Update Geolocation using address')();
    return this.maps.geocode({ address, region }).pipe(map((results) => results[0] ?? null));
  }

  // Nothing uses what follows. It completes what is offered here.

  resolveGeolocation(address: HomeAddress): Observable<google.maps.GeocoderResult | null> {
    const text = this.createAddressString(address);
    return text ? this.resolveGeolocationFromString(text, address.country) : of(null);
  }
}
