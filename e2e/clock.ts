import type { BrowserContext } from '@playwright/test';

/** Gives every page of the context a clock that runs on from `time`, and that a test can pause and move. */
export async function installClock(context: BrowserContext, time: string): Promise<void> {
  await context.clock.install({ time });
  // This clock swallows what its timers throw. A browser treats that as an uncaught error, and so must the tests.
  await context.addInitScript(() => {
    for (const name of ['setTimeout', 'setInterval', 'requestAnimationFrame', 'requestIdleCallback']) {
      const schedule = Reflect.get(window, name) as (...values: unknown[]) => number;
      Reflect.set(window, name, (callback: (...values: unknown[]) => void, ...rest: unknown[]) => {
        const guarded = (...values: unknown[]): void => {
          try {
            callback(...values);
          } catch (error) {
            reportError(error);
          }
        };
        return schedule(guarded, ...rest);
      });
    }
  });
}
