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
 * Changes records that go back whole, for effects and services, which have no control that shows the value as
 * `serverValue` does. A change that the user repeats because its answer was lost is made once, such as a new entry.
 */
export class RecordChanges<T> {
  /** What was sent last, unless its answer has come. */
  private unanswered?: T;

  /** Emits the answer to `save`. A failed read is a failed save. */
  change<R>({ known, read, apply, save }: RecordChange<T, R>): Observable<R> {
    return readAgain(read, known).pipe(
      switchMap((record) => {
        // The backend holds what was sent last, so that save has lost only its answer. The user saw it fail and tries
        // again. The change then starts from the record on screen, or a new entry would be there twice.
        const changed = (this.unanswered = apply(deepEqual(record, this.unanswered) ? known : record));
        return save(changed).pipe(tap(() => (this.unanswered = undefined)));
      }),
    );
  }
}
