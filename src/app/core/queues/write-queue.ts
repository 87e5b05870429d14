import {
  AsyncSubject,
  BehaviorSubject,
  EMPTY,
  NEVER,
  Observable,
  defer,
  distinctUntilChanged,
  filter,
  finalize,
  map,
  merge,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { pageGoes$ } from '../../base/page-hide';
import { asQuietly } from '../../base/quietly';
import { whileNeeded } from '../http/still-needed';

/** A write that runs longer hangs. */
const LONGEST_WAIT_MS = 10_000;
/** After a longer pause, such as a night in a locked phone, somebody else may have decided otherwise. */
const LONGEST_REPEAT_MS = 60_000;

/** What a write sets and a read tells. Without parts it is all of the thing. */
type Parts = readonly unknown[] | undefined;

interface Write {
  readonly parts: Parts;
  state: 'waits' | 'runs' | 'hangs' | 'is answered' | 'has ended';
  isReplaced: boolean;
}

const overlap = (a: Parts, b: Parts): boolean => !a || !b || a.some((part) => b.includes(part));
const covers = (a: Parts, b: Parts): boolean => !a || !!b?.every((part) => a.includes(part));
const common = (a: Parts, b: Parts): Parts => (a && b ? a.filter((part) => b.includes(part)) : (a ?? b));

const hasEnded = ({ state }: Write): boolean => state === 'has ended';
const letsPass = ({ state }: Write): boolean => state !== 'waits' && state !== 'runs';

/**
 * The order of all that is asked about one thing, such as the rooms. Cancelling a slow request does not keep the backend
 * from carrying it out after a newer one, so writes to the same part go out one after the other. The client of the
 * backend sends its requests through here, so that nobody can pass by.
 *
 * The life of a write:
 * - It **waits** for the earlier ones to the same parts, unless the page goes, which may never wake again.
 * - It **runs**, and after a while it **hangs**: the next ones overtake it.
 * - It **is answered**, and its caller has the answer. If it has overtaken one, that may still be carried out, so a write
 *   that sets a value runs once more after the end of the other.
 * - It **has ended**, with its last answer or with a failure.
 *
 * Meanwhile it may be **replaced** by a newer one that sets all that it sets. Then its caller hears no answer, and it is
 * sent neither for the first time nor again.
 */
export class WriteQueue {
  /** From the oldest to the newest, without those that have ended. */
  private readonly writes = new BehaviorSubject<readonly Write[]>([]);

  /** Also true while a write waits for its turn. */
  readonly isWriting$ = this.isWriting();

  /** Sends a write once and in its turn, whether or not anybody listens to its end. */
  add<T>(write$: Observable<T>, parts?: Parts): Observable<T> {
    return this.send(write$, parts, false);
  }

  /** For a write that sets a value: earlier ones to the same parts are replaced. */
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

  /**
   * Whether the answer is missing that tells what these parts hold. A write that hangs does not count once they have been
   * set anew: the newer one repeats.
   */
  private isWriting(parts?: Parts): Observable<boolean> {
    const isOpen = (write: Write, index: number, all: readonly Write[]): boolean => {
      if (write.state === 'is answered' || !overlap(write.parts, parts)) return false;
      if (write.state !== 'hangs') return true;
      const shared = common(write.parts, parts);
      const isSetBy = (later: Write): boolean => later.state === 'is answered' && covers(later.parts, shared);
      return !write.isReplaced && !all.slice(index).some(isSetBy);
    };
    return this.writes.pipe(
      // The list that arrives may be old: another write can end while the news of one goes round.
      map(() => this.writes.value.some(isOpen)),
      distinctUntilChanged(),
    );
  }

  private send<T>(write$: Observable<T>, parts: Parts, setsValue: boolean): Observable<T> {
    return defer(() => {
      const own: Write = { parts, state: 'waits', isReplaced: false };
      const earlier = this.writes.value.filter((write) => overlap(write.parts, parts));
      if (setsValue) for (const write of earlier) if (covers(parts, write.parts)) write.isReplaced = true;
      this.writes.next([...this.writes.value, own]);

      const answer = new AsyncSubject<T>();
      this.once(() => own.isReplaced || hasEnded(own)).subscribe(() => answer.complete());

      const request$ = whileNeeded(asQuietly(write$).pipe(take(1)), () => !own.isReplaced);
      const run$ = defer(() => {
        this.enter(own, 'runs');
        const hangs = timer(LONGEST_WAIT_MS).subscribe(() => this.enter(own, 'hangs'));
        return request$.pipe(finalize(() => hangs.unsubscribe()));
      });
      const runAgain = (sentAt: number): Observable<T> => {
        this.enter(own, 'is answered');
        const isWished = (): boolean => !own.isReplaced && Date.now() - sentAt < LONGEST_REPEAT_MS;
        return this.once(() => own.isReplaced || earlier.every(hasEnded)).pipe(
          switchMap(() => (isWished() ? run$ : EMPTY)),
        );
      };

      merge(
        this.once(() => own.isReplaced || earlier.every(letsPass)),
        pageGoes$,
      )
        .pipe(
          take(1),
          filter(() => !own.isReplaced),
          switchMap(() => {
            const hasOvertaken = !earlier.every(hasEnded);
            const sentAt = Date.now();
            return run$.pipe(
              tap({ next: (value) => answer.next(value), complete: () => answer.complete() }),
              switchMap(() => (hasOvertaken && setsValue ? runAgain(sentAt) : EMPTY)),
            );
          }),
          finalize(() => this.enter(own, 'has ended')),
        )
        .subscribe({ error: (error: unknown) => answer.error(error) });
      return answer;
    });
  }

  private enter(write: Write, state: Write['state']): void {
    write.state = state;
    this.writes.next(this.writes.value.filter((one) => !hasEnded(one)));
  }

  private once(isTrue: () => boolean): Observable<unknown> {
    return this.writes.pipe(filter(isTrue), take(1));
  }
}
