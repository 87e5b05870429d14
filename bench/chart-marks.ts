import type { CDPSession, Locator, Page } from '@playwright/test';
import type { Figure } from './stage.ts';

interface Chart {
  name: string;
  /** The address of the request that brings its data. */
  data: RegExp;
  /** The selector of something that is in the page only once the data is drawn. */
  drawn: string;
  /** Makes the page ask for the data. */
  load(): Promise<unknown>;
  /** What the mouse moves across. */
  surface: Locator;
}

/** From the end of the answer to the frame that shows it. The answer comes late, when the page is at rest. */
async function drawingTime(page: Page, { data, drawn, load }: Chart): Promise<number> {
  await page.route(data, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 3000));
    await route.continue();
  });
  const time = page.evaluate(
    ({ address, selector }) =>
      new Promise<number>((resolve) => {
        performance.clearResourceTimings();
        const observer = new MutationObserver(() => {
          if (!document.querySelector(selector)) return;
          observer.disconnect();
          requestAnimationFrame(() =>
            setTimeout(() => {
              const entries = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
              const answer = entries.findLast(({ name }) => new RegExp(address).test(name));
              resolve(performance.now() - (answer?.responseEnd ?? NaN));
            }),
          );
        });
        observer.observe(document.body, { childList: true, subtree: true, attributes: true });
      }),
    { address: data.source, selector: drawn },
  );
  await load();
  return time;
}

/** The two figures that every chart is held to. The page is to run four times slower. */
export async function chartMarks(page: Page, devtools: CDPSession, chart: Chart): Promise<Figure[]> {
  const drawing = await drawingTime(page, chart);
  await chart.surface.scrollIntoViewIfNeeded();
  await page.waitForTimeout(1000);
  const { x, y, width, height } = (await chart.surface.boundingBox())!;
  await devtools.send('Performance.enable');
  const scriptTime = async (): Promise<number> => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1000;
  };
  const steps = 60;
  const before = await scriptTime();
  for (let step = 0; step < steps; step++) {
    await page.mouse.move(x + width * (0.5 + 0.45 * Math.sin(step / 6)), y + height / 2);
  }
  const perEvent = ((await scriptTime()) - before) / steps;
  return [
    { what: `${chart.name}: drawn after its data`, value: drawing, unit: 'ms', mark: 100 },
    { what: `${chart.name}: script per pointer event`, value: perEvent, unit: 'ms', mark: 8 },
  ];
}
