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

/** Backends and editors leave out what has no value, or call it null. */
const onlyValues = (record: unknown): unknown =>
  JSON.parse(JSON.stringify(record ?? null), (_, value: unknown) => value ?? undefined);
const isSame = (a: unknown, b: unknown): boolean => deepEqual(onlyValues(a), onlyValues(b));

/**
 * Changes records that go back whole, for effects and services, which have no control that shows the value as
 * `serverValue` does. A change that the user repeats because its answer was lost is made once, such as a new entry.
 */
export class RecordChanges<T> {
  /** Saves without an answer, each with the record from before it. */
  private unanswered: { sent: T; before: T }[] = [];

  /** Emits the answer to `save`. A failed read is a failed save. */
  change<R>({ known, read, apply, save }: RecordChange<T, R>): Observable<R> {
    return readAgain(read, known).pipe(
      switchMap((record) => {
        const before = this.withoutLost(record, known);
        const sent = apply(before);
        this.remember(sent, before);
        return save(sent).pipe(tap(() => (this.unanswered = [])));
      }),
    );
  }

  /**
   * Where the backend holds just what was sent, that save has lost only its answer. The user saw it fail and tries again,
   * so the next change starts from the record before it, unless he sees its result by now.
   */
  withoutLost(record: T, known: T): T {
    const lost = this.unanswered.find(({ sent }) => isSame(record, sent) && !isSame(known, sent));
    return lost ? lost.before : record;
  }

  /** For callers that do not save through `change`. */
  remember(sent: T, before: T): void {
    this.unanswered.push({ sent, before });
  }
}
