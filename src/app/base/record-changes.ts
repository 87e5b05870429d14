import { Observable, map, race, switchMap, take } from 'rxjs';
import { pageGoes$ } from './page-hide';
import { deepEqual } from './values';

export interface RecordChange<T, R> {
  /** The record that the user sees. */
  known: T;
  read: Observable<T>;
  apply: (record: T) => T;
  save: (changed: T) => Observable<R>;
}

/**
 * For records that go back whole, where `serverValue` does not fit: each is read again right before it is changed, so
 * that nothing returns that was changed elsewhere. A page that is going cannot wait for that.
 */
export class RecordChanges<T> {
  private lastSent?: T;

  /** Emits the answer to `save`. A failed read is a failed save. */
  change<R>({ known, read, apply, save }: RecordChange<T, R>): Observable<R> {
    return race(pageGoes$.pipe(map(() => known)), read).pipe(
      take(1),
      switchMap((record) => {
        // A save has failed, but only its answer was lost. The next attempt takes its place, and does not build on it.
        this.lastSent = apply(deepEqual(record, this.lastSent) ? known : record);
        return save(this.lastSent);
      }),
    );
  }
}
