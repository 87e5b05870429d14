import { Observable, switchMap, tap } from 'rxjs';
import { readAgain } from './page-hide';
import { deepEqual } from './values';

export interface RecordChange<T, R> {
  /** The record that the user sees. */
  known: T;
  read: Observable<T>;
  apply: (record: T) => T;
  save: (changed: T) => Observable<R>;
}

/**
 * For records that go back whole, where `serverValue` does not fit, and whose changes must not be made twice, such as a
 * new entry.
 */
export class RecordChanges<T> {
  /** What was sent last, unless its answer has come. */
  private unanswered?: T;

  /** Emits the answer to `save`. A failed read is a failed save. */
  change<R>({ known, read, apply, save }: RecordChange<T, R>): Observable<R> {
    return readAgain(read, known).pipe(
      switchMap((record) => {
        // A save has failed, but only its answer was lost. The next attempt takes its place, and does not build on it.
        const changed = (this.unanswered = apply(deepEqual(record, this.unanswered) ? known : record));
        return save(changed).pipe(tap(() => (this.unanswered = undefined)));
      }),
    );
  }
}
