/*
 * Puts the write queue against a simulated backend whose delays come from a seeded generator, so
 * that a failing run can be repeated from its seed. The first test plays 300 mixes of writes,
 * reads and page visibility changes, then compares what the backend stored and what the reads
 * answered with the last wishes. The second follows one page read past a write that hangs. Both
 * run on fake timers, which also move the clock that the queue reads through Date.now().
 */
import { Observable, Subject, defer, map, tap, timer } from 'rxjs';
import { WriteQueue } from './write-queue';

const ROOMS = [1, 2, 3];

/** The same numbers for the same seed. */
function dice(seed: number): <T>(sides: readonly T[]) => T {
  let state = seed * 2654435761;
  return (sides) => {
    // The state is a signed 32-bit number. The unsigned shift in the next line keeps the index
    // from turning negative.
    state = (Math.imul(state ^ (state >>> 15), 2246822519) + 1) | 0;
    return sides[(state >>> 8) % sides.length];
  };
}

/** Rooms that carry out a request some time after it was sent, and answer some time later. */
class Backend {
  readonly values = new Map<number, number>();

  constructor(private readonly roll: ReturnType<typeof dice>) {}

  set(rooms: readonly number[], value: number): Observable<unknown> {
    return this.answer(() => rooms.forEach((room) => this.values.set(room, value)));
  }

  read(): Observable<string> {
    return this.answer(() => JSON.stringify(ROOMS.map((room) => this.values.get(room))));
  }

  private answer<T>(carryOut: () => T): Observable<T> {
    // Each subscription is a request of its own with newly rolled delays, so a write that is sent
    // again also reaches the rooms again.
    return new Observable((subscriber) => {
      let result: T;
      // Whoever unsubscribes does not stop the backend.
      timer(this.roll([0, 700, 1500, 4000]))
        .pipe(
          tap(() => (result = carryOut())),
          map(() => this.roll([0, 300, 1500])),
        )
        .subscribe((ms) => setTimeout(() => (subscriber.next(result), subscriber.complete()), ms));
    });
  }
}

function showPage(visibility: DocumentVisibilityState): void {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility);
  document.dispatchEvent(new Event('visibilitychange'));
}

beforeEach(() => void vi.useFakeTimers());

it('leaves every room as it was last wished, and reads nothing else, in whatever order the answers come', () => {
  for (let seed = 1; seed <= 300; seed++) {
    const roll = dice(seed);
    const backend = new Backend(roll);
    const queue = new WriteQueue();
    const wishes = new Map<number, number>();
    // A room without a value turns into null on both sides of the comparison: with only room 2 set
    // to 5, both strings are [null,5,null].
    const wished = (): string => JSON.stringify(ROOMS.map((room) => wishes.get(room)));
    const wrong: string[] = [];
    let reads = 0;
    let isWriting = true;
    queue.isWriting$.subscribe((value) => (isWriting = value));

    for (let value = 1; value <= 12; value++) {
      const rooms = roll([[1], [2], [3], [1, 2], ROOMS]);
      const act = roll(['set', 'set', 'set', 'read', 'hide', 'show']);
      if (act === 'hide') showPage('hidden');
      if (act === 'show') showPage('visible');
      if (act === 'read')
        queue.read(backend.read()).subscribe((answer) => (reads++, answer === wished() || wrong.push(answer)));
      if (act === 'set') {
        for (const room of rooms) wishes.set(room, value);
        queue.replace(backend.set(rooms, value), rooms === ROOMS ? undefined : rooms).subscribe();
      }
      vi.advanceTimersByTime(roll([0, 0, 400, 1500, 6000]));
    }
    queue.read(backend.read()).subscribe((answer) => (reads++, answer === wished() || wrong.push(answer)));
    vi.advanceTimersByTime(120_000);
    const stored = JSON.stringify(ROOMS.map((room) => backend.values.get(room)));
    // The seed stands on both sides so that a mismatch prints it. Without isRead, an empty list of
    // wrong answers could also mean that no read was ever answered.
    expect({ seed, stored, wrong, isWriting, isRead: reads > 0 }).toEqual({
      seed,
      stored: wished(),
      wrong: [],
      isWriting: false,
      isRead: true,
    });
    showPage('visible');
  }
});

it('lets a page wait for a write, but not for one that hangs', () => {
  const queue = new WriteQueue();
  const write = new Subject<void>();
  queue.add(write).subscribe();
  let asked = 0;
  let answers = 0;
  queue.readForPage(defer(() => (asked++, timer(1500)))).subscribe(() => answers++);
  vi.advanceTimersByTime(9_000);
  expect(asked).toBe(0);
  vi.advanceTimersByTime(2_000);
  write.next();
  // The first request left at 10 s and would have answered at 11.5 s. The write ends at 11 s,
  // which drops that request and asks anew, so the one answer comes at 12.5 s.
  expect([asked, answers]).toEqual([2, 0]);
  vi.advanceTimersByTime(1500);
  expect([asked, answers]).toEqual([2, 1]);
});
