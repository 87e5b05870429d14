import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  EMPTY,
  Observable,
  catchError,
  filter,
  finalize,
  map,
  of,
  shareReplay,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { dayOf } from '../../../base/time/home-clock';
import { TemperatureService } from '../../../base/temperature/temperature.service';
import { now } from '../../../base/time/date-time';
import { HomeService } from '../../../core/home/home.service';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { hasStatus } from '../../../core/http/has-status';
import { startsQuietly } from '../../../base/quietly';
import { RestClient } from '../../../core/http/rest-client.service';
import { ZoneType } from '../../../core/zones/zone';
import { shiftDay } from '../../data/shift-day';
import { ClimateReportData, RoomMetaData } from './climate-report-data';
import { DayReport, toClimateReportData } from './day-report';
import { SAMPLE_CLIMATE_REPORT } from './sample-climate-report';

/** The day before waits until this one is drawn. Turning to it takes longer than that. */
const PRELOAD_AFTER_MS = 250;

interface LumoRoomMetaData {
  roomName: string;
  roomCreationTimeStamp: string;
  roomType: ZoneType;
}

/**
 * Loads the days of a room, keeps the past ones and fetches the day before ahead of time. The report's page provides
 * it, so that nothing kept outlives a change of the room's name, the home's unit or its subscription.
 */
@Injectable()
export class ClimateReportService {
  private readonly rest = inject(RestClient);
  private readonly homeService = inject(HomeService);
  private readonly temperatures = inject(TemperatureService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly isLumo$ = inject(IS_LINE_LUMO);
  private readonly destroyRef = inject(DestroyRef);

  private room?: RoomMetaData;
  /** The days of that room which are loaded or on their way. */
  private days = new Map<string, Observable<ClimateReportData>>();

  /**
   * The day is "YYYY-MM-DD" in the home's time zone. A refused day comes as the sample. After another failure of the
   * day the error dialog is open and the stream ends without a value; a failure of the room's metadata is passed on.
   */
  getClimateReportData(roomId: number, day: string): Observable<ClimateReportData> {
    return this.getRoomMetaData(roomId).pipe(
      switchMap((room) => {
        // The report of today still grows, so it is not kept: after midnight it would pass for a whole day.
        const report$ = day < dayOf(now()) ? this.pastDay(day, room) : this.loadClimateReport(room.id, day, room);
        return report$.pipe(tap(() => this.preloadClimateReportData(shiftDay(day, -1), room)));
      }),
    );
  }

  /** The next request for this day goes to the backend. */
  forget(day: string): void {
    this.days.delete(day);
  }

  private preloadClimateReportData(day: string, room: RoomMetaData): void {
    timer(PRELOAD_AFTER_MS)
      .pipe(
        filter(() => room === this.room && day >= dayOf(room.dateCreated)),
        switchMap(() => this.pastDay(day, room)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ error: () => undefined });
  }

  private pastDay(day: string, room: RoomMetaData): Observable<ClimateReportData> {
    const { days } = this;
    let hasArrived = false;
    const report$ =
      days.get(day) ??
      this.loadClimateReport(room.id, day, room).pipe(
        tap(() => (hasArrived = true)),
        finalize(() => hasArrived || days.delete(day)),
        shareReplay({ bufferSize: 1, refCount: false }),
      );
    days.set(day, report$);
    return report$;
  }

  private loadClimateReport(roomId: number, day: string, room: RoomMetaData): Observable<ClimateReportData> {
    const isQuiet = startsQuietly();
    return this.rest.get<DayReport>('home', ['zones', roomId, 'dayReport'], { query: { date: day } }).pipe(
      map((report) => toClimateReportData(report, room, this.temperatures.getTemperatureUnit())),
      catchError((error: unknown) => {
        if (hasStatus(error, 403)) return of({ ...SAMPLE_CLIMATE_REPORT, roomName: room.name });
        // The room may have been deleted since its last day was loaded. Then this fails, too.
        const room$ = hasStatus(error, 404) ? this.loadRoomMetaData(roomId) : of(room);
        return room$.pipe(
          switchMap(() => {
            if (!isQuiet) this.errorModal.showHttpErrorModal(error);
            return EMPTY;
          }),
        );
      }),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  private getRoomMetaData(roomId: number): Observable<RoomMetaData> {
    if (this.room?.id === roomId) return of(this.room);
    return this.loadRoomMetaData(roomId).pipe(
      tap((room) => {
        this.room = room;
        this.days = new Map();
      }),
    );
  }

  private loadRoomMetaData(roomId: number): Observable<RoomMetaData> {
    return this.isLumo$.pipe(
      take(1),
      switchMap((isLumo) => (isLumo ? this.getWendoRoomMetaData(roomId) : this.getPlexaMetaData(roomId))),
    );
  }

  private getWendoRoomMetaData(id: number): Observable<RoomMetaData> {
    return this.rest
      .get<LumoRoomMetaData>('wendoHome', ['rooms', id, 'metadata'])
      .pipe(map((room) => ({ id, name: room.roomName, dateCreated: room.roomCreationTimeStamp, type: room.roomType })));
  }

  private getPlexaMetaData(id: number): Observable<RoomMetaData> {
    return this.homeService.loadZone(id);
  }
}
