import { inflateSync } from 'node:zlib';
import type { Page, Request } from '@playwright/test';
import { closeError, expect, test } from './support.ts';

// The clients of outside services as a customer's browser gets them, under the page's own security policy. The stand-ins
// of the simulator stay away, and the services' addresses are answered here.

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const script = (work: () => void) => ({ contentType: 'text/javascript', body: `(${work})()` });
const tokenWith = (claims: object) => `e30.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.x`;

test.beforeEach(async ({ context }) => {
  await context.route(
    ({ hostname }) => hostname !== 'localhost',
    (route) => route.abort(),
  );
  await context.route('**/host-metadata.js', (route) => route.fulfill({ contentType: 'text/javascript', body: '' }));
});

for (const [redirectUrl, opened] of [
  ['/en/main/settings/home/people', '/en/main/settings/home/people'],
  ['https://elsewhere.example/', '/en/main/home'],
])
  test(`support staff sign in at their own user pool and come to ${opened}`, async ({ page, simulator }) => {
    await simulator.start();
    // The client returns to no other origin.
    await page.route('**/config.js*', async (route) => {
      const response = await route.fetch();
      const ownOrigin = `Object.assign(__KIVO_ENV_CONFIG__.supportSignIn.Auth.Cognito.loginWith.oauth, {
        redirectSignIn: [location.origin + '/en/backend'],
      });`;
      await route.fulfill({ response, body: `${await response.text()}\n${ownOrigin}` });
    });
    const claims = { sub: 's1', username: 'sam', iat: 1_700_000_000, exp: 4_000_000_000 };
    const supportToken = tokenWith({ ...claims, token_use: 'access' });
    await page.route('https://support.login.kivo.example/**', async (route) => {
      const { pathname, searchParams } = new URL(route.request().url());
      if (pathname === '/oauth2/token')
        return route.fulfill({
          json: { access_token: supportToken, id_token: tokenWith(claims), refresh_token: 'r', token_type: 'Bearer' },
        });
      const back = `${searchParams.get('redirect_uri')}?code=c1&state=${searchParams.get('state')}`;
      return route.fulfill({ status: 302, headers: { location: back } });
    });

    await page.goto(`/en/backend?homeId=7&redirectUrl=${redirectUrl}`);
    await expect(page).toHaveURL(opened);
    await expect(page.getByRole('heading', { level: 1 })).not.toBeEmpty();
    const [asked] = await simulator.requests('POST /support-agent/accessHome');
    expect([asked.body, asked.headers['authorization']]).toEqual([{ homeId: 7 }, `Bearer ${supportToken}`]);
  });

test('monitoring files each view under its flow and records how a device is added, without its code', async ({
  page,
  simulator,
  expectError,
}) => {
  expectError(/trusted-types.* Worker/);
  const views: { view: { id: string; name: string }; context?: { domain?: string } }[] = [];
  const recordings: string[] = [];
  const take = async (request: Request) => {
    if (request.url().includes('/replay')) {
      const headers = { 'content-type': (await request.headerValue('content-type'))! };
      const form = await new Response(new Uint8Array(request.postDataBuffer()!), { headers }).formData();
      recordings.push(inflateSync(await (form.get('segment') as Blob).bytes()).toString());
    } else
      for (const line of request.postData()!.split('\n')) {
        const event = JSON.parse(line) as (typeof views)[0] & { type: string };
        if (event.type === 'view') views.push(event);
      }
  };
  await page.route('https://browser-intake-datadoghq.eu/**', async (route) => {
    await take(route.request());
    await route.fulfill({ status: 202, json: {} });
  });

  // The client keeps its session in a cookie, which the browser judges by its own clock.
  await simulator.start({ now: new Date().toISOString() });
  await simulator.signIn();
  await page.goto('/en/main/home');
  await page.getByRole('link', { name: 'Settings' }).click();
  await press(page, 'Rooms and devices');
  for (const serial of ['XU7216000002', 'NV7116000001']) {
    await press(page, 'Add device');
    await expect(page.getByRole('heading', { name: 'Camera not available' })).toBeVisible();
    await press(page, 'Enter code manually');
    await page.getByLabel('Serial number').fill(serial);
    await page.getByLabel('Code', { exact: true }).fill('4242');
    // A recording is sent every five seconds.
    await simulator.pass(6000);
    await page.keyboard.press('Escape');
    await expect(page).toHaveURL(/rooms-and-devices$/);
  }
  await simulator.pass(30_000);
  // Each view is sent several times, and its last state holds.
  const lastStates = new Map(
    views.map(({ view, context }) => [view.id, `${context?.domain} ${view.name.split('/').at(-1)}`]),
  );
  const flow = ['add-device device-scan', 'add-device manual-registration'];
  expect([...lastStates.values()].filter((view) => / device|manual/.test(view))).toEqual([...flow, ...flow]);
  expect(recordings.join()).toContain('Serial number');
  expect(recordings.join()).not.toContain('4242');
});

for (const [path, button] of [
  ['more', 'Sign out'],
  ['home/consents/analytics', 'No thanks'],
])
  test(`monitoring keeps nothing of a person after "${button}"`, async ({ page, simulator, expectError }) => {
    expectError(/trusted-types.* Worker/, { inAllBrowsers: false });
    const events: string[] = [];
    await page.route('https://browser-intake-datadoghq.eu/**', async (route) => {
      events.push(route.request().postData() ?? '');
      await route.fulfill({ status: 202, json: {} });
    });
    // The page stays for a moment, in which the client goes on.
    await page.route(/\/api\/logout/, () => undefined);
    await simulator.start({ now: new Date().toISOString() });
    await simulator.signIn();
    await page.goto(`/en/main/${path}`);
    const cookies = () => page.evaluate(() => document.cookie);
    await expect(async () => {
      await simulator.pass(1000);
      expect(await cookies()).toContain('_dd_s_v2=id=');
    }).toPass();
    await press(page, button);
    await expect.poll(cookies).not.toContain('_dd');
    await page.mouse.click(5, 5);
    await simulator.pass(2000);
    expect(await cookies()).not.toContain('_dd');
    expect(events.join()).toContain('"session"');
    expect(events.join()).not.toContain('anonymous_id');
  });

/** Like the chat's own loader: it adds a frame, writes into it and lets it fetch the rest. */
function loadChatFrame(): void {
  const frame = document.createElement('iframe');
  frame.title = 'Support chat';
  document.body.append(frame);
  const inside = frame.contentDocument!;
  inside.body.innerHTML = '<button hidden>Close chat</button>';
  inside.head.append(Object.assign(inside.createElement('script'), { src: 'https://js.intercomcdn.com/frame.js' }));
}

/** What the loader's frame runs: it takes over the commands that have waited in the page. */
function runChat(): void {
  interface Chat {
    (operation: string, value?: unknown): void;
    q: [string, unknown?][];
  }
  const page = parent as unknown as { Intercom: Chat; chatHasHeard: unknown[] };
  const listeners: Record<string, () => void> = {};
  const waiting = page.Intercom.q;
  const chat = (operation: string, value?: unknown): void => {
    if (typeof value === 'function') listeners[operation] = value as () => void;
    else (page.chatHasHeard ??= []).push([operation, value]);
    if (operation === 'show') listeners['onShow']();
    if (operation === 'hide') listeners['onHide']();
  };
  page.Intercom = Object.assign(chat, { q: [] });
  Object.assign(document.querySelector('button')!, { hidden: false, onclick: () => chat('hide') });
  for (const [operation, value] of waiting) chat(operation, value);
}

for (const missing of ['widget.intercom.io', 'js.intercomcdn.com'])
  test(`the chat says so when ${missing} does not answer, and opens at the next attempt`, async ({
    page,
    simulator,
    home,
    expectError,
  }) => {
    expectError(/trusted-types-sink/);
    let isMissing = true;
    await page.route(/^https:.*intercom/, (route) => {
      const { hostname } = new URL(route.request().url());
      if (isMissing && hostname === missing) return route.abort();
      return route.fulfill(script(hostname === 'widget.intercom.io' ? loadChatFrame : runChat));
    });
    await home();
    await page.getByRole('link', { name: 'More' }).click();
    await press(page, 'Chat with us');
    await expect(async () => {
      await simulator.pass(10_000);
      await expect(page.locator('app-error-modal')).toBeVisible({ timeout: 1000 });
    }).toPass();
    await closeError(page);

    isMissing = false;
    await press(page, 'Chat with us');
    await page.frameLocator('iframe').last().getByRole('button', { name: 'Close chat' }).click();
    await expect(page).toHaveURL(/more$/);
    const heard = await page.evaluate(() => (window as unknown as { chatHasHeard: unknown }).chatHasHeard);
    expect(heard).toContainEqual(['boot', expect.objectContaining({ hide_default_launcher: true })]);
  });

/** Like the map's own loader: each library is a script, and one that does not come is never asked for again. */
function loadMapClient(): void {
  const libraries: Record<string, Promise<unknown> | undefined> = {};
  const importLibrary = (name: string): Promise<unknown> =>
    (libraries[name] ??= new Promise((resolve) => {
      const src = `https://maps.googleapis.com/maps-api-v3/api/js/${name}.js`;
      document.head.append(Object.assign(document.createElement('script'), { src, onload: resolve }));
    }));
  const page = window as unknown as Record<string, unknown>;
  page['google'] = { maps: { importLibrary } };
  (page[new URL((document.currentScript as HTMLScriptElement).src).searchParams.get('callback')!] as () => void)();
}

test('scripts come from the hosts of the map, and not from where everybody may store them', async ({
  page,
  home,
  expectError,
}) => {
  expectError(/trusted-types/);
  expectError(/script-src-elem https:\/\/storage.googleapis.com/);
  await page.route(/googleapis|gstatic/, (route) => route.fulfill(script(() => undefined)));
  await home();
  const runs = (host: string) =>
    page.evaluate(
      (src) =>
        new Promise((resolve) => {
          const [onload, onerror] = [true, false].map((isLoaded) => () => resolve(isLoaded));
          document.head.append(Object.assign(document.createElement('script'), { src, onload, onerror }));
        }),
      `https://${host}/script.js`,
    );
  expect(await runs('maps.googleapis.com')).toBe(true);
  expect(await runs('maps.gstatic.com')).toBe(true);
  expect(await runs('storage.googleapis.com')).toBe(false);
});

test('the map comes at the second attempt although half of it was there, and its pin is saved', async ({
  page,
  simulator,
  expectError,
}) => {
  expectError(/trusted-types/);
  let isMissing = true;
  const client = await (await page.request.get('/outside/maps.js')).text();
  await page.route('https://maps.googleapis.com/**', (route) => {
    const { pathname } = new URL(route.request().url());
    if (pathname === '/maps/api/js') return route.fulfill(script(loadMapClient));
    if (pathname.endsWith('/marker.js') && isMissing) return route.abort();
    // The map draws in a worker that it makes itself.
    const body = pathname.endsWith('/marker.js')
      ? `{ ${client} new Worker(URL.createObjectURL(new Blob(['']))); }`
      : '';
    return route.fulfill({ contentType: 'text/javascript', body });
  });
  await simulator.start();
  await simulator.signIn();
  const lost = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/marker.js'));
  await page.goto('/en/main/settings/home/details/address');
  await lost;
  await simulator.pass(20_000);
  await expect(page.getByText('The map could not be loaded.')).toBeVisible();
  isMissing = false;
  await press(page, 'Try again');
  await expect(page.getByRole('button', { name: 'Your home', exact: true })).toBeVisible();
  await page.getByLabel('City', { exact: true }).fill('Hamburg');
  await press(page, 'Save');
  await expect.poll(() => simulator.requests('PUT /details')).toHaveLength(1);
  const [{ body }] = await simulator.requests('PUT /details');
  expect(body).toMatchObject({ geolocation: { latitude: expect.closeTo(53.5, 0) } });
});
