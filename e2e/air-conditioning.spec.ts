import type { Page } from '@playwright/test';
import { type Simulator, expect, test } from './support';

const OVERLAY = 'PUT /zones/3/overlay';
const COOLING = { power: 'ON', mode: 'COOL', temperature: 23, fanLevel: 'LEVEL1', verticalSwing: 'OFF', light: 'ON' };

/** The office cools by hand; its panel is open. */
async function openOffice(page: Page, simulator: Simulator): Promise<void> {
  await simulator.start({ fixture: 'classic' });
  const office = { manualControl: { setting: COOLING, type: 'MANUAL', until: null } };
  await simulator.patch({ homes: { 7: { rooms: { 3: office } } } });
  await simulator.signIn();
  await page.goto('/en/main/home');
  await page.getByRole('button', { name: 'Office' }).click();
  await expect(page.getByRole('slider', { name: 'Temperature' })).toHaveAttribute('aria-valuetext', '23°');
}

const choose = async (page: Page, setting: string, option: string): Promise<void> => {
  await page.getByRole('button', { name: setting }).click();
  const sheet = page.getByRole('dialog', { name: setting });
  await sheet.getByRole('radio', { name: option, exact: true }).press(' ');
  await sheet.getByRole('button').first().click();
  await expect(sheet).toBeHidden();
};

const sent = async (simulator: Simulator) =>
  (await simulator.requests(OVERLAY)).map(({ body }) => (body as { setting: object }).setting);

test('changes made in a row go out in one request', async ({ page, simulator }) => {
  await openOffice(page, simulator);
  await choose(page, 'Mode', 'HEAT');
  await page.getByRole('slider', { name: 'Temperature' }).press('ArrowUp');
  await choose(page, 'Fan Level', 'Level 3');
  await page.getByRole('button', { name: 'Vertical Swing' }).click(); // on or off only: no sheet

  await expect.poll(() => sent(simulator), { timeout: 8000 }).toHaveLength(1);
  await page.waitForTimeout(2500);
  expect(await sent(simulator)).toEqual([
    expect.objectContaining({
      power: 'ON',
      mode: 'HEAT',
      temperature: expect.objectContaining({ celsius: 22 }) as unknown,
      fanLevel: 'LEVEL3',
      verticalSwing: 'ON',
    }),
  ]);
});

test('a change is sent although the panel closes at once', async ({ page, simulator }) => {
  await openOffice(page, simulator);
  await choose(page, 'Fan Level', 'AUTO');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('slider')).toBeHidden();
  await expect.poll(() => sent(simulator), { timeout: 5000 }).toMatchObject([{ mode: 'COOL', fanLevel: 'AUTO' }]);
});

test('looking at the modes keeps a change that waits, and alone sends nothing', async ({ page, simulator }) => {
  await openOffice(page, simulator);
  await choose(page, 'Mode', 'COOL');
  await page.waitForTimeout(2500);
  expect(await sent(simulator)).toEqual([]);

  await choose(page, 'Fan Level', 'Level 2');
  await choose(page, 'Mode', 'COOL');
  await expect.poll(() => sent(simulator), { timeout: 5000 }).toMatchObject([{ mode: 'COOL', fanLevel: 'LEVEL2' }]);
});

test('resuming the schedule drops a change that waits', async ({ page, simulator }) => {
  await openOffice(page, simulator);
  await choose(page, 'Fan Level', 'Level 2');
  await page.getByRole('button', { name: 'Resume Schedule' }).click();
  await expect(page.getByRole('button', { name: 'Resume Schedule' })).toBeHidden();
  expect(await simulator.requests('DELETE /zones/3/overlay')).toHaveLength(1);
  await page.waitForTimeout(2500);
  expect(await sent(simulator)).toEqual([]);
});
