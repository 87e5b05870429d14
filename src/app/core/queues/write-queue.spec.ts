import { NEVER, Observable, Subject, defer, map, of, tap, timer } from 'rxjs';
import { startQuietly, startsQuietly } from '../../base/quietly';
import { WriteQueue } from './write-queue';

const ROOMS = [1, 2, 3];

/** The same numbers for the same seed. */
function dice(seed: number): <T>(sides: readonly T[]) => T {
  let state = seed * 2654435761;
  return (sides) => {
    state = (Math.imul(state ^ (state >>> 15), 2246822519) + 1) | 0;
    return sides[(state >>> 8) % sides.length];
  };
}

/** Rooms that carry out a request some time after it was sent, and answer some time later. */
class Backend {
  readonly values = new Map<number, number>();
  readonly events: number[] = [];

  constructor(
    private readonly roll: ReturnType<typeof dice>,
    private readonly delays: readonly number[],
  ) {}

  set(rooms: readonly number[], value: number): Observable<unknown> {
    return this.answer(() => rooms.forEach((room) => this.values.set(room, value)));
  }

  note(event: number): Observable<unknown> {
    return this.answer(() => this.events.push(event));
  }

  read(): Observable<string> {
    return this.answer(() => JSON.stringify(ROOMS.map((room) => this.values.get(room))));
  }

  private answer<T>(carryOut: () => T): Observable<T> {
    return new Observable((subscriber) => {
      let result: T;
      // Whoever unsubscribes does not stop the backend.
      timer(this.roll(this.delays))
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

it.each([
  ['reads nothing else,', [0, 700, 1500, 4000]],
  ['also after requests that hang,', [0, 700, 4000, 15_000]],
])('leaves every room as it was last wished, %s and sends all else once', (_, delays) => {
  const neverHangs = delays.every((ms) => ms < 10_000);
  for (let seed = 1; seed <= 300; seed++) {
    const roll = dice(seed);
    const backend = new Backend(roll, delays);
    const queue = new WriteQueue();
    const wishes = new Map<number, number>();
    const wished = (): string => JSON.stringify(ROOMS.map((room) => wishes.get(room)));
    const events: number[] = [];
    const wrong: string[] = [];
    let reads = 0;
    let isWriting = true;
    queue.isWriting$.subscribe((value) => (isWriting = value));
    const read = (): void =>
      void queue.read(backend.read()).subscribe((answer) => {
        reads++;
        if (neverHangs && answer !== wished()) wrong.push(answer);
      });

    for (let value = 1; value <= 12; value++) {
      const rooms = roll([[1], [2], [3], [1, 2], ROOMS]);
      const act = roll(['set', 'set', 'set', 'note', 'read', 'hide', 'show']);
      if (act === 'hide') showPage('hidden');
      if (act === 'show') showPage('visible');
      if (act === 'read') read();
      if (act === 'note') {
        events.push(value);
        queue.add(backend.note(value), ['note', ...rooms]).subscribe();
      }
      if (act === 'set') {
        for (const room of rooms) wishes.set(room, value);
        queue.replace(backend.set(rooms, value), rooms).subscribe();
      }
      vi.advanceTimersByTime(roll([0, 0, 400, 1500, 6000]));
    }
    vi.advanceTimersByTime(150_000);
    read();
    vi.advanceTimersByTime(30_000);
    const stored = JSON.stringify(ROOMS.map((room) => backend.values.get(room)));
    const sent = backend.events.sort((a, b) => a - b);
    expect({ seed, stored, sent, wrong, isWriting, isRead: reads > 0 }).toEqual({
      seed,
      stored: wished(),
      sent: events,
      wrong: [],
      isWriting: false,
      isRead: true,
    });
    showPage('visible');
  }
});

describe('behind a write that hangs', () => {
  let queue: WriteQueue;
  let hanging: Subject<void>;
  const sent: string[] = [];
  const write = (name: string): Observable<string> => defer(() => (sent.push(name), of(name)));

  beforeEach(() => {
    queue = new WriteQueue();
    hanging = new Subject();
    sent.length = 0;
    queue.add(hanging, [1, 2]).subscribe();
  });

  it('goes after 10 s, tells its answer at once, and repeats once the other one has ended', () => {
    const answers: string[] = [];
    let isWriting = false;
    queue.replace(write('value'), [1]).subscribe((answer) => answers.push(answer));
    queue.isWriting$.subscribe((value) => (isWriting = value));
    vi.advanceTimersByTime(9_999);
    expect(sent).toEqual([]);
    vi.advanceTimersByTime(1);
    let read = '';
    queue.read(of('fresh'), [1]).subscribe((value) => (read = value));
    expect([sent, answers, read, isWriting]).toEqual([['value'], ['value'], 'fresh', true]);
    hanging.next();
    expect([sent, answers, isWriting]).toEqual([['value', 'value'], ['value'], false]);
  });

  it('does not repeat what was wished long ago, and is free for whoever waits', () => {
    let isWriting = false;
    queue.replace(write('value'), [1]).subscribe();
    vi.advanceTimersByTime(71_000);
    queue.isWriting$.subscribe((value) => (isWriting = value));
    hanging.next();
    expect([sent, isWriting]).toEqual([['value'], false]);
  });

  it('stays as quiet as it was asked to be', () => {
    const isQuiet: Record<string, boolean> = {};
    const ask = (name: string) =>
      queue.add(
        defer(() => of((isQuiet[name] = startsQuietly()))),
        [1],
      );
    startQuietly(() => ask('refresh')).subscribe();
    ask('wish').subscribe();
    hanging.next();
    expect(isQuiet).toEqual({ refresh: true, wish: false });
  });

  it('keeps a read waiting, but not that of a page', () => {
    let asked = 0;
    const read$ = defer(() => (asked++, NEVER));
    queue.read(read$).subscribe();
    queue.readForPage(read$).subscribe();
    vi.advanceTimersByTime(9_000);
    expect(asked).toBe(0);
    vi.advanceTimersByTime(2_000);
    expect(asked).toBe(1);
    hanging.next();
    expect(asked).toBe(3);
  });
});
