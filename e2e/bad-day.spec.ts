import type { BrowserContext, Page, Route } from '@playwright/test';
import { type Simulator, expect, test } from './support.ts';

const MINUTE = 60_000;
/** Long enough for an answer, and short enough to see a page that asks again and again. */
const STEP = 2000;

/**
 * A million homes keep a page open, so on a bad day each has to ask for less than on a good one. The failure is judged as
 * a whole: a page may try again a few times at once, if it then keeps quiet. Every five minutes it gives the servers
 * another chance. The failure ends just before one, so that no test waits long for the home.
 */
const MINUTES_OF_FAILURE = 9.5;
/** A home of each product line, and what its open home screen asks in a minute when all is well. */
const HOMES = { classic: { id: 7, goodDay: 10 }, lumo: { id: 8, goodDay: 17 } };
const BOTH_LINES = ['classic', 'lumo'] as const;
/** When all is well, there is one an hour. A page that gets no token asks for it more often, but for nothing else. */
const RENEWALS_A_MINUTE = 5;

const BACKENDS = /\/api\/[^/]+\.example\//;
const LOGIN_SERVICE = /\/oauth2\//;
const ALL_SERVERS = new RegExp(`${BACKENDS.source}|${LOGIN_SERVICE.source}`);

type Answer = (route: Route) => Promise<void>;

interface BadDay {
  what: string;
  servers: RegExp;
  answer: Answer;
  lines?: readonly (keyof typeof HOMES)[];
  /** The login service knows the browser, so that nobody has to choose a resident. */
  signsInByItself?: boolean;
}

const withStatus =
  (status: number, json?: object): Answer =>
  (route) =>
    route.fulfill({ status, json });
const withPage: Answer = (route) =>
  route.fulfill({ contentType: 'text/html', body: '<!doctype html><title>We will be back soon</title>' });
const dropped: Answer = (route) => route.abort('connectionreset');
const refusedRenewal = withStatus(400, { error: 'invalid_grant' });

/** Who is to sign in comes back at once, with an error. */
const noSessions: Answer = (route) => {
  if (route.request().method() === 'POST') return refusedRenewal(route);
  const asked = new URL(route.request().url()).searchParams;
  const location = `${asked.get('redirect_uri')}?error=temporarily_unavailable&state=${asked.get('state')}`;
  return route.fulfill({ status: 302, headers: { location } });
};

const noGoodTokens: Answer = (route) => {
  if (BACKENDS.test(route.request().url())) return withStatus(401)(route);
  return route.request().postData()?.includes('refresh_token') ? refusedRenewal(route) : route.fallback();
};

const backends = (status: number) => ({
  what: `the backends answer ${status}`,
  servers: BACKENDS,
  answer: withStatus(status),
});

const BAD_DAYS: BadDay[] = [
  // The application tells these apart, and each product line has requests of its own.
  ...[401, 403, 404, 500, 504].map((status) => ({ ...backends(status), lines: BOTH_LINES })),
  { what: 'the backends drop connections', servers: BACKENDS, answer: dropped, lines: BOTH_LINES },
  ...[409, 429, 502, 503].map(backends),
  { what: 'the backends answer with a page', servers: BACKENDS, answer: withPage },
  { what: 'the backends answer with nothing', servers: BACKENDS, answer: withStatus(200), lines: BOTH_LINES },
  ...[400, 401, 503].map((status) => ({
    what: `the login service answers ${status}`,
    servers: LOGIN_SERVICE,
    answer: withStatus(status),
  })),
  { what: 'the login service drops connections', servers: LOGIN_SERVICE, answer: dropped },
  { what: 'sessions end and none begins', servers: LOGIN_SERVICE, answer: noSessions, signsInByItself: true },
  { what: 'no server accepts a token', servers: ALL_SERVERS, answer: noGoodTokens, signsInByItself: true },
];

const signInByItself = (context: BrowserContext, { users }: Simulator): Promise<unknown> =>
  context.route('**/oauth2/authorize?*', async (route, request) => {
    const fields = new URL(request.url()).searchParams;
    fields.set('email', users[0].email);
    const headers = { ...request.headers(), 'content-type': 'application/x-www-form-urlencoded' };
    const response = await route.fetch({ method: 'POST', headers, postData: String(fields), maxRedirects: 0 });
    await route.fulfill({ response });
  });

async function pass(page: Page, simulator: Simulator, ms: number): Promise<void> {
  await simulator.advance(ms);
  for (let passed = 0; passed < ms; passed += STEP) {
    // Loading takes no time of this clock. A page that loads itself again and again never gets past this line.
    await page.waitForLoadState('networkidle', { timeout: 30_000 });
    await page.clock.runFor(STEP);
  }
}

for (const { what, servers, answer, lines = ['classic'] as const, signsInByItself } of BAD_DAYS)
  for (const fixture of lines)
    test(`a ${fixture} home asks for less while ${what}, and comes back by itself`, async ({
      page,
      context,
      simulator,
    }) => {
      const { id, goodDay } = HOMES[fixture];
      await simulator.start({ fixture });
      await simulator.signIn();
      if (signsInByItself) await signInByItself(context, simulator);
      let asked: string[] = [];
      page.on('request', (request) => {
        if (request.isNavigationRequest() || ALL_SERVERS.test(request.url())) asked.push(request.url());
      });

      for (const [moment, temperature] of [
        ['opens', 25],
        ['is open', 24],
      ] as const) {
        // After a minute the screen is complete.
        if (moment === 'is open') await pass(page, simulator, MINUTE);
        await context.route(servers, answer);
        if (servers !== BACKENDS) {
          // Only now the page needs a new token.
          await simulator.advance(60 * MINUTE);
          await context.clock.fastForward(60 * MINUTE);
        }
        asked = [];
        if (moment === 'opens') await page.goto('/en/main/home');
        await pass(page, simulator, MINUTES_OF_FAILURE * MINUTE);
        const renewals = asked.filter((address) => LOGIN_SERVICE.test(address));
        const requests = `requests of a page that ${moment}`;
        expect(asked.length, requests).toBeLessThan(MINUTES_OF_FAILURE * goodDay);
        expect(renewals.length, requests).toBeLessThan(MINUTES_OF_FAILURE * RENEWALS_A_MINUTE);

        await context.unroute(servers, answer);
        const manualControl = { setting: { power: 'ON', temperature }, type: 'MANUAL', until: null };
        await simulator.patch({ homes: { [id]: { rooms: { 1: { manualControl } } } } });
        // Nobody finds the button behind a message that still stands there.
        const room = page.getByRole('button', { name: 'Living room' }).filter({ hasText: `to ${temperature}` });
        for (let waited = 0; waited < 6 * MINUTE && !(await room.isVisible()); waited += 5 * STEP)
          await pass(page, simulator, 5 * STEP);
        await expect(room).toBeVisible();
      }
    });
