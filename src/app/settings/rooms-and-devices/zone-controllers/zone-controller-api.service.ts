import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { LumoApiDevice } from '../../../core/devices/lumo-device';
import { RestClient } from '../../../core/http/rest-client.service';

export interface RoomZoneController {
  serialNumber: string;
  type: string;
  /** The device serves this room. */
  isAssigned: boolean;
  /** The device is the room's own wall thermostat, so it cannot be changed. */
  isFixed: boolean;
}

/** The zone controllers of a Lumo home. */
@Injectable({ providedIn: 'root' })
export class ZoneControllerApiService {
  private readonly rest = inject(RestClient);

  getZoneControllers(roomId: number): Observable<RoomZoneController[]> {
    const path = ['roomsAndDevices', 'rooms', roomId, 'zoneControllers'];
    return this.rest
      .get<{ zoneControllers: RoomZoneController[] }>('wendoHome', path, { dialog: true })
      .pipe(map(({ zoneControllers }) => zoneControllers));
  }

  setZoneControllers(roomId: number, serialNumbers: readonly string[]): Observable<unknown> {
    const path = ['roomsAndDevices', 'rooms', roomId];
    return this.rest.patch('wendoHome', path, { zoneControllers: serialNumbers }, { dialog: true });
  }

  // Nothing uses what follows. It completes what is offered here.

  getZoneControllerCapableDevices(): Observable<LumoApiDevice[]> {
    const path = ['roomsAndDevices', 'zoneControllerCapableDevices'];
    return this.rest
      .get<{ zoneControllerCapableDevices: LumoApiDevice[] }>('wendoHome', path)
      .pipe(map(({ zoneControllerCapableDevices }) => zoneControllerCapableDevices));
  }
}
