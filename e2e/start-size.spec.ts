import { PhonePage } from './phone.ts';
import { START_LIMITS, kilobytes, scriptsUntilTiles } from './start-scripts.ts';
import { expect, test } from './support.ts';

for (const fixture of ['classic', 'lumo'] as const)
  for (const place of ['browser', 'phone'] as const)
    test(`the ${fixture} home starts with at most ${START_LIMITS[place]} KB in the ${place}`, async ({
      page,
      simulator,
    }) => {
      await simulator.start({ fixture });
      if (place === 'browser') await simulator.signIn();
      const scripts = await scriptsUntilTiles(page, () =>
        place === 'browser' ? page.goto('/en/main/home') : PhonePage.open(page, '/en/web-view/home'),
      );
      const size = kilobytes(scripts);
      console.log(`Start of the ${fixture} home in the ${place}: ${size.toFixed(1)} KB in ${scripts.size} scripts`);
      expect(size, [...scripts].join(' ')).toBeLessThanOrEqual(START_LIMITS[place]);
    });
