import { PhonePage } from './phone.ts';
import { expect, test } from './support.ts';

const HOUR = 3_600_000;

for (const host of ['browser', 'phone app'] as const)
  for (const pages of [1, 2])
    test(`nobody is signed out of ${pages} page(s) in a ${host} when refreshes are carried out at once and answered late`, async ({
      context,
      simulator,
      expectError,
    }) => {
      if (host === 'phone app') expectError(/renewAccessToken/);
      await simulator.start();
      await simulator.signIn();
      const late: (() => void)[] = [];
      let isSlow = true;
      await context.route('**/oauth2/token*', async (route) => {
        const response = await route.fetch();
        if (isSlow) await new Promise<void>((resolve) => late.push(resolve));
        await route.fulfill({ response });
      });
      const opened = await Promise.all(Array.from({ length: pages }, () => context.newPage()));
      for (const page of opened) {
        if (host === 'browser') await page.goto('/en/main/home');
        else await PhonePage.open(page, '/en/web-view/home', { answers: { renewAccessToken: { success: false } } });
        await expect(page.getByText('Living room')).toBeVisible();
      }
      for (const seconds of [45, 75, 5]) {
        isSlow = true;
        await simulator.advance(HOUR);
        // A page that has just loaded takes a while until it asks for news.
        await expect(async () => {
          await context.clock.fastForward(5000);
          expect(late).toHaveLength(1);
        }).toPass();
        // The phone app has the page reload, which waits for the new token.
        if (host === 'phone app') await opened[0].evaluate(() => window.phone.push('triggerRefresh'));
        await context.clock.fastForward(seconds * 1000);
        // A page that hears only now that its token was refused asks for one more.
        isSlow = false;
        late.pop()!();
        await context.clock.fastForward(60_000);
        for (const page of opened) await expect(page.getByText('Living room')).toBeVisible();
      }
      const refreshes = await simulator.requests('POST /oauth2/token');
      expect(refreshes.filter(({ status }) => status !== 200)).toEqual([]);
    });
