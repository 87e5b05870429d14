/*
 * Reads and writes the schedule of a classic zone through the REST client, with
 * `ScheduleConversion` between the backend's blocks and the application's. Loading all the data of
 * a room runs in stages: the room is looked up among the loaded rooms, then the id of the active
 * timetable is fetched, and only then the rest, since the path of the blocks contains that id. The
 * smaller loads used there are also offered one by one, but only the full load gives the blocks
 * ids.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Observable, forkJoin, map, merge, of, switchMap, take } from 'rxjs';
import { startQuietly, startsQuietly } from '../../base/quietly';
import { asHandled } from '../http/handled-failure';
import { RestClient } from '../http/rest-client.service';
import { Room } from '../rooms/room';
import { RoomActions } from '../rooms/room.actions';
import { RoomFacade } from '../rooms/room.facade';
import {
  AwayConfiguration,
  BlockDayType,
  RoomScheduleData,
  ScheduleBlock,
  SmartScheduleSetup,
  Timetable,
} from './schedule';
import { ScheduleApi } from './schedule-api';
import { ApiAwayConfiguration, ApiScheduleBlock, ScheduleConversion } from './schedule-conversion.service';
import { ScheduleService } from './schedule.service';

type RoomData = Pick<RoomScheduleData, 'room' | 'otherRooms' | 'homeHasAcRooms'>;

/** Classic zones have three timetables, of which one is active. */
@Injectable({ providedIn: 'root' })
export class SchedulePlexaService implements ScheduleApi {
  private readonly actions$ = inject(Actions);
  private readonly rest = inject(RestClient);
  private readonly roomFacade = inject(RoomFacade);
  private readonly conversion = inject(ScheduleConversion);

  loadScheduleDataForRoom(zoneId: number): Observable<RoomScheduleData> {
    // This is asked at the call itself, because the detail requests start later, when earlier
    // answers have arrived. The answer is kept so that they can be started in the same way.
    const isQuiet = startsQuietly();
    return this.roomData(zoneId).pipe(
      switchMap((data) =>
        this.loadActiveTimetableId(zoneId).pipe(
          switchMap((activeScheduleId) => {
            // The requests run side by side and give one result when all have completed. If one of
            // them fails, the whole load fails. Early start is requested for heating alone, and
            // other types get false without a request.
            const details$ = forkJoin({
              availableSchedules: this.rest.get<Timetable[]>('home', this.path(zoneId, 'timetables')),
              activeScheduleBlocks: this.loadActiveScheduleBlocks(zoneId, activeScheduleId).pipe(
                map((blocks) => ScheduleService.setScheduleBlockIds(blocks)),
              ),
              awayConfiguration: this.loadAwayConfiguration(zoneId),
              earlyStartEnabled: data.room.type === 'HEATING' ? this.loadEarlyStart(zoneId) : of(false),
            });
            const loaded$ = isQuiet ? startQuietly(() => details$) : details$;
            return loaded$.pipe(map((loaded) => ({ ...data, ...loaded, activeScheduleId })));
          }),
        ),
      ),
    );
  }

  loadActiveTimetableId(zoneId: number): Observable<number> {
    return this.rest.get<{ id: number }>('home', this.path(zoneId, 'activeTimetable')).pipe(map(({ id }) => id));
  }

  loadActiveScheduleBlocks(zoneId: number, timetableId: number | null): Observable<ScheduleBlock[]> {
    // Without an id this addresses timetable 0, which is the position of 'ONE_DAY' in
    // `SCHEDULE_DAY_TYPES`. `updateBlocks` falls back to the same one.
    return this.rest
      .get<ApiScheduleBlock[]>('home', this.path(zoneId, 'timetables', timetableId ?? 0, 'blocks'))
      .pipe(map((blocks) => blocks.map((block) => this.conversion.blockFromApi(block))));
  }

  setActiveTimetable(zoneId: number, id: number): Observable<unknown> {
    return this.rest.put('home', this.path(zoneId, 'activeTimetable'), { id });
  }

  /**
   * Replaces the blocks of one day type in one timetable. The caller gets the blocks from the
   * backend's answer, converted, and not the ones it passed in.
   */
  updateBlocks(
    zoneId: number,
    timetableId: number | null,
    dayType: BlockDayType,
    blocks: ScheduleBlock[],
  ): Observable<ScheduleBlock[]> {
    const path = this.path(zoneId, 'timetables', timetableId ?? 0, 'blocks', dayType);
    const body = blocks.map((block) => this.conversion.blockToApi(zoneId, block));
    return this.rest
      .put<ApiScheduleBlock[]>('home', path, body)
      .pipe(map((stored) => stored.map((block) => this.conversion.blockFromApi(block))));
  }

  updateAwayConfiguration(zoneId: number, configuration: AwayConfiguration): Observable<unknown> {
    const body = this.conversion.awayConfigurationToApi(zoneId, configuration);
    // The away configuration lies beside the schedule under the zone and not below it, so `path`
    // would lead to the wrong address here. The same goes for early start.
    return this.rest.put('home', ['zones', zoneId, 'awayConfiguration'], body);
  }

  copySchedulesToRooms(zoneId: number, targetZoneIds: number[]): Observable<unknown> {
    return this.rest.post('home', this.path(zoneId, 'copy'), { targetZoneIds });
  }

  updateEarlyStart(zoneId: number, enabled: boolean): Observable<boolean> {
    return this.rest
      .put<{ enabled: boolean }>('home', ['zones', zoneId, 'earlyStart'], { enabled })
      .pipe(map((stored) => stored.enabled));
  }

  saveSmartScheduleSetup(zoneId: number, setup: SmartScheduleSetup): Observable<unknown> {
    return this.rest.post('home', this.path(zoneId, 'setup'), setup);
  }

  skipSmartScheduleSetup(zoneId: number): Observable<unknown> {
    return this.rest.post('home', this.path(zoneId, 'setup', 'skip'), {});
  }

  private loadEarlyStart(zoneId: number): Observable<boolean> {
    return this.rest
      .get<{ enabled: boolean }>('home', ['zones', zoneId, 'earlyStart'])
      .pipe(map(({ enabled }) => enabled));
  }

  loadAwayConfiguration(zoneId: number): Observable<AwayConfiguration> {
    return this.rest
      .get<ApiAwayConfiguration>('home', ['zones', zoneId, 'awayConfiguration'])
      .pipe(map((configuration) => this.conversion.awayConfigurationFromApi(configuration)));
  }

  private roomData(zoneId: number): Observable<RoomData> {
    return this.loadedRooms().pipe(
      map((rooms) => {
        // A missing room must end the stream here, since the type of the room decides what is
        // collected next.
        const room = rooms.find(({ id }) => id === zoneId);
        // An old link may lead to a room that is gone, which needs no error dialog.
        if (!room) throw asHandled(new Error(`Room with id ${zoneId} not found!`));
        // The other rooms are those of the same type without this one, while the question about
        // air conditioning looks at all rooms, this one included.
        return {
          room,
          otherRooms: rooms.filter(({ id, type }) => id !== zoneId && type === room.type),
          homeHasAcRooms: rooms.some(({ type }) => type === 'AIR_CONDITIONING'),
        };
      }),
    );
  }

  /**
   * Gives the list of rooms once and completes, loading it first if need be. Without the failure
   * stream a failed load could leave the caller waiting, because `rooms$` on its own does not tell
   * of it here.
   */
  private loadedRooms(): Observable<Room[]> {
    const failure$ = this.actions$.pipe(
      ofType(RoomActions.allDataLoadFailed),
      map(() => {
        // The load of the rooms has opened the error dialog.
        throw asHandled(new Error('The rooms could not be loaded'));
      }),
    );
    // The flag is read only once. Later changes of it would otherwise start the inner streams
    // again.
    return this.roomFacade.hasLoadedRooms$.pipe(
      take(1),
      switchMap((hasLoaded) => {
        if (!hasLoaded) this.roomFacade.loadAllRooms();
        // Whichever comes first settles the call: a list of rooms, or the failed load, which is
        // thrown as an error. The `take(1)` after it then lets go of both, so later changes to the
        // rooms do not set off another load of the schedule.
        return merge(failure$, this.roomFacade.rooms$);
      }),
      take(1),
    );
  }

  /**
   * Builds the address as separate parts below the zone's schedule, so zone 5 with 'timetables', 1
   * and 'blocks' gives zones, 5, schedule, timetables, 1, blocks.
   */
  private path(zoneId: number, ...parts: (string | number)[]): (string | number)[] {
    return ['zones', zoneId, 'schedule', ...parts];
  }
}
