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
