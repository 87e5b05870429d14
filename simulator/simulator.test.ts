import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { after, test } from 'node:test';
import { configuration } from './page/configuration.ts';
import { createSimulator } from './server.ts';

const app = createSimulator();
after(() => app.close());

const MAIN = `${configuration['plexaApiEndpoint']}/v2`;
const OPERATIONS = configuration['wendoEndpoint'];
const MORNING = '2025-03-15T09:20:00Z';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** A browser with a world of its own, whose clock moves only when a test moves it, and its first resident signed in. */
async function visit(fixture: string, now = MORNING) {
  const made = await app.inject({ method: 'POST', url: '/simulator/worlds', payload: { fixture, now } });
  const { world, users } = made.json();
  const stored = JSON.parse(users[0].token);
  const send = async (method: Method, url: string, payload?: object, token = stored.access_token) => {
    const headers = { cookie: `world=${world}`, authorization: `Bearer ${token}` };
    const { statusCode, body } = await app.inject({ method, url, payload, headers });
    return { status: statusCode, body: body ? JSON.parse(body) : undefined };
  };
  await send('POST', '/simulator/clock', { now, stopped: true });
  return { send, stored, advance: (advanceMs: number) => send('POST', '/simulator/clock', { advanceMs }) };
}

test('signs in with a proven code, and renews each token once', async () => {
  const verifier = 'v'.repeat(128);
  const request = {
    client_id: 'kivo',
    response_type: 'code',
    state: 'the-state',
    code_challenge: createHash('sha256').update(verifier).digest('base64url'),
    code_challenge_method: 'S256',
    redirect_uri: 'http://localhost/en/auth/authorize',
  };
  const post = (url: string, fields: Record<string, string>) =>
    app.inject({
      method: 'POST',
      url,
      payload: new URLSearchParams(fields).toString(),
      headers: { 'content-type': 'application/x-www-form-urlencoded', host: 'localhost' },
    });
  const signIn = async () => {
    const { headers } = await post('/oauth2/authorize', { ...request, email: 'ann@example.org' });
    return new URL(String(headers.location)).searchParams;
  };
  const redeem = (code: string, code_verifier: string) =>
    post('/oauth2/token', {
      grant_type: 'authorization_code',
      code,
      code_verifier,
      redirect_uri: request.redirect_uri,
    });

  const returned = await signIn();
  assert.equal(returned.get('state'), 'the-state');
  assert.equal((await redeem((await signIn()).get('code')!, 'w'.repeat(128))).statusCode, 400);
  const tokens = (await redeem(returned.get('code')!, verifier)).json();
  assert.equal((await redeem(returned.get('code')!, verifier)).statusCode, 400);

  const renew = () => post('/oauth2/token', { grant_type: 'refresh_token', refresh_token: tokens.refresh_token });
  assert.ok((await renew()).json().access_token);
  const again = await renew();
  assert.equal(again.statusCode, 400);
  assert.match(again.body, /invalid_grant/);

  const elsewhere = { ...request, redirect_uri: 'http://evil.example/en/auth/authorize', email: 'ann@example.org' };
  assert.equal((await post('/oauth2/authorize', elsewhere)).statusCode, 400);
});

test('keeps worlds apart', async () => {
  const [one, other] = await Promise.all([visit('classic'), visit('classic')]);
  await one.send('PATCH', '/simulator/world', { homes: { 7: { details: { name: 'Oak House', partner: null } } } });
  assert.equal((await one.send('GET', `${MAIN}/homes/7`)).body.name, 'Oak House');
  assert.equal((await other.send('GET', `${MAIN}/homes/7`)).body.name, 'Elm House');
  assert.equal((await other.send('GET', `${MAIN}/me`, undefined, one.stored.access_token)).status, 401);
  assert.equal((await app.inject({ method: 'POST', url: '/simulator/worlds' })).json().users[0].name, 'Ann Keller');

  const asked = (await one.send('GET', '/simulator/requests')).body;
  assert.deepEqual(
    asked.map(({ method, path, status }: Record<string, unknown>) => [method, path, status]),
    [['GET', `${MAIN}/homes/7`, 200]],
  );
});

test('gives the answers that a test has laid out, as often as it wants', async () => {
  const { send } = await visit('classic');
  await send('POST', '/simulator/answers', { method: 'GET', path: '/zones$', status: 410 });
  await send('POST', '/simulator/answers', { path: '/homes/7$', body: { name: 'Scripted' }, times: 2 });
  const statuses = [];
  for (let i = 0; i < 2; i++) statuses.push((await send('GET', `${MAIN}/homes/7/zones`)).status);
  assert.deepEqual(statuses, [410, 200]);
  const names = [];
  for (let i = 0; i < 3; i++) names.push((await send('GET', `${MAIN}/homes/7`)).body.name);
  assert.deepEqual(names, ['Scripted', 'Scripted', 'Elm House']);
});

test('lets time pass: a timer ends, the schedule switches, a room warms up', async () => {
  const { send, advance } = await visit('classic');
  const living = async () => (await send('GET', `${MAIN}/homes/7/zones/1/state`)).body;
  await send('PUT', `${MAIN}/homes/7/zones/1/overlay`, {
    setting: { type: 'HEATING', power: 'ON', temperature: { celsius: 24, fahrenheit: 75.2 } },
    termination: { typeSkillBasedApp: 'TIMER', durationInSeconds: 1800 },
  });
  const before = await living();
  assert.equal(before.setting.temperature.celsius, 24);
  assert.equal(before.overlay.termination.remainingTimeInSeconds, 1800);

  await advance(20 * 60_000);
  const warmer = (await living()).sensorDataPoints.insideTemperature.celsius;
  assert.ok(warmer > before.sensorDataPoints.insideTemperature.celsius + 0.3);

  await advance(11 * 60_000);
  assert.equal((await living()).overlay, null);

  // Saturday's schedule goes down at 23:00 in Berlin, an hour ahead of UTC.
  await send('POST', '/simulator/clock', { now: '2025-03-15T21:59:00Z' });
  const renewed = (await send('GET', '/phone/session')).body.accessToken;
  const targetAt = async () =>
    (await send('GET', `${MAIN}/homes/7/zones/1/state`, undefined, renewed)).body.setting.temperature.celsius;
  assert.equal(await targetAt(), 21.5);
  await advance(2 * 60_000);
  assert.equal(await targetAt(), 17);
});

test('heats and cools as the settings ask, from the first look on', async () => {
  const { send, advance } = await visit('classic', '2025-03-14T09:20:00Z');
  const zone = async (id: number) => (await send('GET', `${MAIN}/homes/7/zones/${id}/state`)).body;
  const inside = async (id: number) => (await zone(id)).sensorDataPoints.insideTemperature.celsius;
  const living = await zone(1);
  assert.ok(living.setting.temperature.celsius < (await inside(1)));
  assert.equal(living.activityDataPoints.heatingPower.percentage, 0);

  assert.equal((await zone(3)).setting.mode, 'COOL');
  const before = await inside(3);
  await advance(30 * 60_000);
  assert.ok((await inside(3)) < before - 0.2);
});

test('a Lumo room shows manual control, boost and holiday mode', async () => {
  const { send, advance } = await visit('lumo');
  const home = `${OPERATIONS}/homes/8`;
  const office = async () => (await send('GET', `${home}/rooms/3`)).body;

  const termination = { type: 'TIMER', durationInSeconds: 3600 };
  const setting = { power: 'ON', temperature: { value: 21 } };
  await send('POST', `${home}/rooms/3/manualControl`, { setting, termination });
  assert.deepEqual((await office()).setting, setting);
  assert.equal((await office()).manualControlTermination.remainingTimeInSeconds, 3600);

  await send('POST', `${home}/quickActions/boost`, {});
  assert.match((await office()).boostMode.projectedExpiry, /^2025-03-15T09:50/);
  await advance(31 * 60_000);
  assert.equal((await office()).boostMode, undefined);

  await send('PATCH', `${home}/settings/holidayMode`, { enabled: true });
  assert.equal((await office()).setting.temperature.value, 15);
});

test('refuses what a real server would refuse', async () => {
  const { send, advance } = await visit('new-user');
  const status = async (...request: Parameters<typeof send>) => (await send(...request)).status;
  assert.equal(await status('GET', `${MAIN}/homes/12`), 403);
  assert.equal(await status('GET', `${MAIN}/homes/12`, undefined, 'forged.token.here'), 401);
  assert.equal(await status('GET', `${MAIN}/no-such-thing`), 404);

  assert.equal(await status('POST', `${MAIN}/invitations/welcome-noah/accept`, {}), 200);
  assert.equal(await status('GET', `${MAIN}/homes/12`), 200);
  assert.equal(await status('PUT', `${MAIN}/homes/12/presenceLock`, { homePresence: 'NOWHERE' }), 422);
  assert.equal(await status('GET', `${MAIN}/homes/12/zones/99/state`), 404);

  await advance(3_600_001);
  assert.equal(await status('GET', `${MAIN}/homes/12`), 401);
});

test('tells one story of a month in overview, rooms, running times and meter readings', async () => {
  const { send } = await visit('classic');
  const insights = `${configuration['energyInsightsEndpoint']}/homes/7`;
  const read = async (url: string) => (await send('GET', url)).body;
  const sum = (list: Record<string, number>[], field: string) => list.reduce((all, item) => all + item[field], 0);
  const hoursUntil14th = async (month: string) => {
    const url = `${configuration['tavikApiEndpoint']}/v1/homes/7/runningTimes?from=${month}-01&to=${month}-14`;
    return sum((await read(url)).runningTimes, 'runningTimeInSeconds') / 3600;
  };

  const { requestedMonth, endOfMonthForecast } = (await read(`${insights}/consumptionOverview?month=2025-03`))
    .monthlyAggregation;
  assert.deepEqual([requestedMonth.consumptionPerDate.length, endOfMonthForecast.consumptionPerDate.length], [14, 17]);
  const { roomBreakdown, heatingInsights } = await read(`${insights}/consumptionDetails?month=2025-03`);
  assert.equal(sum(roomBreakdown.requestedMonth.perRoom, 'costInCents'), requestedMonth.totalCostInCents);
  const difference = (await hoursUntil14th('2025-03')) - (await hoursUntil14th('2025-02'));
  assert.equal(heatingInsights.heatingHours.differenceInHours, Math.round(Math.abs(difference)));

  await send('POST', `${insights}/meterReadings`, { date: '2024-11-01', reading: 46000 });
  await send('POST', `${insights}/meterReadings`, { date: '2024-12-01', reading: 47000 });
  const november = (await read(`${insights}/consumptionOverview?month=2024-11`)).monthlyAggregation.requestedMonth;
  assert.ok(Math.abs(november.totalConsumption - 1000) < 1);
  assert.ok(Math.abs(november.totalCostInCents - 12_100) < 15);

  const lumo = await visit('lumo');
  const place = 'timezone=Europe/Berlin&country=DEU';
  const readings = `${configuration['tariffApiEndpoint']}/api/energy-readings/monthly?month=2025-02&${place}`;
  const [meter] = (await lumo.send('GET', readings)).body.meteringPoints;
  const overview = `${configuration['energyInsightsEndpoint']}/homes/8/consumptionOverview?month=2025-02`;
  const heatPump = (await lumo.send('GET', overview)).body.monthlyAggregation.requestedMonth;
  assert.ok(meter.consumptionInkWh.totalMonthly > heatPump.totalConsumption + 200);
});

test('drops the connection of a write whose body it has read', async () => {
  const address = await app.listen({ port: 0, host: '127.0.0.1' });
  await app.inject({ method: 'POST', url: '/simulator/answers', payload: { path: '/dropped$', drop: true } });
  const headers = { 'content-type': 'application/json' };
  const write = fetch(`${address}/dropped`, { method: 'PUT', headers, body: '{}', signal: AbortSignal.timeout(5000) });
  await assert.rejects(write, { name: 'TypeError' });
});
