/*
 * Holds the schedule of one room with two busy flags and updates them from the actions of requests
 * and their answers. Opening another room empties the state, and an answer with a roomId is merged
 * only while that room is still held. Each action that raises isUpdating needs a counterpart that
 * lowers it, because the facade holds back waiting away changes and new display data until then.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { RoomScheduleData } from './schedule';
import { SmartScheduleActions } from './smart-schedule.actions';

/** The schedule of one room at a time. */
export interface SmartScheduleSlice extends Partial<RoomScheduleData> {
  /**
   * Both flags are missing in the empty state, which the selectors read as false.
   */
  isLoading?: boolean;
  isUpdating?: boolean;
}

/** A late answer must not land in the schedule of the room that was opened next. */
const changeRoom = (
  state: SmartScheduleSlice,
  roomId: number,
  changes: Partial<RoomScheduleData>,
): SmartScheduleSlice => (state.room?.id === roomId ? { ...state, ...changes } : state);

/**
 * Handlers of the same action run in the order given here. A load first empties the state and then
 * sets isLoading; the other way round, the emptying would wipe out the flag.
 */
export const smartScheduleReducer = createReducer<SmartScheduleSlice>(
  {},
  // The schedule of another room must not show while this one loads.
  on(SmartScheduleActions.loadScheduleDataForRoom, (state, { roomId }): SmartScheduleSlice =>
    state.room?.id === roomId ? state : {},
  ),
  ...busyFlag<SmartScheduleSlice>('isLoading', {
    on: [SmartScheduleActions.loadScheduleDataForRoom, SmartScheduleActions.loadActiveScheduleBlocks],
    off: [
      SmartScheduleActions.scheduleDataForRoomLoaded,
      SmartScheduleActions.activeScheduleBlocksLoaded,
      SmartScheduleActions.loadFailed,
    ],
  }),
  ...busyFlag<SmartScheduleSlice>('isUpdating', {
    on: [
      SmartScheduleActions.updateActiveSchedule,
      SmartScheduleActions.updateActiveScheduleBlocks,
      SmartScheduleActions.changeActiveScheduleDay,
      SmartScheduleActions.addActiveScheduleBlock,
      SmartScheduleActions.updateAwayConfiguration,
      SmartScheduleActions.copySchedulesToRooms,
      SmartScheduleActions.updateEarlyStart,
      SmartScheduleActions.saveOnboardingSetupData,
      SmartScheduleActions.skipOnboardingSetup,
    ],
    off: [
      SmartScheduleActions.activeScheduleUpdated,
      SmartScheduleActions.activeScheduleBlocksUpdated,
      SmartScheduleActions.awayConfigurationUpdated,
      SmartScheduleActions.schedulesCopiedToRooms,
      SmartScheduleActions.earlyStartUpdated,
      SmartScheduleActions.updateFailed,
      SmartScheduleActions.setupSaved,
      SmartScheduleActions.setupSkipped,
    ],
  }),
  on(SmartScheduleActions.scheduleDataForRoomLoaded, (state, { type: _, ...data }): SmartScheduleSlice => ({
    ...state,
    ...data,
  })),
  on(SmartScheduleActions.activeScheduleBlocksLoaded, (state, { roomId, activeScheduleBlocks }) =>
    changeRoom(state, roomId, { activeScheduleBlocks }),
  ),
  on(SmartScheduleActions.activeScheduleUpdated, (state, { roomId, activeScheduleId }) =>
    changeRoom(state, roomId, { activeScheduleId }),
  ),
  // The answer holds the blocks of one day type.
  on(SmartScheduleActions.activeScheduleBlocksUpdated, (state, { roomId, activeScheduleBlocks }) => {
    // The first block of the answer tells which day it replaces. With two blocks for day A and one
    // for day B in the state, an answer with three for A gives the one for B followed by the three
    // new ones, so the order in the list says nothing about the days.
    const others = state.activeScheduleBlocks?.filter(({ dayType }) => dayType !== activeScheduleBlocks[0]?.dayType);
    return changeRoom(state, roomId, { activeScheduleBlocks: [...(others ?? []), ...activeScheduleBlocks] });
  }),
  on(SmartScheduleActions.awayConfigurationUpdated, (state, { roomId, awayConfiguration }) =>
    changeRoom(state, roomId, { awayConfiguration }),
  ),
  on(SmartScheduleActions.earlyStartUpdated, (state, { roomId, earlyStartEnabled }) =>
    changeRoom(state, roomId, { earlyStartEnabled }),
  ),
);

/**
 * The name must be the one under which the facade provides the reducer.
 */
export const selectSmartScheduleState = createFeatureSelector<SmartScheduleSlice>('smartSchedule');
/**
 * Turning a missing flag into false also keeps subscribers from being told of a step from
 * undefined to false.
 */
export const selectSmartScheduleIsLoading = createSelector(selectSmartScheduleState, ({ isLoading }) => !!isLoading);
export const selectSmartScheduleIsUpdating = createSelector(selectSmartScheduleState, ({ isUpdating }) => !!isUpdating);
/**
 * Undefined until a room is loaded, and again while another one loads.
 */
export const selectAvailableSchedules = createSelector(
  selectSmartScheduleState,
  ({ availableSchedules }) => availableSchedules,
);
