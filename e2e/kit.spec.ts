import type { Locator, Page } from '@playwright/test';
import { expect, expectAccessible, test } from './support.ts';

type Section = 'pictures' | 'frames' | 'lists' | 'pages' | 'notices' | 'pickers' | 'media';

async function openGallery(page: Page, section?: Section): Promise<void> {
  // The developer mode.
  await page.addInitScript(() => localStorage.setItem('GOD_MODE', '1'));
  await page.goto(section ? `/en/gallery#${section}` : '/en/gallery');
  await expect(page.getByRole('heading', { name: 'Gallery' })).toBeVisible({ timeout: 20_000 });
}

for (const section of ['pictures', 'frames', 'lists', 'pages', 'notices', 'pickers', 'media'] as const)
  test(`has no accessibility faults in ${section}`, async ({ page }) => {
    await openGallery(page, section);
    for (const theme of ['Light', 'Dark']) {
      await page.getByRole('group', { name: 'Theme' }).getByRole('button', { name: theme }).click();
      await test.step(theme, () => expectAccessible(page));
    }
  });

test('fits a phone with text at twice the size', async ({ page }) => {
  await openGallery(page);
  await page.getByRole('button', { name: '200 %' }).click();
  const tooWide = await page.evaluate(() => {
    const isClipped = (element: Element | null): boolean =>
      !!element && (getComputedStyle(element).overflowX !== 'visible' || isClipped(element.parentElement));
    return Array.from(document.querySelectorAll('main *'))
      .filter((element) => element.getBoundingClientRect().right > innerWidth + 1 && !isClipped(element.parentElement))
      .map((element) => `${element.localName}.${element.getAttribute('class')}`);
  });
  expect(tooWide).toEqual([]);
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
});

test('everything that can be clicked can be reached by keyboard', async ({ page }) => {
  await openGallery(page);
  const unreachable = await page.evaluate(() => {
    // Of the tabs in a list only one is a stop; the arrow keys reach the others.
    const controls = 'a[href], button, input, select, textarea, [role="tab"], [tabindex]:not([tabindex="-1"])';
    return Array.from(document.querySelectorAll('main *'))
      .filter((element) => getComputedStyle(element).cursor === 'pointer' && element.checkVisibility())
      .filter((element) => !element.closest(`${controls}, label`) && !element.querySelector(controls))
      .filter((element) => getComputedStyle(element.parentElement!).cursor !== 'pointer')
      .map((element) => element.outerHTML.slice(0, 200));
  });
  expect(unreachable).toEqual([]);
});

const openings: {
  what: string;
  section: Section;
  trigger: (page: Page) => Locator;
  content: (page: Page) => Locator;
}[] = [
  {
    what: 'a dialog',
    section: 'frames',
    trigger: (page) => page.getByRole('button', { name: 'App required', exact: true }),
    content: (page) => page.getByRole('dialog'),
  },
  {
    what: 'a bottom sheet',
    section: 'frames',
    trigger: (page) => page.getByRole('button', { name: 'Bottom sheet' }),
    content: (page) => page.getByText('1H 24M'),
  },
  {
    what: 'a drop-down list',
    section: 'pickers',
    trigger: (page) => page.getByRole('button', { name: 'More actions' }),
    content: (page) => page.getByRole('option', { name: 'Rename room' }),
  },
];

for (const { what, section, trigger, content } of openings)
  test(`Escape closes ${what} and the focus returns`, async ({ page }) => {
    await openGallery(page, section);
    await trigger(page).focus();
    await page.keyboard.press('Enter');
    await expect(content(page)).toBeVisible();
    await expectAccessible(page);
    await page.keyboard.press('Escape');
    await expect(content(page)).toBeHidden();
    await expect(trigger(page)).toBeFocused();
  });

test('Escape closes only the topmost of two', async ({ page }) => {
  await openGallery(page, 'frames');
  await page.getByRole('button', { name: 'Bottom sheet' }).click();
  await page.getByRole('button', { name: 'Dialog over the sheet' }).click();
  const dialog = page.getByText('Continue in the kivo');
  await expect(dialog).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
  await expect(page.getByText('1H 24M')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('1H 24M')).toBeHidden();
});

test('rows are reordered by mouse and by keyboard', async ({ page }) => {
  await openGallery(page, 'lists');
  const order = page.getByRole('region', { name: 'Order' });
  const handles = order.locator('app-list-item-drag-handle');
  await handles.first().press('ArrowDown');
  await expect(order.locator('app-list-item')).toHaveText(['Bath', 'Living room', 'Bedroom']);
  await handles.first().scrollIntoViewIfNeeded();
  await handles.first().hover();
  await page.mouse.down();
  const last = (await handles.last().boundingBox())!;
  await page.mouse.move(last.x + 20, last.y + 20, { steps: 5 });
  await page.mouse.move(last.x + 20, last.y + 40, { steps: 5 });
  await page.mouse.up();
  await expect(order.locator('app-list-item')).toHaveText(['Living room', 'Bedroom', 'Bath']);
});

test('choice lists work by keyboard and show only what their owner took over', async ({ page }) => {
  await openGallery(page, 'pages');
  await page.getByRole('radio', { name: 'Until the next change' }).press('ArrowDown');
  await expect(page.getByRole('radio', { name: 'Timer' })).toBeChecked();
  await expect(page.getByText('after a quarter of an hour')).toBeVisible();

  await page.getByRole('checkbox', { name: 'Living room' }).click();
  await expect(page.getByRole('checkbox', { name: 'Living room' })).toBeChecked();
  await page.getByRole('checkbox', { name: 'Bath' }).dblclick();
  await expect(page.getByRole('checkbox', { name: 'Bath' })).toBeChecked();
});

test('a question outlasts the double tap that opened it, and takes no answer while busy', async ({ page }) => {
  await openGallery(page, 'pages');
  const opener = page.getByRole('button', { name: 'Destructive, then busy' });
  const dialog = page.getByRole('dialog', { name: 'Remove this device?' });
  await opener.dblclick({ delay: 60 });
  await expect(dialog.getByRole('button', { name: 'Cancel' })).toBeFocused();
  await dialog.getByRole('button', { name: 'Remove' }).press('Enter');
  await expect(dialog).toHaveAttribute('aria-busy', 'true');
  await page.keyboard.press('Escape');
  await expect(dialog.getByRole('button', { name: 'Remove' })).toBeFocused();
  await expect(opener).toBeFocused();
});
