/*
 * Counts the room tiles whose DOM changes when a refresh brings one warmer room. The route handler
 * keeps one answer in memory and replays it, so the raised temperature is the only difference
 * between the zone states before and after.
 */
import { type Figure, type Stage, openHome, tiles } from './stage.ts';

type Numbers = Record<string, number>;
interface ZoneState {
  sensorDataPoints?: { insideTemperature?: Numbers };
}

/** The next refresh finds one room warmer. How many tiles does the page touch? */
export async function refresh(stage: Stage): Promise<Figure[]> {
  const { page } = await stage.visit();
  let states: { zoneStates: Record<string, ZoneState> } | undefined;
  await page.route('**/zoneStates*', async (route) => {
    // Once an answer is held, later requests get this same object, so an edit of `states` shows in
    // the next refresh.
    states ??= (await (await route.fetch()).json()) as typeof states;
    await route.fulfill({ json: states });
  });
  await page.clock.install();
  await openHome(page);
  await page.clock.runFor(20_000);
  // The fake clock fires the page's timers, but answers still need real time to arrive.
  await page.waitForTimeout(500);
  const room = Object.values(states!.zoneStates).find(({ sensorDataPoints }) => sensorDataPoints?.insideTemperature)!;
  const temperature = room.sensorDataPoints!.insideTemperature!;
  for (const [name, value] of Object.entries(temperature)) if (typeof value === 'number') temperature[name] = value + 1;

  // The observers start after the first refreshes, so the rendering of the start does not count. A
  // set holds a tile once, however often it changes.
  await tiles(page).evaluateAll((elements) => {
    const changed = new Set<Element>();
    Object.assign(window, { changed });
    for (const tile of elements)
      new MutationObserver(() => changed.add(tile)).observe(tile, {
        attributes: true,
        characterData: true,
        childList: true,
        subtree: true,
      });
  });
  await page.clock.runFor(20_000);
  await page.waitForTimeout(500);
  await page.clock.runFor(100);
  const changed = await page.evaluate(() => (window as unknown as { changed: Set<Element> }).changed.size);
  await page.context().close();
  return [{ what: 'Tiles touched when one room has changed', value: changed, unit: '', mark: 1 }];
}
