import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { isDemo } from '../../base/start-mode';
import { HomeState } from '../home/home';
import { DemoZoneApiService } from './demo-zone-api.service';
import { Overlay, Zone, ZoneCapabilities, ZoneState } from './zone';
import { ZoneApiService } from './zone-api.service';

/** The zones of a classic home, from the main backend or, in the demo, from memory. Chosen once per page. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isDemo() ? inject(DemoZoneApiService) : inject(ZoneApiService)),
})
export abstract class HomeBaseService {
  abstract loadHomeState(): Observable<HomeState>;
  abstract loadZoneList(): Observable<Zone[]>;
  abstract loadZoneCapabilities(zoneId: number): Observable<ZoneCapabilities>;
  abstract loadAllZoneStates(): Observable<ZoneState[]>;
  abstract loadZoneState(zoneId: number): Observable<ZoneState>;
  abstract updateOverlay(zoneId: number, overlay: Overlay): Observable<unknown>;
  abstract cancelOverlay(zoneId: number): Observable<unknown>;
}
