import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { HomeState } from '../home/home';
import { Overlay, Zone, ZoneCapabilities, ZoneState } from './zone';
import { ZoneApiService } from './zone-api.service';

/**
 * The zones' client: what the zones of a classic home are, can and do, and the manual control of each. The zones' effects
 * ask it when `ClassicRoomApiService` wants rooms. The page of the demo provides its own.
 */
@Injectable({ providedIn: 'root', useExisting: ZoneApiService })
export abstract class HomeBaseService {
  abstract loadHomeState(): Observable<HomeState>;
  abstract loadZoneList(): Observable<Zone[]>;
  abstract loadZoneCapabilities(zoneId: number): Observable<ZoneCapabilities>;
  abstract loadAllZoneStates(): Observable<ZoneState[]>;
  abstract loadZoneState(zoneId: number): Observable<ZoneState>;
  abstract updateOverlay(zoneId: number, overlay: Overlay): Observable<unknown>;
  abstract cancelOverlay(zoneId: number): Observable<unknown>;
}
