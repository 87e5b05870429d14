/*
 * Holds the hot water's week for the page and the block editor, and writes changes one day at a
 * time. Adding, editing and deleting go through changeDay, which reads the stored day, applies the
 * change to it and saves the result; pasting skips the read and replaces the day. Both end in
 * writeDay, which updates the held week after the server has accepted the day.
 */
import { Injectable, inject, signal } from '@angular/core';
import { Observable, combineLatest, defer, distinctUntilChanged, map, shareReplay, tap } from 'rxjs';
import { RecordChanges } from '../../base/record-changes';
import { DhwStateRefreshService } from '../../core/hot-water/dhw-state.refresher';
import { LoadableDataState } from '../../core/refresh/loadable-data-state';
import { START_OF_DAY, inStartOrder } from '../../core/schedules/block-times';
import { Weekday, dayTypeOf } from '../../core/schedules/day-types';
import { convertToUiSchedule } from '../../core/schedules/display-blocks';
import { BlockDayType, ScheduleBlock } from '../../core/schedules/schedule';
import { setScheduleBlockIds } from '../../core/schedules/schedule-block-ids';
import { ScheduleCreationInput, ScheduleService } from '../../core/schedules/schedule.service';
import { SmartScheduleDhwService } from './smart-schedule-dhw.service';

/**
 * Equal start and end at the start of the day stand for a block that covers all of it.
 */
const offAllDay = (dayType: BlockDayType): ScheduleBlock => ({
  dayType,
  start: START_OF_DAY,
  end: START_OF_DAY,
  setting: { type: 'HOT_WATER', power: 'OFF' },
});

/**
 * Used for the held week and for the freshly read one, so both versions of a day come in the same
 * order.
 */
const dayOf = (week: readonly ScheduleBlock[], dayType: BlockDayType): ScheduleBlock[] =>
  inStartOrder(week.filter((block) => block.dayType === dayType));

/** Holds the hot water's week. A change starts at once, writes one whole day and answers whether that succeeded. */
@Injectable({ providedIn: 'root' })
export class SmartScheduleDhwStateService extends LoadableDataState<ScheduleBlock[]> {
  private readonly api = inject(SmartScheduleDhwService);
  private readonly scheduleService = inject(ScheduleService);
  private readonly days = new RecordChanges<ScheduleBlock[]>();
  private readonly tileRefresher = inject(DhwStateRefreshService);
  /**
   * Deferred, so each subscription asks the service anew.
   */
  protected readonly loadData$ = defer(() => this.api.getSmartScheduleDhw());

  /** The block that the editor showed last, by the start at which it was left: ids change with the start. */
  readonly lastOpenScheduleBlock = signal<Pick<ScheduleBlock, 'dayType' | 'start'> | null>(null);
  /**
   * Missing data is passed on unconverted. Subscribers share one conversion, and the replayed
   * value is dropped when the last of them leaves.
   */
  readonly uiSchedule$ = this.data$.pipe(
    map((blocks) => blocks && convertToUiSchedule({ type: 'SEVEN_DAY', blocks })),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  /**
   * True while either flag is true. The components read it with requireSync, which works only if
   * both flags have a value at the moment of subscribing.
   */
  readonly isBusy$ = combineLatest([this.isLoading$, this.isUpdating$]).pipe(
    map((flags) => flags.includes(true)),
    distinctUntilChanged(),
  );

  /**
   * Returns an empty array when nothing is loaded or the day has no blocks.
   */
  blocksOf(dayType: BlockDayType): ScheduleBlock[] {
    return dayOf(this.data ?? [], dayType);
  }

  /**
   * For a new block the id is undefined; nothing is found then, provided the held blocks all have
   * ids.
   */
  getSmartScheduleBlockById(id: string | undefined): ScheduleBlock | undefined {
    return this.data?.find((block) => block.id === id);
  }

  /**
   * Overwrites the whole day without reading it first, because nothing of the old day is kept.
   */
  pasteScheduleToDay(blocks: readonly ScheduleBlock[], weekday: Weekday): Observable<boolean> {
    return this.change(this.writeDay(dayTypeOf(weekday), blocks));
  }

  addScheduleBlock(block: ScheduleBlock): Observable<boolean> {
    return this.changeDay({ action: 'ADD', dayType: block.dayType, scheduleBlock: block });
  }

  updateScheduleBlock(block: ScheduleBlock): Observable<boolean> {
    return this.changeDay({ action: 'EDIT', dayType: block.dayType, scheduleBlockId: block.id, scheduleBlock: block });
  }

  deleteScheduleBlock(scheduleBlockId: string | undefined, dayType: BlockDayType): Observable<boolean> {
    return this.changeDay({ action: 'DELETE', dayType, scheduleBlockId });
  }

  reset(): void {
    this.lastOpenScheduleBlock.set(null);
  }

  /**
   * The day as held now goes in as known, and the one from the server comes through read. If the
   * user saw a switch at 06:00 and the server now has 09:00, the change is applied to the 09:00
   * day, with the 06:00 day passed along as weekdaySchedule.
   */
  private changeDay(change: Omit<ScheduleCreationInput, 'roomType' | 'weekdaySchedule'>): Observable<boolean> {
    const { dayType } = change;
    // Taken before anything is read, so it is the day the user's change was based on.
    const weekdaySchedule = this.blocksOf(dayType);
    return this.change(
      this.days.change({
        known: weekdaySchedule,
        read: this.api.getSmartScheduleDhw().pipe(map((week) => dayOf(week, dayType))),
        apply: (day) =>
          // The first block of an empty day would otherwise spread over all of it.
          this.scheduleService.changeStoredDay(day.length ? day : [offAllDay(dayType)], {
            ...change,
            roomType: 'HOT_WATER',
            weekdaySchedule,
          }),
        save: (blocks) => this.writeDay(dayType, blocks),
      }),
    );
  }

  /** The written day is held at once, so that the next change builds on it also when the reload fails. */
  private writeDay(dayType: BlockDayType, blocks: readonly ScheduleBlock[]): Observable<unknown> {
    // Swaps only this day's blocks and keeps the others. The dayType is overwritten because pasted
    // blocks bring that of their source: Monday's blocks pasted on Tuesday must be held as
    // Tuesday's. The ids are set after that, on the blocks in their final form.
    const hold = (): void => {
      const others = this.data?.filter((block) => block.dayType !== dayType) ?? [];
      this.updateData([...others, ...setScheduleBlockIds(blocks.map((block) => ({ ...block, dayType })))]);
      this.tileRefresher.refreshSoon();
    };
    // The tap runs on the server's answer, so a failed write leaves the held week as it was.
    return this.api.updateSmartScheduleDhw(blocks, dayType).pipe(tap(hold));
  }
}
