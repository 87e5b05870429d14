/*
 * Turns schedule actions into requests and their results into actions for the store. Requests go
 * through `ask`, so one that brings nothing counts as failed. An edited or added block and a
 * changed away setting are applied to what is stored at that time, not to what the page had
 * loaded. Saved changes also restart a running load of the schedule and refresh the rooms. After
 * some failed changes the stored schedule is loaded and shown again.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { MonoTypeOperatorFunction, Observable, map, takeUntil, tap, throwIfEmpty } from 'rxjs';
import { reloadAfterFailure } from '../../base/quietly';
import { RecordChanges } from '../../base/record-changes';
import { againAfter } from '../../base/streams';
import { asHandled } from '../http/handled-failure';
import { RoomStateRefreshService } from '../rooms/room-state.refresher';
import { requestEffect } from '../store/request-effect';
import { inStartOrder } from './block-times';
import { AwayConfiguration, RoomScheduleData, ScheduleBlock } from './schedule';
import { ScheduleApi } from './schedule-api';
import { ScheduleApiService } from './schedule-api.service';
import { removeScheduleBlockIds, setScheduleBlockIds } from './schedule-block-ids';
import { ScheduleCreationInput, ScheduleService } from './schedule.service';
import { SmartScheduleActions } from './smart-schedule.actions';

/**
 * Key for changes that concern a whole room: a newer one replaces an older one of the same room,
 * while other rooms go on.
 */
const roomOf = ({ roomId }: { roomId: number }): number => roomId;
const zoneOf = ({ zoneId }: { zoneId: number }): number => zoneId;

/**
 * Block ids exist only in the client and are taken off before a save, so the blocks in an answer
 * need new ones before they reach the store.
 */
const blocksUpdated = (blocks: ScheduleBlock[], { roomId }: { roomId: number }) =>
  SmartScheduleActions.activeScheduleBlocksUpdated({ roomId, activeScheduleBlocks: setScheduleBlockIds(blocks) });
const loadFailed = () => SmartScheduleActions.loadFailed();
const updateFailed = () => SmartScheduleActions.updateFailed();

/** The store holds one schedule, so the newest load wins. A change only gives way to a newer one of the same thing. */
@Injectable()
export class SmartScheduleEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly roomRefresher = inject(RoomStateRefreshService);
  private readonly schedules = inject(ScheduleApiService);
  private readonly scheduleService = inject(ScheduleService);
  /**
   * Shared by edited and added blocks, which both go through changeDay.
   * updateActiveScheduleBlocks$ writes its day without it.
   */
  private readonly days = new RecordChanges<ScheduleBlock[]>();
  private readonly awayConfigurations = new RecordChanges<AwayConfiguration>();
  /**
   * Changes after which a schedule that is still loading may be out of date. Setup is not among
   * them, because it asks for a new load itself, and neither are copies, which write to the rooms
   * they are copied to.
   */
  private readonly savedChanges$ = this.actions$.pipe(
    ofType(
      SmartScheduleActions.activeScheduleUpdated,
      SmartScheduleActions.activeScheduleBlocksUpdated,
      SmartScheduleActions.awayConfigurationUpdated,
      SmartScheduleActions.earlyStartUpdated,
    ),
  );

  readonly loadScheduleDataForRoom$ = requestEffect({
    on: SmartScheduleActions.loadScheduleDataForRoom,
    call: ({ roomId }) => this.loadRoom(roomId),
    done: (data) => SmartScheduleActions.scheduleDataForRoomLoaded(data),
    failed: loadFailed,
    dialog: true,
  });

  readonly loadActiveScheduleBlocks$ = requestEffect({
    on: SmartScheduleActions.loadActiveScheduleBlocks,
    // A load of the whole schedule brings the blocks along.
    overruledBy: [SmartScheduleActions.loadScheduleDataForRoom],
    call: ({ roomId, scheduleId }) => this.ask((api) => api.loadActiveScheduleBlocks(roomId, scheduleId)),
    done: (blocks, { roomId }) =>
      SmartScheduleActions.activeScheduleBlocksLoaded({ roomId, activeScheduleBlocks: setScheduleBlockIds(blocks) }),
    failed: loadFailed,
    dialog: true,
  });

  readonly updateActiveSchedule$ = requestEffect({
    on: SmartScheduleActions.updateActiveSchedule,
    latestPer: roomOf,
    call: ({ roomId, scheduleId }) =>
      this.ask((api) => api.setActiveTimetable(roomId, scheduleId)).pipe(this.showStored(roomId)),
    // Another timetable has other blocks, so they are loaded next. The new id goes first, so the
    // store already names the timetable to which those blocks belong.
    done: (_, { roomId, scheduleId }) => [
      SmartScheduleActions.activeScheduleUpdated({ roomId, activeScheduleId: scheduleId }),
      SmartScheduleActions.loadActiveScheduleBlocks({ roomId, scheduleId }),
    ],
    failed: updateFailed,
    dialog: true,
  });

  readonly updateActiveScheduleBlocks$ = requestEffect({
    on: SmartScheduleActions.updateActiveScheduleBlocks,
    // The day is part of the key: "1 MONDAY" and "1 SUNDAY" are saved side by side, but a second
    // save of Monday replaces the first.
    latestPer: ({ roomId, dayType }) => `${roomId} ${dayType}`,
    // Sends the given blocks as the complete day. What was stored there since the page loaded is
    // overwritten, unlike in changeDay.
    call: ({ roomId, activeScheduleId, dayType, blocks }) =>
      this.ask((api) => api.updateBlocks(roomId, activeScheduleId, dayType, removeScheduleBlockIds(blocks))),
    done: blocksUpdated,
    failed: updateFailed,
    dialog: true,
  });

  readonly changeActiveScheduleDay$ = requestEffect({
    on: SmartScheduleActions.changeActiveScheduleDay,
    // The action has no day of its own, so the key takes it from the change.
    latestPer: ({ roomId, change }) => `${roomId} ${change.dayType}`,
    call: ({ roomId, activeScheduleId, change }) => this.changeDay(roomId, activeScheduleId, change),
    done: blocksUpdated,
    failed: updateFailed,
    dialog: true,
  });

  readonly addActiveScheduleBlock$ = requestEffect({
    on: SmartScheduleActions.addActiveScheduleBlock,
    latestPer: ({ roomId, block }) => `${roomId} ${block.dayType}`,
    // Describes the new block as a change of the day that the editor saw, and then takes the same
    // way as an edit. The blocks of the day are therefore read again before the new one is put in.
    call: ({ roomId, activeScheduleId, block, existingBlocks }) =>
      this.changeDay(
        roomId,
        activeScheduleId,
        this.scheduleService.getScheduleCreationInput(block.dayType, block, existingBlocks, roomId),
      ),
    done: blocksUpdated,
    failed: updateFailed,
    dialog: true,
  });

  readonly updateAwayConfiguration$ = requestEffect({
    on: SmartScheduleActions.updateAwayConfiguration,
    latestPer: roomOf,
    call: ({ roomId, awayConfiguration, changes }) =>
      this.ask((api) =>
        this.awayConfigurations.change({
          known: awayConfiguration,
          read: api.loadAwayConfiguration(roomId),
          // Edited fields win, and the others stay as stored: HEATING with level LOW and a change
          // to 15 degrees gives all three. A null in the changes overwrites, too.
          apply: (stored) => ({ ...stored, ...changes }),
          // The answer of the save is not used. What was sent is passed on, so the store gets the
          // merged configuration and not just the edited fields.
          save: (changed) => api.updateAwayConfiguration(roomId, changed).pipe(map(() => changed)),
        }),
      ).pipe(this.showStored(roomId)),
    done: (awayConfiguration, { roomId }) =>
      SmartScheduleActions.awayConfigurationUpdated({ roomId, awayConfiguration }),
    failed: updateFailed,
    dialog: true,
  });

  readonly copySchedulesToRooms$ = requestEffect({
    on: SmartScheduleActions.copySchedulesToRooms,
    sideBySide: true,
    // Copies run side by side because a second one may go to other rooms and must not end the
    // first.
    call: ({ roomIdFrom, roomIdListTo }) => this.ask((api) => api.copySchedulesToRooms(roomIdFrom, roomIdListTo)),
    done: () => SmartScheduleActions.schedulesCopiedToRooms(),
    failed: updateFailed,
    dialog: true,
  });

  readonly updateEarlyStart$ = requestEffect({
    on: SmartScheduleActions.updateEarlyStart,
    latestPer: roomOf,
    call: ({ roomId, earlyStartEnabled }) =>
      this.ask((api) => api.updateEarlyStart(roomId, earlyStartEnabled)).pipe(this.showStored(roomId)),
    // The answer is ignored; the store takes the value that was asked for once the request has
    // succeeded.
    done: (_, { roomId, earlyStartEnabled }) => SmartScheduleActions.earlyStartUpdated({ roomId, earlyStartEnabled }),
    failed: updateFailed,
    dialog: true,
  });

  readonly saveSmartScheduleSetup$ = requestEffect({
    on: SmartScheduleActions.saveOnboardingSetupData,
    latestPer: zoneOf,
    call: ({ zoneId, setup }) => this.ask((api) => api.saveSmartScheduleSetup(zoneId, setup)),
    // The zone's id is used as the room's id here. The saved answers shape the schedule, so it is
    // loaded anew instead of being worked out in the client.
    done: (_, { zoneId }) => [
      SmartScheduleActions.loadScheduleDataForRoom({ roomId: zoneId }),
      SmartScheduleActions.setupSaved(),
    ],
    failed: updateFailed,
    dialog: true,
  });

  readonly skipSmartScheduleSetup$ = requestEffect({
    on: SmartScheduleActions.skipOnboardingSetup,
    latestPer: zoneOf,
    call: ({ zoneId }) => this.ask((api) => api.skipSmartScheduleSetup(zoneId)),
    // Loads the schedule as after a saved setup, but setupSkipped is not among the actions that
    // refresh the rooms.
    done: (_, { zoneId }) => [
      SmartScheduleActions.loadScheduleDataForRoom({ roomId: zoneId }),
      SmartScheduleActions.setupSkipped(),
    ],
    failed: updateFailed,
    dialog: true,
  });

  /** Tiles and panels show the setting and the next change that follow from the new schedule. */
  readonly refreshRooms$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          SmartScheduleActions.activeScheduleUpdated,
          SmartScheduleActions.activeScheduleBlocksUpdated,
          SmartScheduleActions.awayConfigurationUpdated,
          SmartScheduleActions.schedulesCopiedToRooms,
          SmartScheduleActions.earlyStartUpdated,
          SmartScheduleActions.setupSaved,
        ),
        tap(() => this.roomRefresher.refreshSoon()),
      ),
    { dispatch: false },
  );

  /**
   * Reads the stored day, applies the change to it and saves the whole day, since updateBlocks
   * takes a day and not a single block. The result is what the API returns for that day, still
   * without ids; blocksUpdated adds them.
   */
  private changeDay(
    roomId: number,
    scheduleId: number | null,
    change: ScheduleCreationInput,
  ): Observable<ScheduleBlock[]> {
    // The timetable holds the blocks of other days as well, and those must not get into this day's
    // save. The known and the stored day both pass through here, so they have the same order and
    // kind of ids when they are compared.
    const dayOf = (blocks: ScheduleBlock[]): ScheduleBlock[] =>
      setScheduleBlockIds(inStartOrder(blocks.filter(({ dayType }) => dayType === change.dayType)));
    return this.ask((api) =>
      this.days.change({
        known: dayOf(change.weekdaySchedule),
        read: api.loadActiveScheduleBlocks(roomId, scheduleId).pipe(map(dayOf)),
        // Keeps what was set elsewhere: if the day has got 12 degrees until 06:00 meanwhile,
        // changing the 06:00 block from 20 to 22 leaves the 12 in place.
        apply: (stored) => this.scheduleService.changeStoredDay(stored, change),
        save: (blocks) => api.updateBlocks(roomId, scheduleId, change.dayType, removeScheduleBlockIds(blocks)),
      }),
    );
  }

  /**
   * An answer may have been put together before a change was saved, and would then bring the old
   * state back into the store. The load therefore starts again after such a change.
   */
  private loadRoom(roomId: number): Observable<RoomScheduleData> {
    return this.ask((api) => api.loadScheduleDataForRoom(roomId)).pipe(againAfter(this.savedChanges$));
  }

  /** Not for changes of blocks, because an open editor still works on the day that it has changed. */
  private showStored<T>(roomId: number): MonoTypeOperatorFunction<T> {
    // Any newer load ends this one, even for the same room. Without that, a slow reload could put
    // the schedule of the room before over the one that is now open.
    const nextRoom$ = this.actions$.pipe(ofType(SmartScheduleActions.loadScheduleDataForRoom));
    // Dispatched here because the effect has already failed and its `done` does not run.
    const show = (data: RoomScheduleData): void =>
      this.store.dispatch(SmartScheduleActions.scheduleDataForRoomLoaded(data));
    return reloadAfterFailure(() => this.loadRoom(roomId).pipe(tap(show), takeUntil(nextRoom$)));
  }

  private ask<T>(request: (api: ScheduleApi) => Observable<T>): Observable<T> {
    // An undefined or null value is enough to count as an answer, so a request without content
    // must still emit once before it completes. If it emits nothing, the error leads to the
    // effect's `failed` action, which ends the busy state.
    return this.schedules.ask(request).pipe(
      // What a product line does not have must not stay busy.
      throwIfEmpty(() => asHandled(new Error('Not on this product line'))),
    );
  }
}
