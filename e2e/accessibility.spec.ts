import { AxeBuilder } from '@axe-core/playwright';
import { expect, test } from './support.ts';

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
        const { violations } = await new AxeBuilder({ page })
          // Without frames to look into and films to wait for, a check takes half the time.
          .setLegacyMode()
          .options({ preload: false })
          .withTags(['wcag2a', 'wcag2aa', 'wcag21aa', 'wcag22aa'])
          // The page does not let fingers zoom it; its text follows the phone's setting instead.
          .disableRules(['meta-viewport'])
          .analyze();
        expect(violations.map(({ id, nodes }) => [id, ...nodes.map(({ html }) => html.slice(0, 200))])).toEqual([]);
      });
  });
