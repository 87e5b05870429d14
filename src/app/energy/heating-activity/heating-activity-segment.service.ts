/*
 * Keeps the running times of one segment as a growing list, oldest first, and publishes it with
 * its loading and failure state. A load starts with placeholders for the newest period, then
 * requests its figures, and only after that listens for calls for older or renewed columns. Each
 * of these steps emits a complete new list, which replaces the one in data. loadInitialData has to
 * run before the two subjects have any effect, and reset ends the listening.
 */
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  Subject,
  Subscription,
  catchError,
  concat,
  defer,
  distinctUntilChanged,
  exhaustMap,
  filter,
  finalize,
  map,
  merge,
  switchMap,
  tap,
} from 'rxjs';
import { formatNow, formattedDate } from '../../base/time/format-date';
import { TavikService } from '../../core/care/tavik.service';
import { HomeFacade } from '../../core/home/home.facade';
import { startQuietly } from '../../base/quietly';
import {
  HeatingActivitySegment,
  RunningTimePoint,
  TimePeriod,
  addMissingDataPoints,
  dayOf,
  getFormattedTimePeriod,
  shiftColumns,
} from './running-times';

/** The backend has no running times from before this day. */
const EARLIEST_DAY = '2020-01-01';

/** Loads the days, or the months, backwards from today, one request at a time. */
export class HeatingActivitySegmentService {
  readonly data = new BehaviorSubject<RunningTimePoint[]>([]);
  readonly isLoading = new BehaviorSubject(false);
  /** The last request failed. After a failed first load the list holds only placeholders. */
  readonly failure = new BehaviorSubject<'first' | 'older' | null>(null);
  readonly loadMoreData$ = new Subject<void>();
  /** Asks for the newest columns once more, if they have been loaded: the last one still grows. */
  readonly renew$ = new Subject<void>();
  /** Written by the chart. */
  firstVisiblePointIndex = 0;

  private readonly heatingDataStartingDay$: Observable<string>;
  private loading?: Subscription;

  constructor(
    private readonly segment: HeatingActivitySegment,
    homeFacade: HomeFacade,
    private readonly tavik: TavikService,
  ) {
    // Dates written as YYYY-MM-DD sort by time, so index 1 is the later of the two: a home created
    // on 2021-03-05 starts on that day, one created in 2019 on 2020-01-01.
    this.heatingDataStartingDay$ = homeFacade.home$.pipe(
      filter(Boolean),
      map(({ dateCreated }) => [EARLIEST_DAY, formattedDate(dateCreated, 'YYYY-MM-DD')].sort()[1]),
      distinctUntilChanged(),
    );
  }

  /** Does nothing while the list is loading or loaded. */
  loadInitialData(): void {
    // The subscription stays open after the first load, as it also serves the later requests. Its
    // presence therefore blocks a second start, except after a failed first load, which is begun
    // anew.
    if (this.loading && this.failure.value !== 'first') return;
    this.loading?.unsubscribe();
    this.loading = this.heatingDataStartingDay$
      .pipe(
        switchMap((startingDay) => {
          // After a failed first load the list has only placeholders, so older columns are held
          // back. exhaustMap drops further calls while a request runs, which keeps one period from
          // being added twice.
          const older$ = this.loadMoreData$.pipe(
            filter(() => this.failure.value !== 'first'),
            exhaustMap(() => this.older(startingDay)),
          );
          const renewed$ = this.renew$.pipe(switchMap(() => this.renewed(startingDay)));
          // The subjects do not replay, so calls made during the first load are lost. A failed
          // first load completes as well, so renewing remains possible after it.
          return concat(this.newest(startingDay), merge(older$, renewed$));
        }),
      )
      .subscribe((points) => this.data.next(points));
  }

  reset(): void {
    // Unsubscribing comes first, so that a late answer cannot refill the emptied list. It also
    // sets isLoading back to false if a request is running.
    this.loading?.unsubscribe();
    this.loading = undefined;
    this.data.next([]);
    this.failure.next(null);
  }

  private newest(startingDay: string): Observable<RunningTimePoint[]> {
    const period = getFormattedTimePeriod(this.segment, formatNow('YYYY-MM-DD'), startingDay, true);
    return concat([addMissingDataPoints(this.segment, [], period)], this.requestTimePeriodData(period, 'first'));
  }

  private older(startingDay: string): Observable<RunningTimePoint[]> {
    const loaded = this.data.value;
    // Steps back from the oldest loaded day by a MONTH column, whichever segment is shown. No
    // request is made once that end lies before the starting day.
    const endDate = loaded.length ? shiftColumns('MONTH', dayOf(loaded[0]), -1) : '';
    if (endDate < startingDay) return EMPTY;
    const period = getFormattedTimePeriod(this.segment, endDate, startingDay, false);
    // The list is read again when the answer arrives, because a renewal may have replaced it since
    // the request began.
    return this.requestTimePeriodData(period, 'older').pipe(
      filter((points) => points.length > 0),
      map((points) => [...points, ...this.data.value]),
    );
  }

  /** Loads the latest days again. No user has asked for this, so a failure changes nothing. */
  private renewed(startingDay: string): Observable<RunningTimePoint[]> {
    const period = getFormattedTimePeriod(this.segment, formatNow('YYYY-MM-DD'), startingDay, true);
    // Loaded points from the first renewed day on give way to the new ones: with days 1 to 10
    // loaded and 8 to 11 renewed, 1 to 7 are kept. Success also lifts a failed first load, which
    // lets older columns load again.
    return startQuietly(() => this.pointsOf(period)).pipe(
      filter((points) => points.length > 0),
      tap(() => this.failure.value === 'first' && this.failure.next(null)),
      map((points) => [...this.data.value.filter((point) => dayOf(point) < dayOf(points[0])), ...points]),
      catchError(() => EMPTY),
    );
  }

  private requestTimePeriodData(period: TimePeriod, kind: 'first' | 'older'): Observable<RunningTimePoint[]> {
    // defer sets the flags on subscription, not when the stream is built, so in a first load the
    // placeholders are out before loading is announced.
    return defer(() => {
      this.isLoading.next(true);
      this.failure.next(null);
      return this.pointsOf(period);
    }).pipe(
      catchError(() => {
        // The error ends here, so the outer stream survives and later calls still work.
        this.failure.next(kind);
        return EMPTY;
      }),
      finalize(() => this.isLoading.next(false)),
    );
  }

  private pointsOf({ startDate, endDate }: TimePeriod): Observable<RunningTimePoint[]> {
    const aggregate = this.segment === 'YEAR' ? 'month' : 'day';
    return this.tavik
      .getRunningTimes({ from: startDate, to: endDate, aggregate, summaryOnly: false })
      .pipe(map(({ runningTimes }) => addMissingDataPoints(this.segment, runningTimes, { startDate, endDate })));
  }
}
