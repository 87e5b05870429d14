import { iso } from './local-time.ts';
import type { Home } from './model.ts';

const PAIRING_TIME = 6000;

/** A device that waits for its first connection finds the bridge some seconds after that began to look for it. */
export function pairDevices(home: Home, now: number): void {
  const devices = Object.values(home.devices);
  const bridge = devices.find(({ inPairingMode }) => inPairingMode);
  if (!bridge) return;
  // A new bridge has to reach the internet itself first.
  for (const device of bridge.connectionState.value ? devices : [bridge]) {
    if (!device.waitsForPairing) continue;
    device.connectsAt ??= iso(now + PAIRING_TIME);
    if (Date.parse(device.connectsAt) > now) continue;
    device.connectionState = { value: true, timestamp: iso(now) };
    delete device.waitsForPairing;
    delete device.connectsAt;
    bridge.inPairingMode = false;
  }
}
