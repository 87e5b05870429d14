/*
 * Measures how the consumption graph loads on a CPU slowed 4 times. The panel is opened once
 * beforehand and closed again, so that the onboarding is out of the way when `chartMarks` gets the
 * second opening to measure.
 */
import type { Page } from '@playwright/test';
import { chartMarks } from './chart-marks.ts';
import { type Figure, type Stage, openHomeAndRest } from './stage.ts';

const LEGEND = 'app-valtry-graph-legend';
const tile = (page: Page) => page.getByRole('button', { name: 'Valtry Costs and savings' });

/** The first opening begins with the onboarding. */
export async function openValtry(page: Page): Promise<void> {
  await tile(page).click();
  await page.locator(LEGEND).waitFor();
  const onboarding = page.locator('app-primary-onboarding');
  // `count` does not wait, so the legend must be there before this question is asked.
  if (!(await onboarding.count())) return;
  await onboarding.getByRole('button', { name: 'Close' }).click();
  await onboarding.waitFor({ state: 'detached' });
}

export async function valtry(stage: Stage): Promise<Figure[]> {
  const { page, devtools } = await stage.visit({ slowdown: 4 });
  await openHomeAndRest(page);
  await openValtry(page);
  await page.keyboard.press('Escape');
  // The legend is also the sign that the graph is drawn, so the old one must be gone before the
  // measured opening.
  await page.locator(LEGEND).waitFor({ state: 'detached' });
  const figures = await chartMarks(page, devtools, {
    name: 'Consumption graph',
    data: /consumptionOverview/,
    drawn: LEGEND,
    load: () => tile(page).click(),
    surface: page.locator('app-valtry-graph app-chart-host'),
  });
  await page.context().close();
  return figures;
}
