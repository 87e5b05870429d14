/*
 * Checks the small pure functions behind the rooms and devices pages: status symbols, the spread
 * of rooms over columns, the texts and order of the hot water devices, and the minutes text. The
 * tables pair an input with its expected result, and the objects hold just the fields a case
 * needs, which is why some are cast.
 */
import { DeviceViewModel } from '../../core/devices/device';
import { RoomAndDeviceSetting } from '../../core/devices/rooms-and-devices';
import { minutesText } from './air-conditioning/thermostat-config';
import { deviceStatusSymbol } from './list/device-status';
import { roomColumns } from './list/room-columns';
import { hotWaterDevices } from './room/hot-water-devices';

const OFFLINE = { connection: { state: 'DISCONNECTED' } };

// The first rows pin the precedence by combining states: an unfinished setup wins over offline,
// offline over a mounting problem, and that over the battery. The last rows show that only `false`
// for the network marks a JT74; undefined does not, and a DX74 is not marked for it.
it.each<[Partial<DeviceViewModel>, boolean | undefined, string | undefined]>([
  [{ isUnfinishedSetup: true, ...OFFLINE }, undefined, 'pause'],
  [{ ...OFFLINE, mountingState: 'UNMOUNTED', batteryState: 'LOW' }, undefined, 'offline'],
  [{ mountingState: 'UNMOUNTED', batteryState: 'LOW' }, undefined, 'wrench'],
  [{ mountingState: 'CALIBRATION_FAILED' }, undefined, 'wrench'],
  [{ batteryState: 'LOW' }, undefined, 'battery-low'],
  [{ batteryState: 'DEPLETED' }, undefined, 'battery-depleted'],
  [{ type: 'JT74' }, false, 'error-icon'],
  [{ type: 'JT74' }, true, undefined],
  [{ type: 'JT74' }, undefined, undefined],
  [{ type: 'DX74' }, false, undefined],
])('marks a device with %j, in the Thread network: %s, as %s', (state, isInThreadNetwork, symbol) => {
  // The state is spread last, so a row can override the default type and the connected state.
  const device = { type: 'DX74', connection: { state: 'CONNECTED' }, ...state } as DeviceViewModel;
  expect(deviceStatusSymbol(device, isInThreadNetwork)).toBe(symbol);
});

// Digits are room ids and "|" parts the columns. For [3, 1, 1, 1, 1] rooms 0 and 1 make a column
// of 4 devices, and rooms 2, 3 and 4 one of 3.
it.each([
  [[], ''],
  [[2], '0'],
  [[1, 9], '0|1'],
  [[9, 1, 1], '0|12'],
  [[3, 1, 1, 1, 1], '01|234'],
])('puts rooms with %j devices into the columns "%s"', (counts, expected) => {
  // The index serves as the room id. Array(count) has a length but no entries, so these cases rest
  // on the number of devices alone.
  const rooms = counts.map((count, roomId) => ({ roomId, devices: Array(count) }) as RoomAndDeviceSetting);
  const columns = roomColumns(rooms).map((column) => column.map(({ room }) => room.roomId).join(''));
  expect(columns.join('|')).toBe(expected);
});

describe('the devices of the hot water', () => {
  const zoneWith = (serialNo: string, ...duties: string[]) => ({ devices: [{ serialNo, deviceType: '', duties }] });

  it.each([
    ['XU72', ['ZONE_DRIVER', 'ZONE_UI'], /^This Brisel controls your hot water\. You can/],
    ['XU72', ['ZONE_DRIVER'], /^$/],
    ['XU72', ['ZONE_UI'], /^You can see/],
    ['KD72', ['ZONE_DRIVER'], /^This Dequa controls your hot water\.$/],
    ['QZ71', ['ZONE_DRIVER', 'ZONE_UI'], /^This Brisel controls your hot water\.$/],
    ['LQ72', ['ZONE_DRIVER'], /^$/],
    ['KD72', ['ZONE_UI'], /^$/],
  ])('tell the role of a %s with %j', (type, duties, text) => {
    // Each duty gets a zone of its own with the same device, so two duties must be gathered across
    // zones.
    const zones = duties.map((duty) => zoneWith('a', duty));
    // A missing description turns into an empty string, so the pattern /^$/ stands for a device
    // without a role text.
    expect(hotWaterDevices([{ serialNumber: 'a', type }], zones)[0].description ?? '').toMatch(text);
  });

  it('start with those that have a display', () => {
    const devices = ['a', 'b', 'c'].map((serialNumber) => ({ serialNumber, type: 'XU72' }));
    // Only c has the display duty and moves to the front; a and b keep their order.
    const rows = hotWaterDevices(devices, [zoneWith('c', 'ZONE_UI')]);
    expect(rows.map(({ serialNumber }) => serialNumber)).toEqual(['c', 'a', 'b']);
  });
});

// 90 is one and a half minutes and rounds up to 2. Zero reads the same as no value.
it('rounds the minimum on/off time to minutes', () => {
  expect([90, 0, undefined].map(minutesText)).toEqual(['2 min', 'Not set', 'Not set']);
});
