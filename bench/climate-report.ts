import type { Page } from '@playwright/test';
import { localDate } from '../simulator/homes/local-time.ts';
import { chartMarks } from './chart-marks.ts';
import { ROUNDS, countObservers, growth } from './leaks.ts';
import { type Figure, type Stage, openHomeAndRest, tiles } from './stage.ts';

const DAYS = 10;

const chart = (page: Page) => page.getByRole('slider', { name: 'Climate through the day' });

async function openReport(page: Page): Promise<void> {
  await tiles(page).first().click();
  await page.getByRole('button', { name: 'Climate Report' }).click();
  await chart(page).waitFor();
}

async function speed(stage: Stage): Promise<Figure[]> {
  const { page, devtools } = await stage.visit({ slowdown: 4 });
  await openHomeAndRest(page);
  const figures = await chartMarks(page, devtools, {
    name: 'Climate report',
    data: new RegExp(`dayReport\\?date=${localDate(Date.now(), 'Europe/Berlin')}`),
    drawn: '.temperature-line',
    // The focus moves over yesterday, which is a whole day at any hour.
    load: async () => {
      await openReport(page);
      await page.waitForTimeout(1000);
      await page.keyboard.press('ArrowLeft');
      await page.waitForTimeout(1000);
      await chart(page).click();
      await page.locator('app-climate-report-tooltip').waitFor();
    },
    surface: chart(page),
  });
  await page.context().close();
  return figures;
}

/** Days differ in their number of stripes, so all counts are taken on the same day. */
async function paging(stage: Stage): Promise<Figure> {
  const { page, devtools } = await stage.visit({ watch: countObservers });
  const turn = async (key: string, days: number): Promise<void> => {
    for (let day = 0; day < days; day++) {
      await page.keyboard.press(key);
      await page.waitForTimeout(500);
    }
  };
  await openHomeAndRest(page);
  await openReport(page);
  // Today's curve grows by itself.
  await turn('ArrowLeft', 1);
  const value = await growth(page, devtools, async () => {
    await turn('ArrowLeft', DAYS);
    await turn('ArrowRight', DAYS);
  });
  await page.context().close();
  return { what: `Left by ${ROUNDS * DAYS} days of the climate report`, value, unit: '', mark: 0 };
}

export const climateReport = async (stage: Stage): Promise<Figure[]> => [...(await speed(stage)), await paging(stage)];
