import type { Page } from '@playwright/test';

const PHONE = 'os=ANDROID&version=8.61.0';

/** Only the phone app installs an air-conditioning control, so the first opening turns the page into its web view. */
export async function openAcInstallation(page: Page): Promise<void> {
  if (!page.url().includes('/web-view/')) {
    await page.addInitScript({ content: await (await page.request.get(`/phone/host.js?${PHONE}`)).text() });
    await page.goto(`/en/web-view/home?${PHONE}`);
    await page.getByRole('button', { name: 'View devices' }).click();
  }
  await page.getByText('UJ7217500001').click();
  await page.getByRole('button', { name: 'Continue installation' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
}
