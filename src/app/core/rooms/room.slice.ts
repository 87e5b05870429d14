/*
 * Stores the home's rooms and derives what the app reads from them. A full load replaces the
 * collection and sets its order; room states are merged only into rooms already there. A failed
 * load of states keeps the values but marks the rooms as doubtful until new ones arrive.
 */
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { RoomsAndDevicesActions } from '../devices/device.actions';
import { busyFlag } from '../store/busy-flag';
import { Room, RoomState } from './room';
import { QuickActions, RoomActions } from './room.actions';

export interface RoomEntity {
  id: number;
  room: Room;
}

export interface RoomSlice extends EntityState<RoomEntity> {
  /**
   * Stays true once set, even if a later load fails or the list was empty.
   */
  hasLoadedData?: boolean;
  hasLoadFailed?: boolean;
  /** True while a quick action on several rooms is on its way. */
  isQuickActionExecuting?: boolean;
}

/**
 * There is no sort comparer: the rooms keep the order in which `setAll` received them, and
 * `orderUpdated` relies on that.
 */
const adapter = createEntityAdapter<RoomEntity>();

/** Only the fixed part of the stored room stays: a value that the new state lacks is over, such as a holiday mode. */
function mergeRoomState({ room }: RoomEntity, roomState: RoomState): Room {
  const { name, type, temperatureScale, showScheduleSetup, supportsOpenWindowDetection } = room;
  // The new state is spread last, so a fixed field present with the value `undefined` would erase
  // the stored one; it has to be absent. `isDoubtful` is not carried over either, which ends the
  // doubt.
  return { name, type, temperatureScale, showScheduleSetup, supportsOpenWindowDetection, ...roomState };
}

function applyRoomStates(state: RoomSlice, roomStates: readonly RoomState[]): RoomSlice {
  // A state for an unknown room has no fixed part to join, so it is dropped rather than added.
  const known = roomStates.filter(({ id }) => state.entities[id]);
  if (!known.length) return state;
  const entities = { ...state.entities };
  for (const roomState of known) {
    const { id } = roomState;
    // Reads from the copy, so a second state for the same id builds on the first.
    entities[id] = { id, room: mergeRoomState(entities[id] as RoomEntity, roomState) };
  }
  return { ...state, entities };
}

/** The same room as a new object, so that controls go back to it. */
const inDoubt = ({ id, room }: RoomEntity): RoomEntity => ({ id, room: { ...room, isDoubtful: true } });

export const roomReducer = createReducer<RoomSlice>(
  adapter.getInitialState(),
  ...busyFlag<RoomSlice>('isQuickActionExecuting', {
    on: [QuickActions.changeOverlays, QuickActions.deleteOverlays],
    off: [QuickActions.succeeded, QuickActions.failed],
  }),
  on(RoomActions.loadAllData, (state): RoomSlice => ({ ...state, hasLoadFailed: false })),
  on(RoomActions.allDataLoadFailed, (state): RoomSlice => ({ ...state, hasLoadFailed: true })),
  // Whatever arrives was asked for after the last change: `RoomQueue` holds all else back.
  on(RoomActions.allDataLoaded, (state, { rooms }) =>
    adapter.setAll(
      rooms.map((room) => ({ id: room.id, room })),
      { ...state, hasLoadedData: true },
    ),
  ),
  on(RoomActions.allStateDataLoaded, (state, { roomStates }) => applyRoomStates(state, roomStates)),
  on(RoomActions.stateDataUpdated, (state, { roomState }) => applyRoomStates(state, [roomState])),
  on(RoomActions.allStateDataLoadFailed, (state) => adapter.map(inDoubt, state)),
  on(RoomActions.dataLoadFailed, (state, { roomId }) => adapter.mapOne({ id: roomId, map: inDoubt }, state)),
  on(RoomActions.orderUpdated, (state, answer) => {
    if (!answer.success) return state;
    // `setAll` removes rooms that the answer leaves out, so the list has to be complete; unknown
    // ids are skipped.
    const inOrder = answer.roomIds.map(({ id }) => state.entities[id]).filter((entity) => entity !== undefined);
    return adapter.setAll(inOrder, state);
  }),
  on(RoomsAndDevicesActions.roomDataUpdated, (state, { roomId, roomData: { roomName } }) => {
    const room = state.entities[roomId]?.room;
    if (!room || roomName === undefined) return state;
    // Changes are merged one level deep, so the room is copied whole; otherwise its other fields
    // would be lost.
    return adapter.updateOne({ id: roomId, changes: { room: { ...room, name: roomName } } }, state);
  }),
  on(RoomActions.smartScheduleSetupCompleted, (state, { roomId }) => {
    const room = state.entities[roomId]?.room;
    if (!room) return state;
    return adapter.updateOne({ id: roomId, changes: { room: { ...room, showScheduleSetup: false } } }, state);
  }),
);

const selectSlice = createFeatureSelector<RoomSlice>('room');
const { selectAll: selectRoomEntities, selectEntities } = adapter.getSelectors(selectSlice);

export const selectHasLoadedRooms = createSelector(selectSlice, ({ hasLoadedData }) => !!hasLoadedData);
/**
 * A failed reload does not count while rooms are there. So a recovery need not clear
 * `hasLoadFailed`: loaded rooms outweigh it.
 */
export const selectHasRoomLoadFailed = createSelector(
  selectSlice,
  ({ hasLoadedData, hasLoadFailed }) => !hasLoadedData && !!hasLoadFailed,
);
export const selectRooms = createSelector(selectRoomEntities, (entities) => entities.map(({ room }) => room));
/**
 * Each call builds a selector with a memory of its own, so results are shared only by keeping the
 * selector.
 */
export const selectRoomEntityById = (roomId: number) => createSelector(selectEntities, (entities) => entities[roomId]);
export const selectRoomById = (roomId: number) => createSelector(selectEntities, (entities) => entities[roomId]?.room);
export const selectIsQuickActionExecuting = createSelector(
  selectSlice,
  ({ isQuickActionExecuting }) => !!isQuickActionExecuting,
);
