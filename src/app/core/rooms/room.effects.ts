/*
 * Turns room actions into backend requests and their outcomes into follow-up actions for the
 * store. A stored change of one room leads to `loadData` for that room; a failed one leads to the
 * same load in its quiet form, so that the store can catch up with what the backend holds. Quick
 * actions fetch all room states within the same request instead, and their failure starts a quiet
 * load of all. Changes that can call for heat also signal `HeatDemandService`.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Observable, map, switchMap, tap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { startQuietly } from '../../base/quietly';
import { ErrorModalService } from '../http/error-modal.service';
import { injectQuietRetry } from '../refresh/second-chances';
import { requestEffect } from '../store/request-effect';
import { HeatDemandService } from './heat-demand.service';
import { Room, RoomState } from './room';
import { QuickActions, RoomActions } from './room.actions';
import { RoomApiService } from './room-api.service';

/**
 * Without `isQuiet` a failure of this follow-up load opens a dialog, unlike one that `findOut`
 * asked for.
 */
const reload = (_: unknown, { roomId }: { roomId: number }) => RoomActions.loadData({ roomId });
/** The change may have been stored, and only its answer was lost. */
const findOut = (_: unknown, { roomId }: { roomId: number }) => RoomActions.loadData({ roomId, isQuiet: true });

/** The clients send the changes through `RoomQueue`, so here all run side by side: what a newer one replaces ends without an answer. */
@Injectable()
export class RoomEffects {
  private readonly actions$ = inject(Actions);
  private readonly rooms = inject(RoomApiService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly heatDemand = inject(HeatDemandService);
  private readonly retryQuietly = injectQuietRetry();

  readonly loadAllRooms$ = requestEffect({
    on: RoomActions.loadAllData,
    call: () => this.requestAllRooms(),
    done: (rooms) => RoomActions.allDataLoaded({ rooms }),
    failed: () => RoomActions.allDataLoadFailed(),
    dialog: true,
  });

  /** Nothing refreshes rooms that have never arrived. */
  readonly recoverRooms$ = createEffect(() => {
    const newLoads$ = this.actions$.pipe(ofType(RoomActions.loadAllData));
    // A further failure drops the retry under way and starts a new one, as `switchMap` keeps only
    // the latest. The rooms then arrive through the same action as after an ordinary load.
    return this.actions$.pipe(
      ofType(RoomActions.allDataLoadFailed),
      switchMap(() => this.retryQuietly(() => this.requestAllRooms(), newLoads$)),
      map((rooms) => RoomActions.allDataLoaded({ rooms })),
    );
  });

  readonly loadRoomState$ = requestEffect({
    on: RoomActions.loadData,
    latestPer: ({ roomId }) => roomId,
    call: ({ roomId, isQuiet }) => {
      // Only a function, so that nothing is requested before `startQuietly` or the line below
      // calls it.
      const load = () => this.rooms.api.loadRoomState(roomId);
      return isQuiet ? startQuietly(load) : load();
    },
    done: (roomState) => RoomActions.stateDataUpdated({ roomState }),
    failed: (_, { roomId }) => RoomActions.dataLoadFailed({ roomId }),
    dialog: ({ isQuiet }) => !isQuiet,
  });

  readonly updateOverlay$ = requestEffect({
    on: RoomActions.updateOverlay,
    sideBySide: true,
    call: ({ roomId, overlay }) => this.rooms.api.updateOverlay(roomId, overlay),
    done: (answer, action) => {
      // Turning a room off asks for no heat, so an overlay with power `OFF` goes straight to the
      // reload.
      if (action.overlay.setting.power === 'ON') this.heatDemand.changed$.next();
      return reload(answer, action);
    },
    failed: findOut,
    dialog: true,
  });

  readonly cancelOverlay$ = requestEffect({
    on: RoomActions.cancelOverlay,
    sideBySide: true,
    call: ({ roomId }) => this.rooms.api.cancelOverlay(roomId),
    done: (answer, action) => {
      // The action does not tell which setting follows the overlay, so the signal goes out in
      // every case.
      this.heatDemand.changed$.next();
      return reload(answer, action);
    },
    failed: findOut,
    dialog: true,
  });

  readonly activateOpenWindow$ = requestEffect({
    on: RoomActions.activateOpenWindow,
    sideBySide: true,
    call: ({ roomId }) => this.rooms.api.activateOpenWindow(roomId),
    done: reload,
    failed: findOut,
    dialog: true,
  });

  readonly cancelOpenWindow$ = requestEffect({
    on: RoomActions.cancelOpenWindow,
    sideBySide: true,
    call: ({ roomId }) => this.rooms.api.cancelOpenWindow(roomId),
    done: reload,
    failed: findOut,
    dialog: true,
  });

  readonly quickActionChangeOverlays$ = requestEffect({
    on: QuickActions.changeOverlays,
    sideBySide: true,
    call: ({ roomIdOverlayList }) => {
      // The request names the room `room`, not `id`: `{ id: 3, overlay }` becomes `{ overlay,
      // room: 3 }`.
      const overlays = roomIdOverlayList.map(({ id, overlay }) => ({ overlay, room: id }));
      return this.quickAction(this.rooms.api.updateOverlays({ overlays }));
    },
    // The states come first, so that they are stored before `succeeded` lowers the busy flag.
    done: (roomStates) => [RoomActions.allStateDataLoaded({ roomStates }), QuickActions.succeeded()],
    // Lowers the busy flag too, and sets off `findOutAll$`.
    failed: () => QuickActions.failed(),
  });

  readonly quickActionDeleteOverlays$ = requestEffect({
    on: QuickActions.deleteOverlays,
    sideBySide: true,
    call: ({ roomIdOverlayList }) =>
      this.quickAction(this.rooms.api.cancelOverlays(roomIdOverlayList.map(({ id }) => id))),
    done: (roomStates) => [RoomActions.allStateDataLoaded({ roomStates }), QuickActions.succeeded()],
    failed: () => QuickActions.failed(),
  });

  /** As after the failed change of a single room. */
  readonly findOutAll$ = requestEffect({
    on: QuickActions.failed,
    call: () => startQuietly(() => this.rooms.api.loadAllRoomStates()),
    done: (roomStates) => RoomActions.allStateDataLoaded({ roomStates }),
    failed: () => RoomActions.allStateDataLoadFailed(),
  });

  readonly updateRoomOrder$ = requestEffect({
    on: RoomActions.updateOrder,
    call: ({ roomIds }) => this.rooms.api.updateRoomOrder(roomIds),
    // The ids come from the action, because the slice sorts its rooms by them.
    done: (_, { roomIds }) => RoomActions.orderUpdated({ success: true, roomIds }),
    // The facade waits for `orderUpdated` alone, so a failure has to be told by the same action.
    failed: () => RoomActions.orderUpdated({ success: false }),
    dialog: true,
  });

  private requestAllRooms(): Observable<Room[]> {
    return this.rooms.ask((api) => api.loadAllRooms());
  }

  /** The change and the reload after it are one piece: the user may have both repeated after a failure. */
  private quickAction(change$: Observable<unknown>): Observable<RoomState[]> {
    // The dialog operator stands last, so it covers the change as well as the reload; ahead of
    // `switchMap` it would miss a failed reload.
    return change$.pipe(
      switchMap(() => this.rooms.api.loadAllRoomStates()),
      tap(() => AppLogger.log('RoomEffects', 'QuickAction: successfully completed')()),
      this.errorModal.retryDialogOnError(),
    );
  }
}
