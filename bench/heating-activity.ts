import { type Figure, type Stage, takeLongestTask, watchLongTasks } from './stage.ts';

const DAYS = 365;

/** Scrolls the days of the heating activity a year back, which loads older ones on the way. */
export async function heatingActivity(stage: Stage): Promise<Figure[]> {
  const { page } = await stage.visit({ watch: watchLongTasks });
  await page.goto('/en/main/home/system-insights/heating-activity');
  await page.locator('app-heating-activity-per-room').waitFor();
  await page.waitForTimeout(5000);
  const plot = page.getByRole('slider', { name: 'Heating Time' });
  await plot.hover();
  await takeLongestTask(page);
  const daysBack = () =>
    plot.evaluate(
      ({ scrollWidth, scrollLeft, childElementCount }) => childElementCount * (1 - scrollLeft / scrollWidth),
    );
  for (let turn = 0; (await daysBack()) < DAYS; turn++) {
    if (turn > 1000) throw new Error('The heating activity does not scroll a year back.');
    await page.mouse.wheel(-40, 0);
  }
  await page.waitForTimeout(1000);
  const value = await takeLongestTask(page);
  await page.context().close();
  return [{ what: 'Longest task in a year of heating activity', value, unit: 'ms', mark: 50 }];
}
