import {
  AsyncSubject,
  BehaviorSubject,
  NEVER,
  Observable,
  defaultIfEmpty,
  defer,
  delay,
  distinctUntilChanged,
  finalize,
  forkJoin,
  map,
  merge,
  of,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { pageGoes$ } from '../../base/page-hide';
import { asQuietly } from '../../base/quietly';

/** A write that takes longer does not hold up the next one. */
const LONGEST_WAIT_MS = 10_000;
/** After a longer pause, such as a night in a locked phone, somebody else may have decided otherwise. */
const LONGEST_REPEAT_MS = 60_000;

/** What a write sets and a read tells. Without parts it is all of the thing. */
type Parts = readonly unknown[] | undefined;

interface Write {
  readonly parts: Parts;
  readonly replaced: AsyncSubject<void>;
  readonly ended: AsyncSubject<void>;
}

const overlap = (a: Parts, b: Parts): boolean => !a || !b || a.some((part) => b.includes(part));
const covers = (a: Parts, b: Parts): boolean => !a || !!b?.every((part) => a.includes(part));

const happen = (event: AsyncSubject<void>): void => {
  event.next();
  event.complete();
};

/**
 * The order of all that is asked about one thing, such as the rooms. Writes to the same part go out one after the other,
 * because cancelling a slow request does not keep the backend from carrying it out after a newer one. The client of the
 * backend sends its requests through here, so that nobody can pass by.
 */
export class WriteQueue {
  private readonly running = new BehaviorSubject<readonly Write[]>([]);

  /** Also true while a write waits for its turn. */
  readonly isWriting$ = this.isWriting();

  /** Sends a write once and in its turn, whether or not anybody listens to its end. */
  add<T>(write$: Observable<T>, parts?: Parts): Observable<T> {
    return this.send(write$, parts, false);
  }

  /**
   * For a write that sets a value. Earlier ones to the same parts end without an answer, and are dropped if they still
   * wait. When it had to overtake a running one, it is sent once more after that.
   */
  replace<T>(write$: Observable<T>, parts?: Parts): Observable<T> {
    return this.send(write$, parts, true);
  }

  /** Reads while nothing is being written. An answer from before the end of a write does not count. */
  read<T>(read$: Observable<T>, parts?: Parts, patience$: Observable<unknown> = NEVER): Observable<T> {
    return defer(() => {
      const request$ = asQuietly(read$);
      return this.isWriting(parts).pipe(
        switchMap((isWriting) => (isWriting ? patience$.pipe(switchMap(() => request$)) : request$)),
        take(1),
      );
    });
  }

  /** For a page that shows nothing until then: it does not wait for a write that hangs. */
  readForPage<T>(read$: Observable<T>): Observable<T> {
    return this.read(read$, undefined, timer(LONGEST_WAIT_MS));
  }

  private isWriting(parts?: Parts): Observable<boolean> {
    return this.running.pipe(
      map((writes) => writes.some((write) => overlap(write.parts, parts))),
      distinctUntilChanged(),
    );
  }

  private send<T>(write$: Observable<T>, parts: Parts, replaces: boolean): Observable<T> {
    return defer(() => {
      const end = new AsyncSubject<T>();
      const own: Write = { parts, replaced: new AsyncSubject(), ended: new AsyncSubject() };
      const earlier = this.running.value.filter((write) => overlap(write.parts, parts));
      this.running.next([...this.running.value, own]);
      own.replaced.subscribe(() => end.complete());
      if (replaces) for (const write of earlier) if (covers(parts, write.parts)) happen(write.replaced);

      // A write that is replaced while it runs is given up after a while, or the newer one would wait for its end too long.
      const request$ = asQuietly(write$).pipe(take(1), takeUntil(own.replaced.pipe(delay(LONGEST_WAIT_MS))));
      const inTurn$ = forkJoin(earlier.map(({ ended }) => ended)).pipe(defaultIfEmpty([]), takeUntil(own.replaced));
      const sendAgain = (answer: T, sentAt: number): Observable<T> =>
        inTurn$.pipe(switchMap(() => (Date.now() - sentAt < LONGEST_REPEAT_MS ? request$ : of(answer))));

      // A page that goes may never wake again, so it cannot wait for the turn.
      const turn$ = merge(inTurn$, pageGoes$, timer(LONGEST_WAIT_MS)).pipe(take(1), takeUntil(own.replaced));
      turn$
        .pipe(
          switchMap(() => {
            const overtakes = earlier.some((write) => this.running.value.includes(write));
            const sentAt = Date.now();
            return overtakes && replaces ? request$.pipe(switchMap((answer) => sendAgain(answer, sentAt))) : request$;
          }),
          finalize(() => {
            this.running.next(this.running.value.filter((write) => write !== own));
            happen(own.ended);
          }),
        )
        .subscribe(end);
      return end;
    });
  }
}
