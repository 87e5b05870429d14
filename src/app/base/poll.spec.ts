/*
 * Answers a poll from a prepared queue on fake time and checks what the subscriber hears, in
 * order.
 */
import { Observable, delay, of, throwError } from 'rxjs';
import { poll } from './poll';

it.each([
  ['continue', ['slow', 'done', 'end']],
  ['stop', ['slow', 'failure']],
] as const)('waits for a slow answer, and on a failure it does %s', (onError, expected) => {
  vi.useFakeTimers();
  // The first is asked for at 1000 and arrives at 3500, so the turns at 2000 and 3000 are skipped.
  // The failure comes at 4000, and "done" at 5000 ends the poll before "late".
  const answers: Observable<string>[] = [
    of('slow').pipe(delay(2500)),
    throwError(() => new Error()),
    of('done'),
    of('late'),
  ];
  const heard: string[] = [];
  poll(() => answers.shift()!, { every: 1000, onError, until: (answer) => answer === 'done' }).subscribe({
    next: (answer) => heard.push(answer),
    error: () => heard.push('failure'),
    complete: () => heard.push('end'),
  });
  vi.advanceTimersByTime(10_000);
  expect(heard).toEqual(expected);
});
