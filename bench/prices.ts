/*
 * Measures how the hourly price chart loads on a CPU slowed 4 times. The price request is made to
 * fail before the home opens, so the panel offers its retry button, and that click is the load
 * handed to `chartMarks`.
 */
import { chartMarks } from './chart-marks.ts';
import { type Figure, type Stage, openHomeAndRest } from './stage.ts';

export async function prices(stage: Stage): Promise<Figure[]> {
  const { page, devtools } = await stage.visit({ fixture: 'lumo', slowdown: 4 });
  // Without prices at the start, the open panel can be made to ask for them.
  await page.request.post('/simulator/answers', { data: { path: 'api/prices$', status: 500 } });
  await openHomeAndRest(page);
  await page.getByRole('button', { name: 'Price per kWh' }).click();
  const figures = await chartMarks(page, devtools, {
    name: 'Hourly prices',
    data: /api\/prices\b/,
    drawn: '[data-series=Price] rect',
    load: () => page.getByRole('button', { name: 'Try again' }).click(),
    surface: page.getByRole('slider', { name: 'Hourly prices' }),
  });
  await page.context().close();
  return figures;
}
