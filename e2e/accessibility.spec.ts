import { expect, expectAccessible, test } from './support.ts';

/** Screens of a signed-in resident, each with something that stands there when it is ready. */
const screens = [
  ['classic', 'main/home', 'Living room'],
  ['lumo', 'main/home', 'Hot water'],
  ['classic', 'main/home/zoneV2/1', 'Inside now'],
  ['classic', 'main/home/room-order', 'Bedroom'],
  ['lumo', 'main/home/dhw/details/relay', 'Next change'],
  ['classic', 'main/settings', 'Settings'],
  ['classic', 'main/more', 'Sign out'],
  ['new-user', 'home-setup/start', 'What do you want to set up?'],
  ['classic', 'main/nowhere', 'Oops'],
] as const;

for (const colorScheme of ['light', 'dark'] as const)
  test.describe(`in ${colorScheme} colours`, () => {
    test.use({ colorScheme });
    for (const [fixture, address, text] of screens)
      test(`everybody can use ${address} (${fixture})`, async ({ page, simulator }) => {
        await simulator.start({ fixture });
        await simulator.signIn();
        await page.goto(`/en/${address}`);
        await expect(page.getByText(text).first()).toBeVisible();
        await expectAccessible(page);
      });
  });
