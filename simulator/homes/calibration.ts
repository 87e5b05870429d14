/*
 * Plays the calibration of a valve without a timer. Mounting stores a due time on the device, and
 * a later call of calibrateValves completes what is due, so a device stays CALIBRATING until that
 * call.
 */
import { iso } from './local-time.ts';
import type { Device, Home } from './model.ts';

const CALIBRATION_TIME = 4000;

function setMounting(device: Device, value: string, now: number): void {
  device['mountingState'] = { value, timestamp: iso(now) };
  device['mountingStateWithError'] = value;
}

/** A radiator thermostat has been screwed on, and begins to try its valve. */
export function mountOnValve(device: Device, now: number): void {
  setMounting(device, 'CALIBRATING', now);
  device.calibratedAt = iso(now + CALIBRATION_TIME);
}

export function calibrateValves(home: Home, now: number): void {
  for (const device of Object.values(home.devices)) {
    // A due time equal to now counts as reached. Deleting it afterwards keeps later calls from
    // renewing the timestamp.
    if (!device.calibratedAt || Date.parse(device.calibratedAt) > now) continue;
    setMounting(device, 'CALIBRATED', now);
    delete device.calibratedAt;
  }
}
