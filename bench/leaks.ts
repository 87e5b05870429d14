import type { CDPSession, Page } from '@playwright/test';
import { openAcInstallation } from './ac-installation.ts';
import { type Figure, type Stage, tiles } from './stage.ts';
import { openValtry } from './valtry.ts';

interface Left {
  elements: number;
  listeners: number;
  observers: number;
}

/** Counts the observers that watch something. */
export function countObservers(): void {
  const watching = new Set<object>();
  Object.assign(window, { watching });
  for (const { prototype } of [ResizeObserver, IntersectionObserver, MutationObserver]) {
    const { observe, disconnect } = prototype as { observe: (...values: unknown[]) => void; disconnect: () => void };
    Object.assign(prototype, {
      observe(this: object, ...values: unknown[]) {
        watching.add(this);
        observe.apply(this, values);
      },
      disconnect(this: object) {
        watching.delete(this);
        disconnect.apply(this);
      },
    });
  }
}

async function count(page: Page, devtools: CDPSession): Promise<Left> {
  await page.waitForTimeout(300);
  await devtools.send('HeapProfiler.collectGarbage');
  const { metrics } = await devtools.send('Performance.getMetrics');
  const metric = (name: string): number => metrics.find((entry) => entry.name === name)!.value;
  const observers = await page.evaluate(() => (window as unknown as { watching: Set<object> }).watching.size);
  return { elements: metric('Nodes'), listeners: metric('JSEventListeners'), observers };
}

/** How often a round is repeated after the first. */
export const ROUNDS = 3;

/** What the rounds leave behind. A leak grows with each of them; what some leave and others do not is none. */
export async function growth(page: Page, devtools: CDPSession, goRound: () => Promise<void>): Promise<number> {
  await devtools.send('Performance.enable');
  const counts: Left[] = [];
  for (let round = 0; round <= ROUNDS; round++) {
    await goRound();
    counts.push(await count(page, devtools));
  }
  const grown = (['elements', 'listeners', 'observers'] as const)
    .map((kind) => counts.map((left) => left[kind]))
    .filter((values) => values.every((value, round) => !round || value > values[round - 1]))
    .map((values) => values[ROUNDS] - values[0]);
  return Math.max(0, ...grown);
}

const openByAddress = (page: Page, path: string): Promise<void> =>
  page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, `/en/main/home/${path}`);

const closeByKey = async (page: Page, opened: string): Promise<void> => {
  await page.locator(opened).first().waitFor();
  await page.keyboard.press('Escape');
  await page.locator(opened).first().waitFor({ state: 'detached' });
};

const PANE = '.cdk-overlay-pane';
const VELINO = 'Velino overview';
const HOT_WATER = 'hot-water schedule and block editor';
const ONBOARDING = 'schedule onboarding';
const HEAT_PUMP_WEEK = 'heat-pump schedule and block editor';
const TARIFF_EDITOR = 'tariff editor and block editor';
const TENDRA_HEAT_PUMP = 'Tendra with a heat pump';
const INCIDENT = 'incident and self-fix';
const READINGS = 'Energy readings';
/** The openings that the classic home does not have. */
const FIXTURES: Record<string, string> = {
  'electricity prices': 'lumo',
  [VELINO]: 'lumo',
  'subscription, velino': 'lumo',
  'subscription, sorvo/paywall': 'unsubscribed-classic',
  [HOT_WATER]: 'lumo',
  'heat pump, heating': 'lumo',
  'heat pump, hot water': 'lumo',
  'heat pump, cooling': 'heat-pump-cooling',
  [HEAT_PUMP_WEEK]: 'lumo',
  [TARIFF_EDITOR]: 'equira-new',
  'Equira overview and settings': 'lumo',
  [ONBOARDING]: 'fahrenheit',
  'Valtry wizard': 'presence',
  'AC installation': 'ac-setup',
  [TENDRA_HEAT_PUMP]: 'lumo',
  'Wi-Fi wizard': 'wifi-setup',
  'searching the catalogue': 'uninstalled-classic',
  'installation steps': 'installing-classic',
  [READINGS]: 'metered',
  [INCIDENT]: 'failed-boiler',
};

/** Each opens something and closes it again. */
const WAYS: Record<string, (page: Page) => Promise<void>> = {
  'electricity prices': async (page) => {
    await page.getByRole('button', { name: 'Price per kWh' }).click();
    await page.getByRole('slider', { name: 'Hourly prices' }).hover();
    await closeByKey(page, PANE);
  },
  'room panel': async (page) => {
    await tiles(page).first().click();
    await closeByKey(page, PANE);
  },
  'schedule and block editor': async (page) => {
    await tiles(page).first().click();
    await page.getByRole('button', { name: 'Smart Schedule', exact: true }).click();
    await page.getByRole('button', { name: 'Saturday' }).click();
    await page.getByRole('button', { name: 'Add time block' }).click();
    await closeByKey(page, 'app-block-editor');
  },
  [HOT_WATER]: async (page) => {
    await page.getByRole('button', { name: /^Hot water/ }).click();
    await page.getByRole('button', { name: 'Smart Schedule', exact: true }).click();
    await page.getByRole('button', { name: 'Saturday' }).click();
    await page.getByRole('button', { name: 'Add time block' }).click();
    await closeByKey(page, 'app-block-editor');
  },
  ...Object.fromEntries(
    Object.entries({ heating: /^Heat pump/, 'hot water': /^Water tank/, cooling: /^Heat pump/ }).map(([kind, name]) => [
      `heat pump, ${kind}`,
      async (page: Page) => {
        await page.getByRole('button', { name }).click();
        await closeByKey(page, 'app-set-point');
      },
    ]),
  ),
  [HEAT_PUMP_WEEK]: async (page) => {
    await page.getByRole('button', { name: /^Heat pump/ }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Smart Schedule' }).click();
    await page.getByRole('group', { name: 'Monday - Sunday' }).click();
    await page.getByRole('button', { name: 'Add time block' }).click();
    await closeByKey(page, 'app-block-editor');
  },
  [TARIFF_EDITOR]: async (page) => {
    // Only the phone app has a banner that leads there.
    await page.evaluate(() => {
      history.pushState(null, '', '/en/main/home/tariff');
      dispatchEvent(new PopStateEvent('popstate'));
    });
    await page.getByRole('button', { name: 'Time of Use' }).click();
    await page.getByRole('button', { name: 'Saturday' }).click();
    await page.getByRole('group', { name: 'Saturday' }).getByRole('button', { name: 'Add time block' }).click();
    // Yes, throw the new tariff away.
    page.once('dialog', (dialog) => void dialog.accept());
    await closeByKey(page, 'app-block-editor');
  },
  [ONBOARDING]: async (page) => {
    await page.getByRole('button', { name: /^Guest room/ }).click();
    await page.getByRole('button', { name: 'Smart Schedule', exact: true }).click();
    for (const name of ['Bathroom', 'Every day is the same', 'All day'])
      await page.getByRole('button', { name }).click();
    await closeByKey(page, 'app-temperature');
  },
  'climate report': async (page) => {
    await tiles(page).first().click();
    await page.getByRole('button', { name: 'Climate Report' }).click();
    await closeByKey(page, '#chart-area');
  },
  'Equira overview and settings': async (page) => {
    await page.getByRole('button', { name: /^Equira/ }).click();
    await page.getByRole('button', { name: 'Price', exact: true }).click();
    await page.locator(PANE).getByRole('button', { name: 'Settings' }).click();
    await closeByKey(page, 'app-equira-hp-settings');
  },
  [INCIDENT]: async (page) => {
    await openByAddress(page, 'incident-detection');
    await closeByKey(page, PANE);
    await page.locator('app-incident-notification button').waitFor();
    await openByAddress(page, 'self-fix/CONTACT_INSTALLER');
    await closeByKey(page, PANE);
  },
  geofencing: async (page) => {
    await page.getByRole('button', { name: 'Geofencing' }).click();
    await closeByKey(page, 'app-user-radar');
  },
  'air comfort': async (page) => {
    await page.getByRole('button', { name: 'Air Comfort' }).click();
    await closeByKey(page, 'app-room-comfort');
  },
  ...Object.fromEntries(
    ['sorvo', 'velino', 'sorvo/paywall', 'zv-reverse-trial/activation'].map((path) => [
      `subscription, ${path}`,
      async (page: Page) => {
        // A subscribed home has no tile that leads there.
        await openByAddress(page, path);
        await closeByKey(page, PANE);
      },
    ]),
  ),
  ...Object.fromEntries(
    Object.entries({
      details: 'app-heating-hours-card',
      'cost-simulator': 'app-temperature-selector',
      esr: 'app-report-list small',
    }).map(([path, loaded]) => [
      `Valtry, ${path}`,
      async (page: Page) => {
        await openByAddress(page, `valtry/${path}`);
        await closeByKey(page, loaded);
      },
    ]),
  ),
  [VELINO]: async (page) => {
    await page.getByRole('button', { name: VELINO }).click();
    await closeByKey(page, 'app-velino-tile');
  },
  [READINGS]: async (page) => {
    await page.getByRole('button', { name: READINGS }).click();
    await closeByKey(page, '[data-series=PriceLine]');
  },
  'heating activity': async (page) => {
    await openByAddress(page, 'system-insights/heating-activity');
    await closeByKey(page, 'app-heating-activity-per-room');
  },
  ...Object.fromEntries(
    ['Meter Readings', 'Energy Tariff'].map((name) => [
      `Valtry settings, ${name}`,
      async (page: Page) => {
        await openByAddress(page, 'valtry/settings');
        await page.getByRole('button', { name }).click();
        await page.getByRole('button', { name: /^Add / }).click();
        for (const opened of ['app-number-field', 'app-entry-list', 'app-valtry-skill']) await closeByKey(page, opened);
      },
    ]),
  ),
  'AC installation': async (page) => {
    await openAcInstallation(page);
    await closeByKey(page, 'app-frim-wifi-setup-connect-to-device');
  },
  'Tendra and adding a boiler': async (page) => {
    await openByAddress(page, 'tendra');
    await page.getByRole('button', { name: 'Edit', exact: true }).click();
    for (const opened of ['app-select-manufacturer', 'app-heating-system']) await closeByKey(page, opened);
  },
  [TENDRA_HEAT_PUMP]: async (page) => {
    await openByAddress(page, 'tendra');
    await closeByKey(page, 'app-heat-pump-efficiency-card dl');
  },
  'Valtry wizard': async (page) => {
    await openByAddress(page, 'valtry/settings');
    await page.getByRole('button', { name: 'Set up Valtry' }).click();
    for (const opened of ['app-vly-wizard', 'app-valtry-skill']) await closeByKey(page, opened);
  },
  Valtry: async (page) => {
    await openValtry(page);
    await page.getByRole('button', { name: 'Previous month' }).click();
    await closeByKey(page, 'app-valtry-graph-legend');
  },
  'adding a device': async (page) => {
    await openByAddress(page, '../settings/home/rooms-and-devices/add-device/manual-registration');
    await closeByKey(page, 'app-code-form');
    await openByAddress(page, '');
    await tiles(page).first().waitFor();
  },
  'Wi-Fi wizard': async (page) => {
    const wizard = 'settings/home/rooms-and-devices/add-device/vlm-installation?serialNumber=ZP7417000002';
    await openByAddress(page, `../${wizard}`);
    await page.getByRole('button', { name: 'Continue' }).click();
    await closeByKey(page, 'app-setup-method');
  },
  'searching the catalogue': async (page) => {
    const flow = '../settings/home/rooms-and-devices/device/XU7250018003/installation';
    await openByAddress(page, flow);
    await page.locator('app-installation-information [kivoButton]').first().click();
    await page.getByRole('searchbox').fill('Linea');
    await closeByKey(page, 'app-system-search img');
    await openByAddress(page, '');
    await tiles(page).first().waitFor();
  },
  'installation steps': async (page) => {
    const flow = '../settings/home/rooms-and-devices/device/XU7250018504/installation';
    await openByAddress(page, `${flow}/instruction/XU7250018504-0`);
    await page.getByText('I confirm that the power').click();
    await page.getByRole('button', { name: 'Continue' }).click();
    await closeByKey(page, 'app-paginator');
    await openByAddress(page, '');
    await tiles(page).first().waitFor();
  },
  'pairing a device': async (page) => {
    const step = 'add-device/activate-smart-thermostat?serialNumber=XU7216000002&deviceType=XU72';
    await openByAddress(page, `../settings/home/rooms-and-devices/${step}`);
    await closeByKey(page, 'app-step-video');
    await openByAddress(page, '');
    await tiles(page).first().waitFor();
  },
  'order of rooms': async (page) => {
    await page.getByRole('button', { name: 'Reorder Rooms' }).click();
    await closeByKey(page, PANE);
  },
};

const TIMES = 10;
const AT_ONCE = 10;

async function leftBy(stage: Stage, name: string): Promise<number> {
  const { page, devtools } = await stage.visit({ fixture: FIXTURES[name] ?? 'classic', watch: countObservers });
  try {
    // Some of these homes have no rooms, and so no tiles to wait for.
    await page.goto('/en/main/home');
    await page.getByRole('heading', { level: 1 }).waitFor();
    await page.waitForTimeout(5000);
    return await growth(page, devtools, async () => {
      for (let i = 0; i < TIMES; i++) await WAYS[name](page);
    });
  } catch (error) {
    console.error(`${name}: ${String(error)}`);
    return NaN;
  } finally {
    await page.context().close();
  }
}

/** What 30 openings of each panel leave behind. A way that cannot be gone gives no number. */
export async function leaks(stage: Stage): Promise<Figure[]> {
  const waiting = Object.keys(WAYS);
  const figures: Figure[] = [];
  const work = async (): Promise<void> => {
    for (let name = waiting.shift(); name; name = waiting.shift()) {
      const what = `Left by ${ROUNDS * TIMES} openings: ${name}`;
      figures.push({ what, value: await leftBy(stage, name), unit: '', mark: 0 });
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, work));
  return figures;
}
