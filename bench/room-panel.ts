/*
 * Times two things in the panels that open from the home: how soon a tapped room shows its panel,
 * and what a drag of the temperature slider costs. The room panel is opened five times for a
 * median and once more for the drag, while the heat pump panel is only dragged. Both visits need
 * `watchLongTasks`, because `drag` reads the tasks it collects.
 */
import type { CDPSession, Page } from '@playwright/test';
import { type Figure, type Stage, median, openHomeAndRest, takeLongestTask, tiles, watchLongTasks } from './stage.ts';

const slider = (page: Page) => page.getByRole('slider', { name: 'Temperature' });

/** From the end of the tap to the frame that first shows something of the panel. */
const firstFrameAfterTap = (page: Page): Promise<number> =>
  page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let tap = 0;
        // Capturing on the window notes the tap before the handlers of the tile run. The event's
        // time and `performance.now()` count from the same origin, so they can be subtracted.
        addEventListener('click', (event) => (tap = event.timeStamp), { capture: true, once: true });
        const observer = new MutationObserver(() => {
          if (!document.querySelector('.cdk-overlay-pane')?.childElementCount) return;
          observer.disconnect();
          // A timer set within an animation frame fires after that frame's rendering work, so this
          // work is part of the time.
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - tap)));
        });
        observer.observe(document.body, { childList: true, subtree: true });
      }),
  );

export async function roomPanel(stage: Stage): Promise<Figure[]> {
  const { page, devtools } = await stage.visit({ watch: watchLongTasks });
  await openHomeAndRest(page);
  const openings: number[] = [];
  for (let i = 0; i < 5; i++) {
    // Left unawaited until after the click, since the listener must be in place before the tap and
    // the promise resolves only after it.
    const frame = firstFrameAfterTap(page);
    await tiles(page)
      .nth(i % 3)
      .click();
    openings.push(await frame);
    await slider(page).waitFor();
    await page.getByRole('button', { name: 'Close' }).click();
    // A pane left over from the last round would satisfy the observer too early.
    await slider(page).waitFor({ state: 'detached' });
  }

  await tiles(page).first().click();
  const dragging = await drag(page, devtools, 'the temperature');
  return [
    { what: 'First frame of a room panel after the tap', value: median(openings), unit: 'ms', mark: 100 },
    ...dragging,
  ];
}

export async function heatPumpPanel(stage: Stage): Promise<Figure[]> {
  const { page, devtools } = await stage.visit({ fixture: 'lumo', watch: watchLongTasks });
  await openHomeAndRest(page);
  await page.getByRole('button', { name: /^Heat pump/ }).click();
  return drag(page, devtools, 'the heat pump');
}

/** Moves the slider of the open panel up and down, and then closes the page. */
async function drag(page: Page, devtools: CDPSession, what: string): Promise<Figure[]> {
  await page.waitForTimeout(1000);
  const { x, y, width, height } = (await slider(page).boundingBox())!;
  const scriptTime = async (): Promise<number> => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1000;
  };
  await devtools.send('Performance.enable');
  let changes = 0;
  // The home also refreshes itself meanwhile.
  page.on('request', (request) => {
    if (request.method() !== 'GET') changes++;
  });
  const steps = 60;
  // Empties the list, so that tasks from opening the panel are not blamed on the drag.
  await takeLongestTask(page);
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  const before = await scriptTime();
  for (let step = 0; step < steps; step++) {
    // The pointer swings between 10% and 90% of the slider's height. At step 9, for example, the
    // sine of 1.5 is almost 1, which gives about 0.9 of the height.
    await page.mouse.move(x + width / 2, y + height * (0.5 + 0.4 * Math.sin(step / 6)));
  }
  // `ScriptDuration` is a running total, so only the difference counts: 300 ms more over 60 moves
  // are 5 ms per event.
  const perEvent = ((await scriptTime()) - before) / steps;
  const longest = await takeLongestTask(page);
  // Copied before the button is released, because a request sent by the release must not count.
  const early = changes;
  await page.mouse.up();
  await page.context().close();
  return [
    { what: `Longest task while ${what} is dragged`, value: longest, unit: 'ms', mark: 50 },
    { what: 'Script per pointer event', value: perEvent, unit: 'ms', mark: 8 },
    { what: 'Changes sent before the release', value: early, unit: '', mark: 0 },
  ];
}
