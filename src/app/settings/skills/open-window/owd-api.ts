/*
 * Reads and writes the open window settings of rooms in two ways behind one interface. One class
 * asks the REST client, which answers with records in the shape the interface wants; the other
 * builds such records from the zone list and writes through the room settings service. The caller
 * works with either in the same way.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { RestClient } from '../../../core/http/rest-client.service';
import { RoomSettingsService } from '../../../core/rooms/room-settings.service';
import { HomeBaseService } from '../../../core/zones/home-base.service';

export interface OwdRoomSettings {
  roomId: number;
  roomName: string;
  enabled: boolean;
  /** How long the heating stays off after an open window was detected. */
  timeoutInSeconds: number;
}

export interface OwdApi {
  loadOwdRooms(): Observable<OwdRoomSettings[]>;
  /** Opens the error dialog when it fails. */
  updateOwdRoom(roomId: number, settings: OwdRoomSettings): Observable<unknown>;
}

/** For a zone that has never had a duration. */
const DEFAULT_TIMEOUT_SECONDS = 900;

@Injectable()
export class LumoOwdApiService implements OwdApi {
  private readonly rest = inject(RestClient);

  loadOwdRooms(): Observable<OwdRoomSettings[]> {
    return this.rest
      .get<{ rooms: OwdRoomSettings[] }>('wendoHome', ['settings', 'owd'])
      .pipe(map(({ rooms }) => rooms));
  }

  updateOwdRoom(roomId: number, settings: OwdRoomSettings): Observable<unknown> {
    return this.rest.put('wendoHome', ['settings', 'owd', 'rooms', roomId], settings, { dialog: true });
  }
}

@Injectable()
export class ClassicOwdApiService implements OwdApi {
  private readonly homeBase = inject(HomeBaseService);
  private readonly roomSettings = inject(RoomSettingsService);

  /**
   * Zones without support for the detection are left out. A zone without a duration gets 900
   * seconds, which is 15 minutes, while a stored 0 stays 0, because ?? replaces only null and
   * undefined.
   */
  loadOwdRooms(): Observable<OwdRoomSettings[]> {
    return this.homeBase.loadZoneList().pipe(
      map((zones) =>
        zones
          .filter((zone) => zone.openWindowDetection?.supported)
          .map(({ id, name, openWindowDetection }) => ({
            roomId: id,
            roomName: name,
            enabled: !!openWindowDetection?.enabled,
            timeoutInSeconds: openWindowDetection?.timeoutInSeconds ?? DEFAULT_TIMEOUT_SECONDS,
          })),
      ),
    );
  }

  updateOwdRoom(roomId: number, settings: OwdRoomSettings): Observable<unknown> {
    return this.roomSettings.updateZoneOwdSettings(roomId, settings);
  }
}
