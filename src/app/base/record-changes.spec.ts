/*
 * Plays a backend that holds one list and can lose its answers, and checks which record the next
 * change builds on. `save` writes to `stored`, and the default read of `add` gives it back, so a
 * failed save may still have arrived. The cases share these variables, which are set anew before
 * each one.
 */
import { NEVER, Observable, Subject, concat, firstValueFrom, of, throwError } from 'rxjs';
import { RecordChanges } from './record-changes';

const LOST = new Error('504');
let changes: RecordChanges<string[]>;
let stored: string[];
let isAnswerLost: boolean;

beforeEach(() => {
  changes = new RecordChanges();
  stored = ['theirs'];
  isAnswerLost = false;
});

const save = (changed: string[]): Observable<string[]> => {
  // Stored before the answer is decided: a lost answer leaves the change in the backend.
  stored = changed;
  return isAnswerLost ? throwError(() => LOST) : of(changed);
};
/**
 * `of(stored)` is evaluated at each call, so it reads the list of that moment. The known ['seen']
 * equals nothing that is sent, which means the user has not seen a lost change.
 */
const add = (entry: string, read: Observable<string[]> = of(stored), known = ['seen']) =>
  firstValueFrom(changes.change({ known, read, apply: (record) => [...record, entry], save }));

it('changes the record as it is now, and fails when it cannot be read', async () => {
  expect(await add('mine')).toEqual(['theirs', 'mine']);
  expect(await add('another')).toEqual(['theirs', 'mine', 'another']);
  await expect(
    add(
      'more',
      throwError(() => LOST),
    ),
  ).rejects.toBe(LOST);
  expect(stored).toEqual(['theirs', 'mine', 'another']);
});

it('does not build on a change whose answer was lost, also when the next attempt does not arrive', async () => {
  isAnswerLost = true;
  await expect(add('first')).rejects.toBe(LOST);
  const first = stored;
  await expect(add('second')).rejects.toBe(LOST);
  // Puts the backend back as if the second save had never arrived. The record then matches the
  // older of two unanswered saves, so both must be remembered for the third to start from
  // ['theirs'].
  stored = first;
  isAnswerLost = false;
  expect(await add('third')).toEqual(['theirs', 'third']);
});

it('knows such a change also where the backend leaves out what has no value', async () => {
  const days = new RecordChanges<{ off?: null }[]>();
  const lost = days.change({
    known: [],
    read: of([]),
    apply: () => [{ off: null }],
    save: () => throwError(() => LOST),
  });
  await expect(firstValueFrom(lost)).rejects.toBe(LOST);
  // The sent `{ off: null }` and the stored `{}` compare as equal, so the record from before, an
  // empty list, comes back.
  expect(days.withoutLost([{}], [])).toEqual([]);
  // Nor does a record that is missing stand in the way.
  expect(days.withoutLost(undefined!, [])).toBeUndefined();
});

it('builds on a change whose answer was lost, once the user sees it', async () => {
  isAnswerLost = true;
  await expect(add('first')).rejects.toBe(LOST);
  isAnswerLost = false;
  // Here the known record already contains "first", so it is kept and not taken for a lost
  // attempt.
  expect(await add('second', of(stored), stored)).toEqual(['theirs', 'first', 'second']);
});

it('changes the record that is known when the page goes meanwhile', async () => {
  const answer = new Subject<string[]>();
  // This read gives nothing by itself. The leaving page ends it, and the known record is used in
  // its place.
  const last = add('mine', concat(answer, NEVER));
  window.dispatchEvent(new Event('pagehide'));
  expect([await last, answer.observed]).toEqual([['seen', 'mine'], false]);
});
