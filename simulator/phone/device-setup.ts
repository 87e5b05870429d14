import type { FastifyInstance } from 'fastify';
import { iso } from '../homes/local-time.ts';
import type { Home } from '../homes/model.ts';
import { found } from '../http/refusal.ts';
import type { World } from '../worlds/world.ts';

const FAILURES = {
  'not-found': 'fails: device not found',
  'wrong-password': 'fails: wrong Wi-Fi password',
  'no-permission': 'fails: no permission',
  'no-location': 'fails: no location permission for Bluetooth',
  'connection-lost': 'fails: connection lost',
  'no-networks': 'finds no Wi-Fi network',
  'not-joined': 'fails: device does not join the Wi-Fi',
  thread: 'fails: Thread or Matter',
};

export type SetupFailure = keyof typeof FAILURES;

export const DEVICE_SETUP_FORM = `
  <form id="device-setup">
    <label>Next attempt to set up a device<select name="failure">
      <option value="">succeeds</option>
      ${Object.entries(FAILURES)
        .map(([value, text]) => `<option value="${value}">${text}</option>`)
        .join('')}
    </select></label>
  </form>`;

// This function runs in the browser: its text becomes part of the page, so it holds all that it uses.
/** Leaves the chosen failure where the phone finds it, and shows when it has been used up. */
export function runDeviceSetupForm(user: string): void {
  const KEY = `phone ${user}: simulatorSetupFailure`;
  const choice = document.querySelector<HTMLSelectElement>('#device-setup select')!;
  const show = () => void (choice.value = localStorage.getItem(KEY) ?? '');
  choice.onchange = () => localStorage.setItem(KEY, choice.value);
  window.addEventListener('storage', show);
  show();
}

/** The phone tells the backend what a real device would: that it has joined the Wi-Fi or the Thread network. */
export function deviceSetup(app: FastifyInstance, homeOf: (world: World, email?: string) => Home): void {
  app.post<{ Querystring: Record<string, string | undefined> }>('/phone/device-online', ({ query, world }) => {
    const home = homeOf(world, query['user']);
    const device = found(home.devices[query['serial'] ?? ''], 'device');
    device.connectionState = { value: true, timestamp: iso(world.now()) };
    if (query['network'] === 'thread') delete device.needsThreadSetup;
    if (device.roomId !== null) home.rooms[device.roomId].connected = true;
    return {};
  });
}
