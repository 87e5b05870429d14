/*
 * Checks that callers share one load and keep their order, and that a failed load is not
 * remembered.
 */
import { lazy } from './lazy';

it('serves those who wait for a file in the order in which they asked', async () => {
  const answers: ((value: string) => void)[] = [];
  const load = lazy(() => new Promise<string>((resolve) => answers.push(resolve)));
  const served: string[] = [];
  const waiting = ['first', 'second'].map((name) => load().then(() => served.push(name)));
  // Answering in reverse would serve "second" first if each caller had a load of its own.
  for (const answer of answers.reverse()) {
    answer('file');
    await Promise.resolve();
  }
  await Promise.all(waiting);
  expect(served).toEqual(['first', 'second']);
});

it('asks again for a file that could not be fetched', async () => {
  const load = lazy(vi.fn().mockRejectedValueOnce(new Error('gone')).mockResolvedValueOnce('file'));
  // The number comes from a counter shared by the whole module, so the test accepts any digits.
  await expect(load()).rejects.toThrow(/Loading chunk \d+ failed/);
  await expect(load()).resolves.toBe('file');
});
