/*
 * Turns the devices of a hot-water zone into rows with a text about their role, and puts those
 * with the ZONE_UI duty first. Roles come from the device family together with the duties found in
 * the given zones.
 */
import { DeviceViewModel } from '../../../core/devices/device';
import { deviceFamily } from '../../../core/devices/device-models';
import { Zone } from '../../../core/zones/zone';

export interface HotWaterDevice {
  serialNumber: string;
  type: string;
  /** What the device does for the hot water. */
  description?: string;
}

function roleText(type: string, duties: readonly string[]): string | undefined {
  const family = deviceFamily(type);
  const drives = duties.includes('ZONE_DRIVER');
  // Checked first, as this text also depends on whether the device is the driver. An XU without
  // ZONE_UI gets no text, even as a driver.
  if (family === 'XU' && duties.includes('ZONE_UI')) {
    return drives
      ? $localize`This Brisel controls your hot water. You can see and change your hot water settings on the device.`
      : $localize`You can see and change your hot water settings on this Brisel.`;
  }
  if (drives && family === 'KD') return $localize`This Dequa controls your hot water.`;
  if (drives && (family === 'VB' || family === 'QZ')) return $localize`This Brisel controls your hot water.`;
  return undefined;
}

/** The devices of a hot-water zone, those with a display first. Their duties in all zones count. */
export function hotWaterDevices(
  devices: readonly Pick<DeviceViewModel, 'serialNumber' | 'type'>[],
  zones: readonly Pick<Zone, 'devices'>[],
): HotWaterDevice[] {
  const inZones = zones.flatMap((zone) => zone.devices);
  // Joins the duties from every zone that lists the device: ZONE_UI in one and ZONE_DRIVER in
  // another give both. Missing duties count as none.
  const dutiesOf = (serialNumber: string): string[] =>
    inZones.flatMap(({ serialNo, duties = [] }) => (serialNo === serialNumber ? duties : []));
  // Sorting is stable, so devices of equal rank keep their given order: ranks 1, 0, 1 put the
  // second device first and leave the other two as they were.
  const rank = ({ serialNumber }: HotWaterDevice): number => (dutiesOf(serialNumber).includes('ZONE_UI') ? 0 : 1);
  return devices
    .map(({ serialNumber, type }) => ({ serialNumber, type, description: roleText(type, dutiesOf(serialNumber)) }))
    .sort((a, b) => rank(a) - rank(b));
}
