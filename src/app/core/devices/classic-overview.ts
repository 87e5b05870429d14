/*
 * Builds the overview of rooms and devices for a classic home out of separately loaded lists,
 * without loading or changing anything itself. Zones become rooms or hot water zones, and the
 * device entries are matched to them by serial number. Whether a heating zone may be given another
 * controller depends on the whole home, so that is worked out first and handed down.
 */
import { HeatingCircuit } from '../home/home';
import { Zone } from '../zones/zone';
import { DeviceListEntry } from './device';
import { isWallThermostat } from './device-models';
import { toDeviceViewModel, unfinishedSetupEntries } from './device-view-model';
import { RoomAndDeviceSetting, RoomsAndDevicesOverview, roomSettingsOfZone } from './rooms-and-devices';

/** A wall thermostat that only measures, and drives neither its zone nor a circuit. */
export const hasHomeTemperatureSensorBz = (
  entries: readonly DeviceListEntry[],
  circuits: readonly HeatingCircuit[],
): boolean =>
  entries.some(
    ({ type, device, zone }) =>
      isWallThermostat(type) &&
      zone?.duties &&
      !zone.duties.includes('DRIVER') &&
      !circuits.some(({ driverSerialNo }) => driverSerialNo === device.serialNo),
  );

function constructRoomAndDeviceSettings(
  zones: readonly Zone[],
  entries: readonly DeviceListEntry[],
  assignable: boolean,
): RoomAndDeviceSetting[] {
  const unfinished = unfinishedSetupEntries(entries).map(({ device }) => device.serialNo);
  // Heating zones are shown in any case. An air conditioning zone is held back while one of its
  // devices has an unfinished setup, and other types, such as hot water, do not appear among the
  // rooms.
  const isShown = ({ type, devices }: Zone): boolean =>
    type === 'HEATING' ||
    (type === 'AIR_CONDITIONING' && !devices.some(({ serialNo }) => unfinished.includes(serialNo)));

  // A device is listed only when both sides agree: its entry names this zone, and the zone's own
  // list holds its serial number. An entry without a zone matches none.
  return zones.filter(isShown).map((zone) => ({
    ...roomSettingsOfZone(zone),
    zoneControllerAssignable: zone.type === 'HEATING' && assignable,
    devices: entries
      .filter(
        ({ device, zone: own }) =>
          own?.discriminator === zone.id && zone.devices.some(({ serialNo }) => serialNo === device.serialNo),
      )
      .map(toDeviceViewModel),
  }));
}

/**
 * Devices follow the order of the zone's list here. A serial number without an entry becomes an
 * empty array, which flatMap drops: with A and B in the zone and only B among the entries, B alone
 * remains.
 */
const constructHotWaterZones = (zones: readonly Zone[], entries: readonly DeviceListEntry[]): RoomAndDeviceSetting[] =>
  zones
    .filter(({ type }) => type === 'HOT_WATER')
    .map((zone) => ({
      ...roomSettingsOfZone(zone),
      devices: zone.devices
        .flatMap(({ serialNo }) => entries.find(({ device }) => device.serialNo === serialNo) ?? [])
        .map(toDeviceViewModel),
    }));

/** Puts the overview of a classic home together from its lists. */
export function buildClassicOverview(
  zones: readonly Zone[],
  entries: readonly DeviceListEntry[],
  circuits: readonly HeatingCircuit[],
  otherDevices: readonly DeviceListEntry[],
): RoomsAndDevicesOverview {
  const homeHasHeatingCircuits = circuits.length > 0;
  const homeHasTemperatureSensorBz = hasHomeTemperatureSensorBz(entries, circuits);
  // An unfinished device is listed separately only while it has no zone.
  return {
    roomsAndDevices: constructRoomAndDeviceSettings(
      zones,
      entries,
      homeHasHeatingCircuits || homeHasTemperatureSensorBz,
    ),
    hotWaterZones: constructHotWaterZones(zones, entries),
    otherDevices: otherDevices.map(toDeviceViewModel),
    unfinishedInstallationDevices: unfinishedSetupEntries(entries)
      .filter(({ zone }) => !zone)
      .map(toDeviceViewModel),
    homeHasHeatingCircuits,
    homeHasTemperatureSensorBz,
  };
}
