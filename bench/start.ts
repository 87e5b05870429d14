/*
 * Measures a start of the home with 20 rooms: the largest paint, the blocking time and the layout
 * shift. `watch` gathers the entries in the page on `window.bench`, and `start` reads them 4
 * seconds after the first tile has appeared.
 */
import { type Figure, type Stage, openHome } from './stage.ts';

declare global {
  interface Window {
    bench: { paint: number; firstPaint: number; tasks: { end: number; ms: number }[]; shift: number };
  }
}

/**
 * It is sent to the page as source text, so it must not use anything from this module.
 */
function watch(): void {
  const seen: Window['bench'] = { paint: 0, firstPaint: 0, tasks: [], shift: 0 };
  window.bench = seen;
  const observe = (type: string, take: (entry: PerformanceEntry) => void): void =>
    new PerformanceObserver((list) => list.getEntries().forEach(take)).observe({ type, buffered: true });
  // The browser reports a new entry whenever a larger element is painted, so the last one stays.
  observe('largest-contentful-paint', ({ startTime }) => (seen.paint = startTime));
  observe('paint', ({ name, startTime }) => {
    if (name === 'first-contentful-paint') seen.firstPaint = startTime;
  });
  observe('longtask', ({ startTime, duration: ms }) => seen.tasks.push({ end: startTime + ms, ms }));
  observe('layout-shift', (entry) => {
    // Shifts before the first tile exists are left out.
    if (document.querySelector('app-room-tile-frame')) seen.shift += (entry as unknown as { value: number }).value;
  });
}

/** The home screen with 20 rooms on a slow phone. */
export async function start(stage: Stage): Promise<Figure[]> {
  const { page } = await stage.visit({ rooms: 20, slowdown: 4, watch });
  await openHome(page);
  await page.waitForTimeout(4000);
  const { paint, firstPaint, tasks, shift } = await page.evaluate(() => window.bench);
  await page.context().close();
  // Only the part of a task beyond 50 ms blocks: tasks of 80 and 120 ms give 30 + 70 = 100. A task
  // that began before the first paint but ends after it counts too.
  const blocking = tasks.filter(({ end }) => end > firstPaint).reduce((sum, { ms }) => sum + ms - 50, 0);
  return [
    { what: 'Largest paint of 20 rooms, CPU 4 times slower', value: paint, unit: 'ms', mark: 2000 },
    { what: 'Blocking time of the same start', value: blocking, unit: 'ms', mark: 150 },
    { what: 'Layout shift after the first tile', value: shift, unit: '', mark: 0 },
  ];
}
