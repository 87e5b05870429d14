/*
 * Offers one call for the indoor climate with two implementations behind it. One asks the
 * wendoHome backend directly, the other delegates to HomeService, and both give the same type.
 * LineSwitch receives the two classes and exposes them under the shared interface.
 */
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { HomeService } from '../home/home.service';
import { RestClient } from '../http/rest-client.service';
import { LineSwitch } from '../home/line-switch';
import { AirComfortIndoor } from './air-comfort';

interface AirComfortApi {
  loadAirComfortIndoor(): Observable<AirComfortIndoor>;
}

@Injectable({ providedIn: 'root' })
export class LumoAirComfortApiService implements AirComfortApi {
  private readonly rest = inject(RestClient);

  loadAirComfortIndoor(): Observable<AirComfortIndoor> {
    return this.rest.get('wendoHome', ['airComfort']);
  }
}

@Injectable({ providedIn: 'root' })
export class ClassicAirComfortApiService implements AirComfortApi {
  private readonly homeService = inject(HomeService);

  loadAirComfortIndoor(): Observable<AirComfortIndoor> {
    return this.homeService.loadAirComfort();
  }
}

/** The indoor climate of the current home: `airComfortApiService.api.loadAirComfortIndoor()`. */
@Injectable({ providedIn: 'root' })
export class AirComfortApiService extends LineSwitch<AirComfortApi> {
  constructor() {
    // Lumo goes first and Classic second. Both fit the same interface, so the compiler may not
    // notice a swap.
    super('AirComfortApiService', LumoAirComfortApiService, ClassicAirComfortApiService);
  }
}
