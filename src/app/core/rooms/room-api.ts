import { Observable } from 'rxjs';
import { Overlay } from '../zones/zone';
import { Room, RoomOrder, RoomOverlaysRequest, RoomState } from './room';

/** What both product lines offer for rooms. Failures reach the caller, without a dialog. */
export interface RoomApi {
  loadAllRooms(): Observable<Room[]>;
  loadAllRoomStates(): Observable<RoomState[]>;
  loadRoomState(roomId: number): Observable<RoomState>;
  /** The overlay's `typeSkillBasedApp` decides how it ends. */
  updateOverlay(roomId: number, overlay: Overlay): Observable<unknown>;
  cancelOverlay(roomId: number): Observable<unknown>;
  updateOverlays(request: RoomOverlaysRequest): Observable<unknown>;
  cancelOverlays(roomIds: readonly number[]): Observable<unknown>;
  updateRoomOrder(order: RoomOrder): Observable<unknown>;
  activateOpenWindow(roomId: number): Observable<unknown>;
  cancelOpenWindow(roomId: number): Observable<unknown>;
}
