/*
 * Holds the state that the heating activity panel and the widget for today share. Each segment has
 * its own loader, and the streams of columns, loading and failure switch to the loader of the
 * active segment. showSegment picks a segment and starts its loading; calculateSummary then turns
 * the loaded columns and the scroll position into the summary and points from which the room
 * shares follow. Today's total takes a separate path through loadToday, whatever the segment.
 */
import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject, combineLatest, finalize, map, switchMap } from 'rxjs';
import { HoursAndMinutes } from '../../base/time/day-time-helpers';
import { formatNow } from '../../base/time/format-date';
import { TavikService } from '../../core/care/tavik.service';
import { HomeFacade } from '../../core/home/home.facade';
import { RoomFacade } from '../../core/rooms/room.facade';
import { HeatingActivitySegmentService } from './heating-activity-segment.service';
import { calculateHeatingActivityByZones } from './room-shares';
import { HeatingActivitySegment, RunningTimePoint, VISIBLE_COLUMNS } from './running-times';
import { HeatingActivitySummary, summarize } from './summary';

export interface SelectedChartPoint {
  index: number;
  activity: RunningTimePoint;
  heatingTime: HoursAndMinutes;
}

export interface CurrentlyHeatingRoom {
  name: string;
  heatingPower: { percentage: number };
}

/** How long the heating ran: the columns of the chart, what those in view add up to, and today's figures. */
@Injectable({ providedIn: 'root' })
export class HeatingActivityService {
  private readonly tavik = inject(TavikService);
  private readonly rooms$ = inject(RoomFacade).rooms$;
  private readonly segmentServices = {
    MONTH: new HeatingActivitySegmentService('MONTH', inject(HomeFacade), this.tavik),
    YEAR: new HeatingActivitySegmentService('YEAR', inject(HomeFacade), this.tavik),
  };
  /**
   * Summary and points change in one emission, so the shares are not worked out from points that
   * belong to another summary.
   */
  private readonly inView = new BehaviorSubject<{ summary: HeatingActivitySummary | null; points: RunningTimePoint[] }>(
    { summary: null, points: [] },
  );

  /**
   * This field has to stand before the streams below, because ofActiveSegment reads it while they
   * are being initialized.
   */
  readonly activeSegment$ = new BehaviorSubject<HeatingActivitySegment>('MONTH');
  readonly selectedPoint$ = new BehaviorSubject<SelectedChartPoint | null>(null);
  readonly runningTimes$ = this.ofActiveSegment(({ data }) => data);
  readonly isLoadingHeatingActivity$ = this.ofActiveSegment(({ isLoading }) => isLoading);
  readonly failure$ = this.ofActiveSegment(({ failure }) => failure);
  readonly summary$ = this.inView.pipe(map(({ summary }) => summary));
  /**
   * A selected column narrows the shares to itself; otherwise they cover the columns in view.
   * totalHeatingTime is in whole hours, so less than 1800 seconds in view rounds to 0 and gives
   * null.
   */
  readonly heatingActivityByZones$ = combineLatest([this.inView, this.selectedPoint$, this.rooms$]).pipe(
    map(([{ summary, points }, selected, rooms]) =>
      summary?.totalHeatingTime
        ? calculateHeatingActivityByZones(selected ? [selected.activity] : points, rooms)
        : null,
    ),
  );

  readonly zonesCurrentlyHeating$ = this.rooms$.pipe(
    map((rooms) =>
      rooms.flatMap(({ name, activityDataPoints }): CurrentlyHeatingRoom[] => {
        const heatingPower = activityDataPoints?.heatingPower;
        // A missing percentage and one of 0 both drop the room, so an empty list means that no
        // room is heating.
        return heatingPower?.percentage ? [{ name, heatingPower }] : [];
      }),
    ),
  );
  /**
   * There is no value before the first answer, and later subscribers get the last one at once.
   */
  readonly today$ = new ReplaySubject<RunningTimePoint>(1);
  readonly isLoadingTodayData$ = new BehaviorSubject(false);
  readonly hasTodayFailed$ = new BehaviorSubject(false);

  get activeSegmentService(): HeatingActivitySegmentService {
    return this.segmentServices[this.activeSegment$.value];
  }

  get visibleChartColumnsCount(): number {
    return VISIBLE_COLUMNS[this.activeSegment$.value];
  }

  /** Shows the segment, and loads it unless it is loaded. */
  showSegment(segment: HeatingActivitySegment): void {
    // Selection and summary are emptied before the switch, so the new segment does not start with
    // the old figures. Loading comes last because activeSegmentService depends on the value set
    // just before.
    this.selectedPoint$.next(null);
    this.inView.next({ summary: null, points: [] });
    this.activeSegment$.next(segment);
    this.activeSegmentService.loadInitialData();
  }

  loadToday(): void {
    this.isLoadingTodayData$.next(true);
    this.hasTodayFailed$.next(false);
    this.tavik
      .getRunningTimes({ from: formatNow('YYYY-MM-DD') })
      .pipe(finalize(() => this.isLoadingTodayData$.next(false)))
      .subscribe({
        // An answer without entries leaves the previous total in today$. The finalize above ends
        // the loading state after success and failure alike.
        next: ({ runningTimes }) => runningTimes?.[0] && this.today$.next(runningTimes[0]),
        error: () => this.hasTodayFailed$.next(true),
      });
  }

  calculateSummary(): void {
    const { data, firstVisiblePointIndex: first } = this.activeSegmentService;
    const summary = summarize(this.activeSegment$.value, data.value, first);
    // When no column exists at the scroll position, the previous summary and points stay.
    if (summary) this.inView.next({ summary, points: data.value.slice(first, first + this.visibleChartColumnsCount) });
  }

  /** Asks for older columns once less than a screen of them is left. */
  maybeRequestMoreData(): void {
    // In the month segment, index 29 asks for more and index 30 does not.
    const { firstVisiblePointIndex, loadMoreData$ } = this.activeSegmentService;
    if (firstVisiblePointIndex < this.visibleChartColumnsCount) loadMoreData$.next();
  }

  renew(): void {
    for (const loader of Object.values(this.segmentServices)) loader.renew$.next();
  }

  resetHeatingActivityComponentData(): void {
    for (const loader of Object.values(this.segmentServices)) loader.reset();
    this.activeSegment$.next('MONTH');
    this.selectedPoint$.next(null);
  }

  private ofActiveSegment<T>(select: (loader: HeatingActivitySegmentService) => Observable<T>): Observable<T> {
    return this.activeSegment$.pipe(switchMap((segment) => select(this.segmentServices[segment])));
  }
}
