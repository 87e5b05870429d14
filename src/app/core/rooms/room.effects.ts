import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Observable, concat, defer, filter, last, map, of, switchMap, tap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { againAfter } from '../../base/streams';
import { ErrorModalService } from '../http/error-modal.service';
import { WriteQueue } from '../http/write-queue';
import { injectQuietRetry } from '../refresh/second-chances';
import { requestEffect } from '../store/request-effect';
import { ZoneStateActions } from '../zones/zone.actions';
import { toRoomState } from './classic-room';
import { HeatDemandService } from './heat-demand.service';
import { Room, RoomState } from './room';
import { QuickActions, RoomActions } from './room.actions';
import { RoomApiService } from './room-api.service';

const roomOf = ({ roomId }: { roomId: number }): number => roomId;
const reload = (_: unknown, { roomId }: { roomId: number }) => RoomActions.loadData({ roomId });
const updateFailed = (_: unknown, { roomId }: { roomId: number }) => RoomActions.updateFailed({ roomId });

const { updateOverlay, cancelOverlay, activateOpenWindow, cancelOpenWindow } = RoomActions;

/** The newest change wins within one room. Different rooms never get into each other's way. */
@Injectable()
export class RoomEffects {
  private readonly actions$ = inject(Actions);
  private readonly rooms = inject(RoomApiService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly heatDemand = inject(HeatDemandService);
  private readonly retryQuietly = injectQuietRetry();
  private readonly queues = new Map<number, WriteQueue>();
  private readonly quickActions = new WriteQueue();
  private readonly savedChanges$ = this.actions$.pipe(
    ofType(RoomActions.stateDataUpdated, RoomActions.orderUpdated, QuickActions.succeeded),
  );

  readonly loadAllRooms$ = requestEffect({
    on: RoomActions.loadAllData,
    call: () => this.requestAllRooms().pipe(againAfter(this.savedChanges$)),
    done: (rooms) => RoomActions.allDataLoaded({ rooms }),
    failed: () => RoomActions.allDataLoadFailed(),
    dialog: true,
  });

  /** Nothing refreshes rooms that have never arrived. */
  readonly recoverRooms$ = createEffect(() => {
    const newLoads$ = this.actions$.pipe(ofType(RoomActions.loadAllData));
    return this.actions$.pipe(
      ofType(RoomActions.allDataLoadFailed),
      switchMap(() => this.retryQuietly(() => this.requestAllRooms(), newLoads$)),
      map((rooms) => RoomActions.allDataLoaded({ rooms })),
    );
  });

  readonly loadRoomState$ = requestEffect({
    on: RoomActions.loadData,
    latestPer: roomOf,
    overruledBy: [updateOverlay, cancelOverlay, activateOpenWindow, cancelOpenWindow],
    // A quick action that succeeds meanwhile makes the answer out of date, so the state is loaded again.
    call: ({ roomId }) =>
      this.rooms.api.loadRoomState(roomId).pipe(againAfter(this.actions$.pipe(ofType(QuickActions.succeeded)))),
    done: (roomState) => RoomActions.stateDataUpdated({ roomState }),
    failed: updateFailed,
    dialog: true,
  });

  readonly updateOverlay$ = requestEffect({
    on: updateOverlay,
    latestPer: roomOf,
    overruledBy: [cancelOverlay],
    call: ({ roomId, overlay }) => this.inTurn(roomId, () => this.rooms.api.updateOverlay(roomId, overlay)),
    done: (answer, action) => {
      if (action.overlay.setting.power === 'ON') this.heatDemand.changed$.next();
      return reload(answer, action);
    },
    failed: updateFailed,
    dialog: true,
  });

  readonly cancelOverlay$ = requestEffect({
    on: cancelOverlay,
    latestPer: roomOf,
    overruledBy: [updateOverlay],
    call: ({ roomId }) => this.inTurn(roomId, () => this.rooms.api.cancelOverlay(roomId)),
    done: (answer, action) => {
      this.heatDemand.changed$.next();
      return reload(answer, action);
    },
    failed: updateFailed,
    dialog: true,
  });

  readonly activateOpenWindow$ = requestEffect({
    on: activateOpenWindow,
    latestPer: roomOf,
    overruledBy: [cancelOpenWindow],
    call: ({ roomId }) => this.inTurn(roomId, () => this.rooms.api.activateOpenWindow(roomId)),
    done: reload,
    failed: updateFailed,
    dialog: true,
  });

  readonly cancelOpenWindow$ = requestEffect({
    on: cancelOpenWindow,
    latestPer: roomOf,
    overruledBy: [activateOpenWindow],
    call: ({ roomId }) => this.inTurn(roomId, () => this.rooms.api.cancelOpenWindow(roomId)),
    done: reload,
    failed: updateFailed,
    dialog: true,
  });

  readonly quickActionChangeOverlays$ = requestEffect({
    on: QuickActions.changeOverlays,
    overruledBy: [QuickActions.deleteOverlays],
    call: ({ roomIdOverlayList }) => {
      const overlays = roomIdOverlayList.map(({ id, overlay }) => ({ overlay, room: id }));
      return this.quickAction(() => this.rooms.api.updateOverlays({ overlays }));
    },
    done: (roomStates) => [RoomActions.allStateDataLoaded({ roomStates }), QuickActions.succeeded()],
    failed: () => QuickActions.failed(),
  });

  readonly quickActionDeleteOverlays$ = requestEffect({
    on: QuickActions.deleteOverlays,
    overruledBy: [QuickActions.changeOverlays],
    call: ({ roomIdOverlayList }) =>
      this.quickAction(() => this.rooms.api.cancelOverlays(roomIdOverlayList.map(({ id }) => id))),
    done: (roomStates) => [RoomActions.allStateDataLoaded({ roomStates }), QuickActions.succeeded()],
    failed: () => QuickActions.failed(),
  });

  readonly updateRoomOrder$ = requestEffect({
    on: RoomActions.updateOrder,
    call: ({ roomIds }) => this.rooms.api.updateRoomOrder(roomIds),
    done: (_, { roomIds }) => RoomActions.orderUpdated({ success: true, roomIds }),
    failed: () => RoomActions.orderUpdated({ success: false }),
    dialog: true,
  });

  /** Zone states that settings pages load reach the rooms, too. */
  readonly zoneStateLoaded$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ZoneStateActions.dataLoaded),
      filter(({ originatesFromRoomApiService }) => !originatesFromRoomApiService),
      map(({ zoneStateEntity }) => RoomActions.stateDataUpdated({ roomState: toRoomState(zoneStateEntity.current) })),
    ),
  );

  private requestAllRooms(): Observable<Room[]> {
    return this.rooms.ask((api) => api.loadAllRooms());
  }

  private inTurn(roomId: number, write: () => Observable<unknown>): Observable<unknown> {
    const queue = this.queues.get(roomId) ?? new WriteQueue();
    this.queues.set(roomId, queue);
    const turn = this.quickActions.whenFree();
    return queue.add(turn.pipe(switchMap(write)));
  }

  /** The change and the reload after it are one piece: the user may have both repeated after a failure. */
  private quickAction(change: () => Observable<unknown>): Observable<RoomState[]> {
    return defer(() => {
      // A change of one room that is still on its way must not arrive after the quick action.
      const roomsAreFree = [...this.queues.values()].map((queue) => queue.whenFree());
      return this.quickActions.add(concat(of(null), ...roomsAreFree).pipe(last(), switchMap(change)));
    }).pipe(
      switchMap(() => this.rooms.api.loadAllRoomStates()),
      tap(() => AppLogger.log('RoomEffects', 'QuickAction: successfully completed')()),
      this.errorModal.retryDialogOnError(),
    );
  }
}
