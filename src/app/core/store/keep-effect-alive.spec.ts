/*
 * Drives `keepEffectAlive` with an effect that fails on an action and with one that fails at
 * subscription. The stubbed `queueMicrotask` runs each report on the spot and catches what it
 * throws, so calls of `handleError` can be counted synchronously.
 */
import { Action } from '@ngrx/store';
import { Subject, defer, map, throwError } from 'rxjs';
import { keepEffectAlive } from './keep-effect-alive';

// The application's own handler passes errors on to the browser.
const handleError = vi.fn();
const thrown = vi.fn();
beforeEach(() => {
  handleError.mockClear();
  vi.stubGlobal('queueMicrotask', (task: () => void) => {
    try {
      task();
    } catch (error) {
      thrown(error);
    }
  });
});

it('reports an effect that throws and lets it go on with the next action, a hundred times', () => {
  handleError.mockImplementation((error) => {
    throw error;
  });
  const actions = new Subject<Action>();
  const results: Action[] = [];
  const effect$ = actions.pipe(
    map((action) => {
      if (action.type === 'bad') throw new Error('bad');
      return action;
    }),
  );
  keepEffectAlive(effect$, { handleError }).subscribe((action) => results.push(action));
  for (let i = 0; i < 100; i++) {
    actions.next({ type: 'bad' });
    actions.next({ type: 'good' });
  }
  // Each bad action makes `retry` subscribe to the subject again, in time for the good action that
  // follows.
  expect(handleError).toHaveBeenCalledTimes(100);
  expect(results).toHaveLength(100);
});

it('lets an effect wait that fails without any action', () => {
  vi.useFakeTimers();
  const effect$ = defer(() => throwError(() => new Error('broken')));
  const subscription = keepEffectAlive(effect$, { handleError }).subscribe();
  expect(handleError).toHaveBeenCalledTimes(1);
  // The error came during subscribing, so the second attempt waits for the default pause of 5000
  // ms.
  vi.advanceTimersByTime(5000);
  expect(handleError).toHaveBeenCalledTimes(2);
  subscription.unsubscribe();
});
