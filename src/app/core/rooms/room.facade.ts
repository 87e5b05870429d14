import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, filter, map, switchMap, take } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { injectDispatchForResult } from '../store/dispatch-for-result';
import { Overlay } from '../zones/zone';
import { Room, RoomOrder } from './room';
import { QuickActions, RoomActions, RoomIdAndOverlay } from './room.actions';
import {
  RoomEntity,
  selectHasLoadedRooms,
  selectHasRoomLoadFailed,
  selectIsQuickActionExecuting,
  selectRoomEntityById,
  selectRooms,
} from './room.slice';

/** The rooms of the home, manual control, quick actions and the rooms' order. `RoomEffects` sends what is asked here. */
@Injectable({ providedIn: 'root' })
export class RoomFacade {
  private readonly store = inject(Store);
  private readonly reporting = inject(KibanaReportingService);
  private readonly dispatchForResult = injectDispatchForResult();

  readonly hasLoadedRooms$ = this.store.select(selectHasLoadedRooms);
  /** The last load failed, and there are no rooms from an earlier one. */
  readonly hasLoadFailed$ = this.store.select(selectHasRoomLoadFailed);
  /** Nothing before rooms have loaded. */
  readonly rooms$ = this.onceLoaded(() => this.store.select(selectRooms));
  readonly roomsWithOWD$ = this.rooms$.pipe(map((rooms) => rooms.filter((room) => room.openWindowDetected)));
  readonly onlineRooms$ = this.rooms$.pipe(map((rooms) => rooms.filter(({ link }) => link.state === 'ONLINE')));
  readonly isQuickActionExecuting$ = this.store.select(selectIsQuickActionExecuting);

  /** Loads at once, and tells when the load has ended. */
  loadAllRooms(): Observable<unknown> {
    return this.dispatchForResult(RoomActions.loadAllData(), [
      RoomActions.allDataLoaded,
      RoomActions.allDataLoadFailed,
    ]);
  }

  loadRoom(roomId: number): void {
    this.store.dispatch(RoomActions.loadData({ roomId }));
  }

  /** Once rooms have loaded; `undefined` for a room that is not among them. */
  getRoomEntityById(roomId: number): Observable<RoomEntity | undefined> {
    return this.onceLoaded(() => this.store.select(selectRoomEntityById(roomId)));
  }

  updateOverlay(roomId: number, overlay: Overlay): void {
    this.store.dispatch(RoomActions.updateOverlay({ roomId, overlay }));
  }

  cancelOverlay(roomId: number): void {
    this.store.dispatch(RoomActions.cancelOverlay({ roomId }));
  }

  quickActionChangeOverlays(roomIdOverlayList: RoomIdAndOverlay[]): void {
    this.store.dispatch(QuickActions.changeOverlays({ roomIdOverlayList }));
  }

  quickActionDeleteOverlays(roomIdOverlayList: { id: number }[]): void {
    this.store.dispatch(QuickActions.deleteOverlays({ roomIdOverlayList }));
  }

  activateOpenWindow(roomId: number): void {
    this.store.dispatch(RoomActions.activateOpenWindow({ roomId }));
  }

  cancelOpenWindow(roomId: number): void {
    this.store.dispatch(RoomActions.cancelOpenWindow({ roomId }));
  }

  setSmartScheduleSetupCompleted(roomId: number): void {
    this.store.dispatch(RoomActions.smartScheduleSetupCompleted({ roomId }));
  }

  /** Whether the order was saved. */
  updateRoomOrder(roomIds: RoomOrder): Observable<boolean> {
    return this.dispatchForResult(RoomActions.updateOrder({ roomIds }), [RoomActions.orderUpdated]).pipe(
      map(({ success }) => success),
    );
  }

  private onceLoaded<T>(select: () => Observable<T>): Observable<T> {
    return this.hasLoadedRooms$.pipe(filter(Boolean), take(1), switchMap(select));
  }

  // Nothing uses what follows. It completes what is offered here.

  /** Nothing while the room is not among the loaded ones. */
  getRoomById(roomId: number): Observable<Room> {
    return this.getRoomEntityById(roomId).pipe(
      filter((entity) => {
        if (!entity) this.reporting.reportAsWarning(`Room with id ${roomId} not found!`);
        return !!entity;
      }),
      map(({ room }) => room),
    );
  }
}
