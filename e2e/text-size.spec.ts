import { expect, test } from './support.ts';

test('larger text runs into no picture on the home screen and breaks no word', async ({ page, simulator, home }) => {
  await home('lumo');
  const rooms = { 1: { name: 'Schlafzimmer' }, 2: { name: 'Kinderzimmer' }, 3: { name: 'Arbeitszimmer' } };
  await simulator.patch({ homes: { 8: { rooms } } });
  await page.reload();
  await expect(page.getByRole('button', { name: 'Geofencing' })).toBeVisible();
  for (const [width, text] of [
    [320, 100],
    [320, 130],
    [360, 130],
    [360, 150],
    [430, 175],
    [1280, 130],
  ]) {
    await page.evaluate((size) => (document.documentElement.style.fontSize = `${size}%`), text);
    await page.setViewportSize({ width, height: 844 });
    const faults = await page.locator('.tiles .name').evaluateAll((names) =>
      names.filter((name) => {
        const picture = name.closest('.tile')!.querySelector('.picture')?.getBoundingClientRect();
        const range = document.createRange();
        range.selectNodeContents(name);
        const { top, left } = range.getBoundingClientRect();
        (name as HTMLElement).style.overflowWrap = 'normal';
        const isBroken = name.scrollWidth > name.clientWidth;
        (name as HTMLElement).style.overflowWrap = '';
        return isBroken || (!!picture && top < picture.bottom - 12 && left < picture.right);
      }),
    );
    expect(faults, `${width} px, ${text} %`).toHaveLength(0);
  }
});

test('the dates of a tariff give way to its price, which stays on one line', async ({ page, simulator, home }) => {
  await home();
  const tariff = { id: 'one', tariffInCents: 10.835, unit: 'kWh', startDate: '2024-02-28', endDate: '2025-02-13' };
  await simulator.patch({ homes: { 7: { energy: { tariffs: [tariff] } } } });
  await page.goto('/en/main/settings/skills/valtry/energy-tariffs');
  const price = page.getByText('0.10835€/kWh');
  await expect(price).toBeVisible();
  for (const [width, text] of [
    [320, 100],
    [320, 200],
    [360, 130],
  ]) {
    await page.evaluate((size) => (document.documentElement.style.fontSize = `${size}%`), text);
    await page.setViewportSize({ width, height: 844 });
    const lines = await price.evaluate((element) => {
      const range = document.createRange();
      range.selectNodeContents(element);
      return range.getClientRects().length;
    });
    expect(lines, `${width} px, ${text} %`).toBe(1);
  }
});

test('a room that is off keeps its word clear of the line below and of the edge, in Spanish and Italian', async ({
  page,
  simulator,
}) => {
  await simulator.start();
  await simulator.signIn();
  for (const language of ['es', 'it']) {
    await page.goto(`/${language}/main/home`);
    await page.getByRole('button', { name: 'Living room' }).click();
    const slider = page.getByRole('slider');
    await slider.dispatchEvent('mousedown');
    await slider.fill('0');
    await slider.dispatchEvent('mouseup');
    const lineBelow = page.getByText(/^(Protección antihielo|Protezione antigelo)$/);
    await expect(lineBelow).toBeVisible();
    for (const [width, text] of [
      [320, 100],
      [320, 200],
      [360, 130],
      [390, 100],
      [1280, 200],
    ]) {
      await page.evaluate((size) => (document.documentElement.style.fontSize = `${size}%`), text);
      await page.setViewportSize({ width, height: 844 });
      const { gap, right } = await lineBelow.evaluate((line) => {
        const word = line.previousElementSibling!;
        const context = document.createElement('canvas').getContext('2d')!;
        const inkOf = (element: Element) => {
          const range = document.createRange();
          range.selectNodeContents(element);
          context.font = getComputedStyle(element).font;
          const ink = context.measureText(element.textContent.trim());
          const baseline = range.getBoundingClientRect().top + ink.fontBoundingBoxAscent;
          return { top: baseline - ink.actualBoundingBoxAscent, bottom: baseline + ink.actualBoundingBoxDescent };
        };
        return {
          gap: inkOf(line).top - inkOf(word).bottom,
          right: word.querySelector('svg')!.getBoundingClientRect().right,
        };
      });
      expect(gap, `${language}, ${width} px, ${text} %`).toBeGreaterThan(2);
      expect(right, `${language}, ${width} px, ${text} %`).toBeLessThan(width);
    }
  }
});

test('a short value stays whole beside a long name', async ({ page, home }) => {
  await home('lumo');
  await page.setViewportSize({ width: 360, height: 844 });
  await page.goto('/en/main/settings/home/heat-pump');
  await page.evaluate(() => (document.documentElement.style.fontSize = '130%'));
  const lines = await page.getByText('Standard', { exact: true }).evaluate((value) => {
    const range = document.createRange();
    range.selectNodeContents(value);
    return range.getClientRects().length;
  });
  expect(lines).toBe(1);
});
