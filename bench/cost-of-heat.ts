import { type Figure, type Stage, median, openHomeAndRest, takeLongestTask, watchLongTasks } from './stage.ts';

export async function costOfHeat(stage: Stage): Promise<Figure[]> {
  const { page } = await stage.visit({ fixture: 'lumo', slowdown: 4, watch: watchLongTasks });
  await openHomeAndRest(page);
  await page.getByRole('button', { name: /^Equira/ }).click();
  const price = page.getByRole('button', { name: 'Price', exact: true });
  await price.waitFor();
  // A click that comes while the panel opens is tried again after scrolling, which would hide the date.
  await page.waitForTimeout(2000);
  await price.click();
  await page.waitForTimeout(1000);
  // Searching the page for the button would be a long task itself.
  const { x, y, width, height } = (await page.getByRole('button', { name: 'Previous day' }).boundingBox())!;

  const tasks: number[] = [];
  for (let day = 0; day < 5; day++) {
    await takeLongestTask(page);
    const answer = page.waitForResponse(/history\?date=/);
    await page.mouse.click(x + width / 2, y + height / 2);
    await answer;
    // The bars move, and then the axes.
    await page.waitForTimeout(1500);
    tasks.push(await takeLongestTask(page));
  }
  await page.context().close();
  return [{ what: 'Cost of heat: longest task of a change of day', value: median(tasks), unit: 'ms', mark: 50 }];
}
