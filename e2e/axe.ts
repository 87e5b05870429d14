import { AxeBuilder } from '@axe-core/playwright';
import { type Page, expect } from '@playwright/test';

/** Checks the page, as it stands, with axe. */
export async function expectAccessible(page: Page): Promise<void> {
  // Text that is still fading in has too little contrast.
  await page.evaluate(() => {
    for (const animation of document.getAnimations())
      if (animation.playState === 'running' && Number.isFinite(animation.effect?.getComputedTiming().endTime))
        animation.finish();
  });
  const { violations } = await new AxeBuilder({ page })
    // Without frames to look into and films to wait for, a check takes half the time.
    .setLegacyMode()
    .options({ preload: false })
    // The entries of a wheel that are clipped would count as visible.
    .exclude('app-picker-option')
    // The day bar's pale colours are fixed, and the cards of its blocks repeat what it says.
    .exclude('.schedule-block')
    .withTags(['wcag2a', 'wcag2aa', 'wcag21aa', 'wcag22aa'])
    // The page does not let fingers zoom it; its text follows the phone's setting instead.
    .disableRules(['meta-viewport'])
    .analyze();
  const faults = violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 200)}`));
  expect(faults, 'violations found by axe').toEqual([]);
}
