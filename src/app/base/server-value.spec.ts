import { signal } from '@angular/core';
import { EMPTY, Subject, of, throwError } from 'rxjs';
import { serverValue } from './server-value';

it.each([
  ['an answer', of(null), 'restore', 'away'],
  ['an error', throwError(() => new Error()), 'restore', 'home'],
  ['a refusal', of(false), 'restore', 'home'],
  ['an end without an answer', EMPTY, 'restore', 'home'],
  ['an error, where the choice is kept', throwError(() => new Error()), 'keep', 'away'],
] as const)('shows the choice at once, and after %s what holds', async (_, answer, onFailure, expected) => {
  const stored = signal('home');
  const presence = serverValue(stored, () => answer, { onFailure });
  const saved = presence.choose('away');
  expect([presence.shown(), presence.busy()]).toEqual(['away', true]);
  await saved;
  expect([presence.shown(), presence.busy()]).toEqual([expected, false]);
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
  expect([record.shown(), requests.length]).toEqual([{ a: 1, b: 1 }, 1]);

  requests[0].answer.error(new Error());
  await vi.waitFor(() => expect(requests[1].body).toEqual({ a: 0, b: 1 }));
  requests[1].answer.next(null);
  expect([await second, record.shown()]).toEqual([true, { a: 0, b: 1 }]);
});
