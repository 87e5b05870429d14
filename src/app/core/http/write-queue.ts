import { AsyncSubject, EMPTY, Observable, Subscription, finalize, of, race, switchMap, take, timer } from 'rxjs';
import { pageGoes$ } from '../../base/page-hide';
import { asQuietly } from '../../base/quietly';

/** A write that takes longer is not waited for. */
const LONGEST_WAIT_MS = 10_000;

/**
 * Sends the writes to one thing one after the other. Cancelling a slow request does not keep the backend from carrying
 * it out, and it would then overwrite the newer one.
 */
export class WriteQueue {
  private last?: { ended: AsyncSubject<void>; giveUp: () => void };

  /** Emits once the writes from before this call have ended, and at once when the page goes. */
  whenFree(): Observable<unknown> {
    const isFree = new AsyncSubject<unknown>();
    const wait$: Observable<unknown> = this.last ? race(this.last.ended, timer(LONGEST_WAIT_MS), pageGoes$) : of(null);
    wait$.pipe(take(1)).subscribe(isFree);
    return isFree;
  }

  /** Unsubscribing drops a write that still waits. One that has started goes on, so that its end is known. */
  add<T>(write$: Observable<T>): Observable<T> {
    return new Observable<T>((subscriber) => {
      const before = this.last;
      const own$ = asQuietly(write$);
      const turn = this.whenFree();
      const running = new Subscription();
      const own = { ended: new AsyncSubject<void>(), giveUp: () => subscriber.closed && running.unsubscribe() };
      this.last = own;
      const run$ = turn.pipe(
        switchMap(() => {
          before?.giveUp();
          return subscriber.closed ? EMPTY : own$;
        }),
        finalize(() => {
          if (this.last === own) this.last = undefined;
          own.ended.next();
          own.ended.complete();
        }),
      );
      running.add(
        run$.subscribe({
          next: (answer) => subscriber.next(answer),
          error: (error: unknown) => subscriber.error(error),
          complete: () => subscriber.complete(),
        }),
      );
    });
  }
}
