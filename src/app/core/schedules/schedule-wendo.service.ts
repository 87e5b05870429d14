/*
 * Serves the schedule of a Lumo room by fitting its simpler data into the shape that classic zones
 * have. The full load joins two requests, one for the schedule with its rooms and one for the away
 * settings, and fills in what this line does not send, such as the room type and a single
 * timetable. `fromWire` and `toWire` translate the blocks on the way in and out. Operations
 * without a counterpart here complete at once.
 */
import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, forkJoin, map, tap } from 'rxjs';
import { asHandled } from '../http/handled-failure';
import { hasStatus } from '../http/has-status';
import { RestClient } from '../http/rest-client.service';
import { LUMO_ROOM_SCALE } from '../rooms/lumo-room';
import { Power } from '../zones/zone';
import { endWithinDay, midnightTime } from './block-times';
import { AwayConfiguration, BlockDayType, NamedRoom, RoomScheduleData, ScheduleBlock } from './schedule';
import { ScheduleApi } from './schedule-api';
import { ScheduleService } from './schedule.service';

/** Temperatures are degrees Celsius, and the end of the day is "24:00". */
interface WireBlock {
  start: string;
  end: string;
  dayType: BlockDayType;
  setting: { power: Power; temperature: { value: number } | null };
}

interface WireSchedule {
  room: NamedRoom;
  otherRooms: NamedRoom[];
  schedule: WireBlock[];
}

interface WireAwaySettings {
  mode: Power;
  awayTemperatureCelsius: number | null;
  preheatingLevel?: string;
}

/**
 * An end of "24:00" becomes "00:00", the form the application stores. A null temperature becomes
 * undefined, and the type is always heating, since the wire format has none.
 */
const fromWire = ({ end, setting, ...block }: WireBlock): ScheduleBlock => ({
  ...block,
  end: midnightTime(end),
  setting: { type: 'HEATING', power: setting.power, temperature: setting.temperature?.value },
});

/**
 * The way back: a block from "22:00" to "00:00" is sent with the end "24:00". Listing the fields
 * one by one keeps the client's `id` and the setting's type out of the request. A temperature of 0
 * is sent as a value and only a missing one as null.
 */
const toWire = ({ start, end, dayType, setting: { power, temperature } }: ScheduleBlock): WireBlock => ({
  start,
  end: endWithinDay(end),
  dayType,
  setting: { power, temperature: typeof temperature === 'number' ? { value: temperature } : null },
});

/** Lumo rooms have one schedule of seven days. */
@Injectable({ providedIn: 'root' })
export class ScheduleWendoService implements ScheduleApi {
  private readonly rest = inject(RestClient);

  loadScheduleDataForRoom(roomId: number): Observable<RoomScheduleData> {
    return forkJoin([this.loadSchedule(roomId), this.loadAwayConfiguration(roomId)]).pipe(
      // An old link may lead to a room that is gone, which needs no error dialog.
      tap({
        // `asHandled` is called for its effect on the error object, as `tap` ignores what it
        // returns and passes the same error on. The load therefore still fails for the caller, and
        // errors with another status are left as they are.
        error: (error: unknown) => hasStatus(error, 404) && asHandled(error),
      }),
      map(([{ room, otherRooms, schedule }, awayConfiguration]) => {
        const blocks = ScheduleService.setScheduleBlockIds(schedule.map(fromWire));
        // The one timetable has the id null, which matches `activeScheduleId`. It shares its array
        // with `activeScheduleBlocks`, so changing one in place would change the other.
        return {
          room: { ...room, type: 'HEATING', temperatureScale: LUMO_ROOM_SCALE },
          otherRooms,
          homeHasAcRooms: false,
          activeScheduleId: null,
          availableSchedules: [{ id: null, type: 'SEVEN_DAY', blocks }],
          activeScheduleBlocks: blocks,
          awayConfiguration,
        };
      }),
    );
  }

  /**
   * These blocks come without ids, unlike those of the full load, so a caller that needs ids has
   * to set them.
   */
  loadActiveScheduleBlocks(roomId: number): Observable<ScheduleBlock[]> {
    return this.loadSchedule(roomId).pipe(map(({ schedule }) => schedule.map(fromWire)));
  }

  loadAwayConfiguration(roomId: number): Observable<AwayConfiguration> {
    // The mode arrives as a plain power value and is wrapped into a heating setting, from which
    // `updateAwayConfiguration` reads it again.
    return this.rest.get<WireAwaySettings>('wendoHome', ['settings', 'away', 'rooms', roomId]).pipe(
      map(({ mode, awayTemperatureCelsius, preheatingLevel }) => ({
        type: 'HEATING',
        minimumAwayTemperature: awayTemperatureCelsius,
        preheatingLevel,
        setting: { type: 'HEATING', power: mode },
      })),
    );
  }

  updateBlocks(
    roomId: number,
    _timetableId: number | null,
    dayType: BlockDayType,
    blocks: ScheduleBlock[],
  ): Observable<ScheduleBlock[]> {
    const body = { dayType, daySchedule: blocks.map(toWire) };
    // The answer to the request is not read. Once it arrives, the caller gets back the very array
    // it passed in, with any ids still on the blocks.
    return this.rest.post('wendoHome', ['rooms', roomId, 'schedule'], body).pipe(map(() => blocks));
  }

  updateAwayConfiguration(roomId: number, configuration: AwayConfiguration): Observable<unknown> {
    const { setting, minimumAwayTemperature, preheatingLevel } = configuration;
    const mode = setting?.power;
    // The temperature is sent only while the mode is 'ON' and is null otherwise, even if the
    // configuration still holds one. An unset preheating level is left out of the body.
    return this.rest.put('wendoHome', ['settings', 'away', 'rooms', roomId], {
      mode,
      awayTemperatureCelsius: mode === 'ON' ? minimumAwayTemperature : null,
      ...(preheatingLevel && { preheatingLevel }),
    });
  }

  copySchedulesToRooms(roomId: number, targetRoomIds: number[]): Observable<unknown> {
    return this.rest.post('wendoHome', ['rooms', roomId, 'schedule', 'copy'], { targetRoomIds });
  }

  /**
   * `EMPTY` completes without emitting, so a `map` or `switchMap` behind it does not run, and a
   * `forkJoin` that contains it completes without a result. Callers must not wait for a value.
   */
  loadActiveTimetableId(): Observable<never> {
    return EMPTY;
  }

  setActiveTimetable(): Observable<never> {
    return EMPTY;
  }

  updateEarlyStart(): Observable<never> {
    return EMPTY;
  }

  saveSmartScheduleSetup(): Observable<never> {
    return EMPTY;
  }

  skipSmartScheduleSetup(): Observable<never> {
    return EMPTY;
  }

  private loadSchedule(roomId: number): Observable<WireSchedule> {
    return this.rest.get('wendoHome', ['rooms', roomId, 'schedule']);
  }
}
