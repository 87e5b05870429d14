/*
 * Turns calls from screens into store actions, answers whether each change was saved, and derives
 * what a schedule screen shows from the one room held in the store. Changes of blocks, timetables,
 * early start and the setup are dispatched at once and wait for their success action or
 * updateFailed. Away changes take another way: they gather here and leave one request at a time,
 * because each must build on the record that the one before it brought back. Changes of blocks
 * need a loaded room, since they take its id and the active timetable from the state.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { provideEffects } from '@ngrx/effects';
import { Action, ActionCreator, Store, provideState } from '@ngrx/store';
import {
  BehaviorSubject,
  Observable,
  asapScheduler,
  combineLatest,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  map,
  observeOn,
} from 'rxjs';
import { isPageGoing, onPageHide } from '../../base/page-hide';
import { startQuietly } from '../../base/quietly';
import { TemperatureService } from '../../base/temperature/temperature.service';
import { deepEqual } from '../../base/values';
import { hasStatus } from '../http/has-status';
import { injectDispatchForResult } from '../store/dispatch-for-result';
import { joinStore } from '../store/join-store';
import { Weekday, dayTypeOf } from './day-types';
import { UiSchedule, convertToUiSchedule } from './display-blocks';
import {
  AwayConfiguration,
  BlockDayType,
  RoomScheduleData,
  ScheduleBlock,
  SmartScheduleSetup,
  Timetable,
} from './schedule';
import { ScheduleApiService } from './schedule-api.service';
import { ScheduleCreationInput } from './schedule.service';
import { SmartScheduleActions } from './smart-schedule.actions';
import { SmartScheduleEffects } from './smart-schedule.effects';
import {
  SmartScheduleSlice,
  selectAvailableSchedules,
  selectSmartScheduleIsLoading,
  selectSmartScheduleIsUpdating,
  selectSmartScheduleState,
  smartScheduleReducer,
} from './smart-schedule.slice';

export interface ScheduleDisplayData extends Pick<
  RoomScheduleData,
  'room' | 'otherRooms' | 'homeHasAcRooms' | 'awayConfiguration' | 'earlyStartEnabled'
> {
  /** The active timetable. */
  schedule: Required<Timetable>;
  uiSchedule: UiSchedule;
}

/**
 * An empty list of blocks counts as not loaded: it yields no display data, and loaded() throws on
 * it.
 */
const isLoaded = (state: SmartScheduleSlice): state is SmartScheduleSlice & RoomScheduleData =>
  state.activeScheduleId !== undefined && !!state.activeScheduleBlocks?.length;

/**
 * An active id that is missing from the list gives a seven-day timetable without an id, so that
 * callers can still read a type from it.
 */
const getActiveSchedule = ({ activeScheduleId, availableSchedules }: RoomScheduleData): Timetable =>
  availableSchedules.find(({ id }) => id === activeScheduleId) ?? { id: null, type: 'SEVEN_DAY' };

/** The schedule of the room that was loaded last. Changes answer whether they were saved. */
@Injectable({ providedIn: 'root' })
export class SmartScheduleFacade {
  private readonly store = inject(Store);
  private readonly temperatures = inject(TemperatureService);
  private readonly dispatchForResult = injectDispatchForResult();
  private readonly schedules = inject(ScheduleApiService);
  private readonly state = this.store.selectSignal(selectSmartScheduleState);
  private readonly isRequesting$ = this.store.select(selectSmartScheduleIsUpdating);
  /**
   * Changes that are not dispatched yet, merged into one; null when none wait. It is a subject so
   * that isUpdating$ takes part in them too.
   */
  private readonly waitingAwayChanges = new BehaviorSubject<Partial<AwayConfiguration> | null>(null);
  /**
   * What the running away request carries, kept in case a page that goes must send it again
   * together with newer changes.
   */
  private sentAwayChanges: Partial<AwayConfiguration> = {};

  /** An editor leaves the block that it saved here, for the week to point it out. */
  lastUpdatedBlock: ScheduleBlock | null = null;

  readonly isLoading$ = this.store.select(selectSmartScheduleIsLoading);
  /**
   * Waiting changes count as updating, so the value does not drop to false between the end of one
   * request and the dispatch of the next.
   */
  readonly isUpdating$ = combineLatest([this.isRequesting$, this.waitingAwayChanges]).pipe(
    map(([isRequesting, waiting]) => isRequesting || !!waiting),
    distinctUntilChanged(),
  );
  readonly availableSchedules$ = this.store.select(selectAvailableSchedules);
  /** Pauses while a change is under way, except for a screen that has nothing to show yet. */
  readonly scheduleDisplayData$: Observable<ScheduleDisplayData> = this.store.select(selectSmartScheduleState).pipe(
    filter(isLoaded),
    filter(({ isUpdating }, index) => !isUpdating || index === 0),
    map((state) => this.toDisplayData(state)),
  );

  constructor() {
    joinStore(provideState('smartSchedule', smartScheduleReducer), provideEffects(SmartScheduleEffects));
    // Waits until the store has finished its round, or the next request would not count as running at once.
    this.isRequesting$.pipe(observeOn(asapScheduler), takeUntilDestroyed()).subscribe(() => {
      // The selector also emits when a request starts, and by this later turn another one may have
      // begun, so the current state decides.
      if (this.state().isUpdating) return;
      // The request has ended, saved or not. If its changes stayed here, a page that goes during a
      // later update of another kind would send them again.
      this.sentAwayChanges = {};
      this.sendAwayChanges();
    });
    // A page that is hidden may not come back, so it sends what still waits. The callback that
    // onPageHide returns runs when the injector is destroyed.
    inject(DestroyRef).onDestroy(onPageHide(() => this.sendAwayChanges()));
  }

  /** Null when the load fails. */
  loadScheduleDataForRoom(roomId: number): Observable<RoomScheduleData | null> {
    // The store is about to forget the room to which the waiting changes belong.
    if (this.state().room?.id !== roomId) this.sendAwayChanges();
    // The success action carries the data itself and is passed on as the result; a failure has no
    // room in it and becomes null.
    return this.dispatchForResult(SmartScheduleActions.loadScheduleDataForRoom({ roomId }), [
      SmartScheduleActions.scheduleDataForRoomLoaded,
      SmartScheduleActions.loadFailed,
    ]).pipe(map((answer) => ('room' in answer ? answer : null)));
  }

  /** Brings what another resident has changed. False when the room is gone; other failures pass without a word. */
  async refresh(): Promise<boolean> {
    // The reducer makes a new object for whatever it changes, so comparing this one by identity
    // after the request reveals any change in between. Merging the answer over it before deepEqual
    // keeps fields that the answer lacks, such as the busy flags, from counting as news.
    const before = this.state();
    const { room } = before;
    // Without a room there is nothing to refresh, and nothing that could be gone.
    if (!room) return true;
    // Asks the API directly instead of dispatching the load action, so isLoading stays as it is
    // and the screen does not show a load.
    const load$ = startQuietly(() => this.schedules.ask((api) => api.loadScheduleDataForRoom(room.id)));
    try {
      const data = await firstValueFrom(load$);
      // A change or another room has come meanwhile, or there is nothing new.
      if (this.state() === before && !before.isUpdating && !deepEqual({ ...before, ...data }, before))
        this.store.dispatch(SmartScheduleActions.scheduleDataForRoomLoaded(data));
      return true;
    } catch (error) {
      // Only a 404 means that the room is gone; being offline, for example, still answers true.
      return !hasStatus(error, 404);
    }
  }

  /**
   * Sends the copied blocks as the whole content of one day. Each copy gets the day type that the
   * weekday has in the active timetable, in place of the one it was copied from.
   */
  pasteScheduleToDay(blocks: readonly ScheduleBlock[], weekday: Weekday): Observable<boolean> {
    const data = this.loaded();
    const dayType = dayTypeOf(weekday, getActiveSchedule(data).type);
    return this.change(
      SmartScheduleActions.updateActiveScheduleBlocks({
        roomId: data.room.id,
        activeScheduleId: data.activeScheduleId,
        dayType,
        blocks: blocks.map((block) => ({ ...block, dayType })),
      }),
      SmartScheduleActions.activeScheduleBlocksUpdated,
    );
  }

  /** The backends take the whole record, so a change waits for the one before it and builds on its result. */
  updateAwayConfiguration(changed: Partial<AwayConfiguration>): void {
    // For the same field the later value wins: { a: 1 } followed by { b: 2 } and { a: 3 } waits as
    // { a: 3, b: 2 }.
    this.waitingAwayChanges.next({ ...this.waitingAwayChanges.value, ...changed });
    // While an update runs the change stays here, and the subscription in the constructor sends it
    // afterwards. A page that goes has no afterwards.
    if (!this.state().isUpdating || isPageGoing()) this.sendAwayChanges();
  }

  /** Like all changes of one block it takes the week as the user sees it, which may be older than the one held here. */
  addBlockToActiveSchedule(block: ScheduleBlock, existingBlocks: ScheduleBlock[]): Observable<boolean> {
    const { room, activeScheduleId } = this.loaded();
    return this.change(
      SmartScheduleActions.addActiveScheduleBlock({ roomId: room.id, activeScheduleId, block, existingBlocks }),
      SmartScheduleActions.activeScheduleBlocksUpdated,
    );
  }

  /**
   * The day comes from the block itself, and its id tells which block of that day is replaced.
   */
  editBlockInActiveSchedule(block: ScheduleBlock, seen: ScheduleBlock[]): Observable<boolean> {
    const { id: scheduleBlockId, dayType } = block;
    return this.changeDay({ action: 'EDIT', dayType, scheduleBlockId, scheduleBlock: block }, seen);
  }

  deleteBlockFromActiveSchedule(
    scheduleBlockId: string,
    dayType: BlockDayType,
    seen: ScheduleBlock[],
  ): Observable<boolean> {
    return this.changeDay({ action: 'DELETE', dayType, scheduleBlockId }, seen);
  }

  /**
   * The room comes from the caller, here and in the copy, early start and setup methods, so these
   * work without a loaded schedule.
   */
  updateActiveSchedule(roomId: number, scheduleId: number): Observable<boolean> {
    return this.change(
      SmartScheduleActions.updateActiveSchedule({ roomId, scheduleId }),
      SmartScheduleActions.activeScheduleUpdated,
    );
  }

  copyScheduleToRooms(roomIdFrom: number, roomIdListTo: number[]): Observable<boolean> {
    return this.change(
      SmartScheduleActions.copySchedulesToRooms({ roomIdFrom, roomIdListTo }),
      SmartScheduleActions.schedulesCopiedToRooms,
    );
  }

  updateEarlyStart(roomId: number, earlyStartEnabled: boolean): Observable<boolean> {
    return this.change(
      SmartScheduleActions.updateEarlyStart({ roomId, earlyStartEnabled }),
      SmartScheduleActions.earlyStartUpdated,
    );
  }

  saveSmartScheduleSetup(zoneId: number, setup: SmartScheduleSetup): Observable<boolean> {
    return this.change(
      SmartScheduleActions.saveOnboardingSetupData({ zoneId, setup }),
      SmartScheduleActions.setupSaved,
    );
  }

  skipSmartScheduleSetup(zoneId: number): Observable<boolean> {
    return this.change(SmartScheduleActions.skipOnboardingSetup({ zoneId }), SmartScheduleActions.setupSkipped);
  }

  /**
   * Sends the waiting changes, if there are any, together with the stored configuration to which
   * they apply. With { a: 1 } on its way and { b: 2 } waiting, a page that goes sends { a: 1, b: 2
   * }; once the first request has ended, only { b: 2 } is sent.
   */
  private sendAwayChanges(): void {
    const state = this.state();
    const waiting = this.waitingAwayChanges.value;
    if (!waiting) return;
    // A sign-out may have emptied the store meanwhile.
    if (isLoaded(state)) {
      // A page that goes cannot wait for the running change, so it sends that one along.
      this.sentAwayChanges = { ...(state.isUpdating && this.sentAwayChanges), ...waiting };
      const { room, awayConfiguration } = state;
      const changes = this.sentAwayChanges;
      this.store.dispatch(
        SmartScheduleActions.updateAwayConfiguration({ roomId: room.id, awayConfiguration, changes }),
      );
    }
    // Comes after the dispatch, when isUpdating is already set, so isUpdating$ stays true
    // throughout. Without a loaded room the changes are dropped.
    this.waitingAwayChanges.next(null);
  }

  /**
   * Edits and deletions are sent with all blocks the user saw on that day. The list must not be
   * empty, because the room type is read from its first block.
   */
  private changeDay(
    change: Omit<ScheduleCreationInput, 'roomType' | 'weekdaySchedule'>,
    seen: ScheduleBlock[],
  ): Observable<boolean> {
    const { room, activeScheduleId } = this.loaded();
    const input: ScheduleCreationInput = {
      ...change,
      roomId: room.id,
      roomType: seen[0].setting.type,
      weekdaySchedule: seen.filter(({ dayType }) => dayType === change.dayType),
    };
    return this.change(
      SmartScheduleActions.changeActiveScheduleDay({ roomId: room.id, activeScheduleId, change: input }),
      SmartScheduleActions.activeScheduleBlocksUpdated,
    );
  }

  /**
   * Both possible answers are awaited, so the result is true for the success action and false for
   * updateFailed.
   */
  private change(request: Action, done: ActionCreator): Observable<boolean> {
    return this.dispatchForResult(request, [done, SmartScheduleActions.updateFailed]).pipe(
      map((answer) => (answer as Action).type === done.type),
    );
  }

  /**
   * Throws in the caller at once, not through the returned Observable.
   */
  private loaded(): RoomScheduleData {
    const state = this.state();
    if (!isLoaded(state)) throw new Error('No schedule is loaded');
    return state;
  }

  private toDisplayData(data: RoomScheduleData): ScheduleDisplayData {
    const { room, otherRooms, homeHasAcRooms, awayConfiguration, earlyStartEnabled } = data;
    // The blocks come from the state, which changes are merged into, and replace any that the
    // entry in the list of timetables has.
    const schedule = { ...getActiveSchedule(data), blocks: data.activeScheduleBlocks };
    const uiSchedule = convertToUiSchedule(schedule, room.temperatureScale, this.temperatures.getTemperatureUnit());
    return { schedule, uiSchedule, room, otherRooms, homeHasAcRooms, awayConfiguration, earlyStartEnabled };
  }
}
