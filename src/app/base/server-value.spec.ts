/*
 * Puts a control's value in front of simulated backends and checks what it shows, what it sends
 * and what its promises resolve with. `stored` stands for what the application has loaded, and the
 * save function records requests or gives prepared answers. Subjects hold an answer back until a
 * case releases it, which makes the states in between visible. Later cases add a reload after
 * failures, a read before each change, and a page that goes while changes wait.
 */
import { signal } from '@angular/core';
import { EMPTY, NEVER, Observable, Subject, of, tap, throwError } from 'rxjs';
import { serverValue } from './server-value';

it.each([
  ['an answer', of(null), 'away'],
  ['an error', throwError(() => new Error()), 'home'],
  ['a refusal', of(false), 'home'],
  ['an end without an answer', EMPTY, 'home'],
] as const)('shows the choice at once, and after %s what holds', async (_, answer, expected) => {
  const stored = signal('home');
  const presence = serverValue(stored, () => answer);
  const saved = presence.choose('away');
  expect([presence.shown(), presence.busy()]).toEqual(['away', true]);
  await saved;
  expect([presence.shown(), presence.busy()]).toEqual([expected, false]);
  // A new stored value replaces the confirmed one, whether the save before it succeeded or not.
  stored.set('holiday');
  expect(presence.shown()).toBe('holiday');
});

it('saves quick changes in turn, and a refused one does not take the next with it', async () => {
  const requests: { body: object; answer: Subject<unknown> }[] = [];
  const record = serverValue(signal({ a: 0, b: 0 }), (body) => {
    requests.push({ body, answer: new Subject() });
    return requests.at(-1)!.answer;
  });
  void record.change((value) => ({ ...value, a: 1 }));
  const second = record.change((value) => ({ ...value, b: 1 }));
  // Both changes show, but the second waits in the queue until the first has its answer.
  expect([record.shown(), requests.length]).toEqual([{ a: 1, b: 1 }, 1]);

  requests[0].answer.error(new Error());
  // The second change is applied to the confirmed { a: 0, b: 0 } only now, so the refused `a: 1`
  // is not in it. The wait is needed because the next turn starts after promises have settled.
  await vi.waitFor(() => expect(requests[1].body).toEqual({ a: 0, b: 1 }));
  requests[1].answer.next(null);
  expect([await second, record.shown()]).toEqual([true, { a: 0, b: 1 }]);
});

it('asks what holds after a failure, because only the answer may have been lost', async () => {
  const backend = { value: 'off', isReached: true };
  const stored = signal('off');
  const requests: string[] = [];
  const holiday = serverValue(
    stored,
    (value) => {
      requests.push(value);
      // The backend takes the value even when the answer below is a 504.
      backend.value = value;
      return requests.length === 1 ? of(null) : throwError(() => new Error('504'));
    },
    {
      reload: () => (backend.isReached ? of(backend.value).pipe(tap((value) => stored.set(value))) : throwError(Error)),
    },
  );
  // `stored` does not follow a change that was saved, so here the reload brings nothing new for it.
  await holiday.choose('on');
  // The second save fails but has arrived. The reload sets `stored` from "off" to "off", which is
  // no change for a signal, so the confirmed "on" gives way only because the value is taken over
  // explicitly.
  expect([await holiday.choose('off'), holiday.shown()]).toEqual([false, 'off']);

  const failed = holiday.choose('on');
  // Waits until the reload after the failed change has brought "on", and is applied to that.
  const next = holiday.change((value) => `${value}, then off`);
  await Promise.all([failed, next]);
  expect(requests.at(-1)).toBe('on, then off');

  // Now the reload fails as well, so the value from before the change stands, although the backend
  // holds "unknown".
  backend.isReached = false;
  const before = holiday.shown();
  await holiday.choose('unknown');
  expect([holiday.shown(), holiday.busy()]).toEqual([before, false]);
});

it('takes over what holds also when that comes late, unless another change has begun', async () => {
  vi.useFakeTimers();
  const stored = signal('off');
  const answers = [throwError(() => new Error('504')), throwError(() => new Error('504')), of(null)];
  const loads: Subject<string>[] = [];
  const holiday = serverValue(stored, () => answers.shift()!, {
    reload: () => (loads.push(new Subject()), loads.at(-1)!.pipe(tap((value) => stored.set(value)))),
  });
  const choose = async (value: string) => {
    const chosen = holiday.choose(value);
    // Longer than the 5000 ms for which the control stays busy waiting for a reload.
    await vi.advanceTimersByTimeAsync(6000);
    await chosen;
  };
  await choose('on');
  expect([holiday.shown(), holiday.busy()]).toEqual(['off', false]);
  // The control is free again, yet the reload is still subscribed and its answer is taken over.
  loads[0].next('on');
  expect(holiday.shown()).toBe('on');

  await choose('off');
  await choose('later');
  // The turn of "later" has ended this reload, so its old "off" no longer reaches the control.
  loads[1].next('off');
  expect(holiday.shown()).toBe('later');
  vi.useRealTimers();
});

it('takes a switch that turns out to be off for an answer', async () => {
  const answers = [of(null), throwError(() => new Error('504'))];
  // The reload emits false, which would be a refusal from a save. Here any emitted value makes the
  // control take over `stored`, so the confirmed true goes back to false.
  const childLock = serverValue(signal(false), () => answers.shift()!, { reload: () => of(false) });
  await childLock.choose(true);
  await childLock.choose(false);
  expect(childLock.shown()).toBe(false);
});

it('changes the record as it is now, or as it is known when the page goes', async () => {
  const backend = { away: false, boost: false };
  const stored = signal({ ...backend });
  const saved: object[] = [];
  const answer = new Subject<void>();
  let reads = of(undefined) as Observable<unknown>;
  // `push` gives the new length, a number, so every save here succeeds.
  const record = serverValue(stored, (value) => of(saved.push(value)), {
    reload: () => reads.pipe(tap(() => stored.set({ ...backend }))),
    readFirst: true,
  });
  // Changed elsewhere: `stored` learns of it only through the read before the next change.
  backend.away = true;
  await record.change((value) => ({ ...value, boost: true }));
  expect(saved).toEqual([{ away: true, boost: true }]);

  // A failed read ends the change with false before anything is saved, so `saved` still has one
  // entry below.
  reads = throwError(() => new Error());
  expect(await record.change((value) => ({ ...value, boost: false }))).toBe(false);

  // This read stays open, so both changes wait. The leaving page sends them in one request, based
  // on the last confirmed { away: true, boost: true }.
  reads = answer;
  const last = record.change((value) => ({ ...value, boost: false }));
  void record.change((value) => ({ ...value, away: false }));
  expect(saved).toHaveLength(1);
  window.dispatchEvent(new Event('pagehide'));
  expect(saved.at(-1)).toEqual({ away: false, boost: false });
  expect(await last).toBe(true);
});

it.each([false, true])(
  'sends all that waits when the page goes, each change once (read first: %s)',
  async (readFirst) => {
    const stored = signal('');
    const requests: { body: string; answer: Subject<unknown> }[] = [];
    const save = (body: string) => {
      requests.push({ body, answer: new Subject() });
      return requests.at(-1)!.answer;
    };
    const text = serverValue(stored, save, { reload: () => NEVER, readFirst });
    const add = (letter: string) => text.change((value) => value + letter);
    const changes = [add('a'), add('b')];
    window.dispatchEvent(new Event('pagehide'));
    // Without the read, "a" is already on its way, and "ab" carries it again because the page may
    // get no second turn. With the read, nothing has been sent before this.
    expect(requests.at(-1)!.body).toBe('ab');
    // The page is already going, so this is sent without waiting for another event, again with all
    // letters from the start.
    changes.push(add('c'));
    expect([requests.at(-1)!.body, text.shown()]).toEqual(['abc', 'abc']);
    // The answer to the last request decides for all three changes. Its value replaces the
    // confirmed one, so no letter appears twice.
    for (const { answer } of requests) answer.next(null);
    expect(await Promise.all(changes)).toEqual([true, true, true]);
    expect([requests.at(-1)!.body, text.shown(), text.busy()]).toEqual(['abc', 'abc', false]);
  },
);
