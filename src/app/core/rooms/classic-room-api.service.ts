import { Injectable, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { Observable, catchError, forkJoin, map, take, tap, throwError } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { HomeService } from '../home/home.service';
import { RecordReader } from '../home/record-reader.service';
import { applyTemperaturePrecision } from '../zones/apply-temperature-precision';
import { HomeBaseService } from '../zones/home-base.service';
import { Overlay, Zone, ZoneCapabilitiesEntity, ZoneStateEntity } from '../zones/zone';
import { ZoneActions, ZoneCapabilitiesActions, ZoneStateActions } from '../zones/zone.actions';
import { ZoneCapabilitiesFacade } from '../zones/zone-capabilities.facade';
import { toClassicRoom, toRoomState } from './classic-room';
import { Room, RoomOrder, RoomOverlaysRequest, RoomState } from './room';
import { RoomApi } from './room-api';
import { RoomQueue } from '../queues/room-queue';

/**
 * The rooms of a classic home are its zones, which the store also keeps for the pages of their settings. For all rooms
 * this service dispatches the request, the zones' effects ask `HomeBaseService`, and their answer comes back as an
 * action. A single room is asked for here. Changes go straight to the backend, those of a single room's manual control
 * through `HomeBaseService`, the others through `HomeService`.
 */
@Injectable({ providedIn: 'root' })
export class ClassicRoomApiService implements RoomApi {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly homeBaseService = inject(HomeBaseService);
  private readonly homeService = inject(HomeService);
  private readonly zoneCapabilities = inject(ZoneCapabilitiesFacade);
  private readonly reporting = inject(KibanaReportingService);
  private readonly reader = inject(RecordReader);
  private readonly queue = inject(RoomQueue);

  loadAllRooms(): Observable<Room[]> {
    const answers = forkJoin([
      this.actions$.pipe(ofType(ZoneActions.allDataLoaded), take(1)),
      this.actions$.pipe(ofType(ZoneStateActions.allDataLoaded), take(1)),
      this.actions$.pipe(ofType(ZoneCapabilitiesActions.allDataLoaded), take(1)),
    ]);
    const failures = this.actions$.pipe(ofType(ZoneActions.allDataLoadFailed, ZoneStateActions.allDataLoadFailed));
    // The three answers have to be of one time.
    return this.queue
      .read(this.ask(ZoneActions.loadAllData(), answers, failures))
      .pipe(
        map(([{ zones }, { zoneStateEntities }, { zoneCapabilityEntities }]) =>
          this.buildRooms(zones, zoneStateEntities, zoneCapabilityEntities),
        ),
      );
  }

  loadAllRoomStates(): Observable<RoomState[]> {
    const answers = this.actions$.pipe(ofType(ZoneStateActions.allDataLoaded));
    const failures = this.actions$.pipe(ofType(ZoneStateActions.allDataLoadFailed));
    return this.ask(ZoneStateActions.loadAllData(), answers, failures).pipe(
      map(({ zoneStateEntities }) =>
        this.reader.readEach('room state', zoneStateEntities, ({ current }) => toRoomState(current)),
      ),
    );
  }

  loadRoomState(roomId: number): Observable<RoomState> {
    return this.homeBaseService.loadZoneState(roomId).pipe(
      map((state) => this.zoneCapabilities.toEntity(state)),
      tap((zoneStateEntity) => this.store.dispatch(ZoneStateActions.dataLoaded({ zoneStateEntity }))),
      map(({ current }) => toRoomState(current)),
    );
  }

  updateOverlay(roomId: number, overlay: Overlay): Observable<unknown> {
    return this.homeBaseService.updateOverlay(roomId, overlay).pipe(
      catchError((error: unknown) => {
        if (overlay.setting.mode) {
          this.reporting.reportAsError(
            `[FRIM MIGRATION] Error updating overlay for room ${roomId}: ${(error as Error).message}`,
          );
        }
        return throwError(() => error);
      }),
    );
  }

  cancelOverlay(roomId: number): Observable<unknown> {
    return this.homeBaseService.cancelOverlay(roomId);
  }

  updateOverlays(request: RoomOverlaysRequest): Observable<unknown> {
    return this.homeService.updateOverlays(request);
  }

  cancelOverlays(roomIds: readonly number[]): Observable<unknown> {
    return this.homeService.cancelOverlays(roomIds);
  }

  updateRoomOrder(order: RoomOrder): Observable<unknown> {
    return this.homeService.updateZoneOrder(order);
  }

  activateOpenWindow(roomId: number): Observable<unknown> {
    return this.homeService.activateOpenWindow(roomId);
  }

  cancelOpenWindow(roomId: number): Observable<unknown> {
    return this.homeService.cancelOpenWindow(roomId);
  }

  private buildRooms(zones: Zone[], states: ZoneStateEntity[], capabilities: ZoneCapabilitiesEntity[]): Room[] {
    const complete = zones.flatMap((zone) => {
      const state = states.find(({ id }) => id === zone.id);
      const ability = capabilities.find(({ id }) => id === zone.id);
      if (state && ability) {
        // The state of a new zone has come before its capabilities, which tell the step of its temperatures.
        const current = structuredClone(state.current);
        applyTemperaturePrecision(current, ability.zoneCapabilities);
        return { id: zone.id, zone, state: current, capabilities: ability.zoneCapabilities };
      }
      this.reporting.reportAsWarning(
        `Inconsistent state! zoneState missing: ${!state}. zoneCapability missing: ${!ability}.`,
      );
      return [];
    });
    return this.reader.readEach('room', complete, ({ zone, state, capabilities }) =>
      toClassicRoom(zone, capabilities, state),
    );
  }

  /** Listens before it asks, and no longer than its caller does. */
  private ask<T>(request: Action, answers$: Observable<T>, failures$: Observable<{ error: unknown }>): Observable<T> {
    return new Observable<T>((subscriber) => {
      const subscription = answers$.pipe(take(1)).subscribe(subscriber);
      subscription.add(failures$.subscribe(({ error }) => subscriber.error(error)));
      this.store.dispatch(request);
      return subscription;
    });
  }
}
