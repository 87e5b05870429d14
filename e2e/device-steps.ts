import { type Page, expect } from '@playwright/test';

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
export const shows = (page: Page, name: string | RegExp) =>
  expect(page.getByRole('heading', { name }).last()).toBeVisible();

/** Presses the button of each step of adding a device, once that step shows. */
export async function walk(page: Page, ...steps: [heading: string | RegExp, press?: string][]): Promise<void> {
  for (const [heading, press = 'Continue'] of steps) {
    await shows(page, heading);
    await button(page, press).click();
  }
}
