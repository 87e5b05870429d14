/*
 * Delivers the rooms in one shape from two sources: the home's schedule settings over REST, or the
 * zone list. Both ways end in the same fields, so the page need not know which one answered.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map, switchMap } from 'rxjs';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { RestClient } from '../../core/http/rest-client.service';
import { HomeBaseService } from '../../core/zones/home-base.service';
import { ZoneType } from '../../core/zones/zone';

export interface SmartScheduleSkillRoom {
  roomId: number;
  roomName: string;
  roomType: ZoneType;
}

/** The rooms that have a schedule. */
@Injectable()
export class SmartScheduleSkillService {
  private readonly isLineLumo$ = inject(IS_LINE_LUMO);
  private readonly rest = inject(RestClient);
  private readonly zones = inject(HomeBaseService);

  getSmartScheduleSkillSettings(): Observable<SmartScheduleSkillRoom[]> {
    // The flag is a stream, so a new value drops the running load and starts the one that fits.
    // Errors pass through to the caller.
    return this.isLineLumo$.pipe(switchMap((isLineLumo) => (isLineLumo ? this.lumoRooms() : this.classicRooms())));
  }

  private lumoRooms(): Observable<SmartScheduleSkillRoom[]> {
    return this.rest
      .get<{ rooms: SmartScheduleSkillRoom[] }>('wendoHome', ['settings', 'schedule'])
      .pipe(map(({ rooms }) => rooms));
  }

  /**
   * Renames the zone's fields: id 4 becomes roomId 4.
   */
  private classicRooms(): Observable<SmartScheduleSkillRoom[]> {
    return this.zones
      .loadZoneList()
      .pipe(map((zones) => zones.map(({ id, name, type }) => ({ roomId: id, roomName: name, roomType: type }))));
  }
}
