import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { RestClient } from '../../core/http/rest-client.service';
import { RoomQueue } from '../../core/queues/room-queue';

/** Rooms that one device switches the heating on for. */
export interface BoostableZone {
  id: string | number;
  roomNames: string[];
  controllerSerialNumber: string;
}

/** Quick actions that only homes of the Lumo line have. Those of every home, such as "All off", go through `RoomApi`. */
@Injectable({ providedIn: 'root' })
export class WendoQuickActionsService {
  private readonly rest = inject(RestClient);
  private readonly rooms = inject(RoomQueue);

  getBoostableZones(): Observable<BoostableZone[]> {
    return this.rest
      .get<{ zones: BoostableZone[] }>('wendoHome', ['quickActions', 'boost', 'boostableZones'])
      .pipe(map(({ zones }) => zones));
  }

  setBoost(zoneId: BoostableZone['id']): Observable<unknown> {
    return this.rooms.add(
      this.rest.post('wendoHome', ['quickActions', 'boost', 'boostZone', zoneId], undefined, { dialog: true }),
    );
  }

  switchOffHolidayMode(): Observable<unknown> {
    return this.rooms.add(
      this.rest.patch('wendoHome', ['settings', 'holidayMode'], { enabled: false }, { dialog: true }),
    );
  }
}
