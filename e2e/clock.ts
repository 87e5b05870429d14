import type { BrowserContext, Page } from '@playwright/test';

/** Gives every page of the context a clock that runs on from `time`, and that a test can pause and move. */
export async function installClock(context: BrowserContext, time: string): Promise<void> {
  // This clock stamps an event when it is handled. Gestures need the time at which it happened, however busy the machine.
  await context.addInitScript(() => {
    const own = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')!;
    addEventListener('DOMContentLoaded', () => Object.defineProperty(Event.prototype, 'timeStamp', own));
  });
  await context.clock.install({ time });
  // This clock's dates lose their subclass, so the home's times would silently be those of the browser's zone.
  await context.addInitScript(() => {
    const dates: DateConstructor = new Proxy(Date, {
      construct(clockDate, values, subclass) {
        const date = Reflect.construct(clockDate, values) as Date;
        return subclass === dates ? date : (Object.setPrototypeOf(date, subclass.prototype as Date) as Date);
      },
    });
    window.Date = dates;
  });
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

/**
 * The page's time passes one more second and then stands still, but for what `page.clock` lets pass. A clock that runs
 * on refuses to stop at a moment that a busy machine has already passed, so its time is held first.
 */
export async function stopPageClock(page: Page): Promise<void> {
  const now = await page.evaluate(() => Date.now());
  await page.clock.setFixedTime(now);
  await page.clock.pauseAt(now + 1000);
  await page.clock.setSystemTime(now + 1000);
}
