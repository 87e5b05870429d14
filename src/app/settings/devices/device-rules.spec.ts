import { DeviceListEntry, DeviceViewModel } from '../../core/devices/device';
import { RoomAndDeviceSetting } from '../../core/devices/rooms-and-devices';
import { deviceNotices } from './card/device-notices';
import { devicePageBlocks, removalDialogFor } from './page/device-page-rules';
import { isAssignable, plannedChange } from './room-assignment/assignment-rules';

const OFFLINE = { connection: { state: 'DISCONNECTED' } };

const device = (type: string, more: Partial<DeviceViewModel> = {}) =>
  ({ type, connection: { state: 'CONNECTED' }, isCalibrated: true, ...more }) as DeviceViewModel;

const entry = (type: string, more: Partial<DeviceListEntry> = {}, value = true) => ({
  entry: { type, device: { serialNo: '', deviceType: type, connectionState: { value } }, ...more },
});

describe('the blocks of a device page', () => {
  const loose = { isCalibrated: false };
  const lumo = { isLineLumo: true, configuresThread: true };
  const replacing = { replacementProcess: { discriminator: 0 } };

  it.each<[string, DeviceViewModel, object, object]>([
    ['a loose classic thermostat', device('DX72', loose), {}, { mountingError: true, mountingRequired: false }],
    ['a mounted one', device('DX72'), {}, { mountingError: false, mountingRequired: false }],
    ['one just added', device('DX72', loose), { highlightInstructions: true }, { mountingError: false }],
    ['one that is offline', device('DX72', { ...loose, ...OFFLINE }), {}, { mountingError: false }],
    ['a loose Lumo thermostat', device('DX74', loose), lumo, { mountingError: false, mountingRequired: true }],
    ['a sensor', device('YE72', loose), {}, { mountingError: false, childLock: false, roomAssignment: true }],
    ['an open child lock', device('XU72', { childLockEnabled: false }), {}, { childLock: true }],
    ['a Lumo bridge', device('NV72'), lumo, { threadBorderRouter: true, removable: true, bridgePairing: false }],
    ['one that is offline', device('NV72', OFFLINE), lumo, { threadBorderRouter: false }],
    ['one in a browser', device('NV72'), { isLineLumo: true }, { threadBorderRouter: false }],
    ['a classic bridge', device('NV71'), entry('NV71'), { bridgePairing: true, removable: true }],
    ['one that is offline', device('NV71'), entry('NV71', {}, false), { bridgePairing: false }],
    ['its successor', device('NV71'), entry('NV71', replacing), { bridgePairing: false, continueInstallation: true }],
    ['a gateway', device('MF72'), entry('MF72'), { bridge: true, bridgePairing: false, removable: false }],
    [
      'a new control',
      device('UJ72'),
      entry('UJ72', { installation: { discriminator: 0 } }),
      { continueInstallation: true },
    ],
    ['an installed control', device('UJ72'), entry('UJ72'), { continueInstallation: false, instructions: false }],
  ])('%#: %s', (_, record, context, blocks) => {
    const browser = { isLineLumo: false, highlightInstructions: false, configuresThread: false };
    expect(devicePageBlocks(record, { ...browser, ...context })).toMatchObject(blocks);
  });
});

it.each([
  ['UJ72', true, 'device'],
  ['NV72', true, 'bridge'],
  ['NV71', false, 'sideEffects'],
  ['DX74', true, 'sideEffects'],
])('removes %s (Lumo: %s) with the dialog "%s"', (type, isLineLumo, dialog) => {
  expect(removalDialogFor(type, isLineLumo)).toBe(dialog);
});

it.each([
  ['DX74', 'DEPLETED', true, [['Charge Device Battery', 'chargeRadiatorThermostat']]],
  ['YE74', 'DEPLETED', true, [['Replace Device Batteries', 'changeBatteries']]],
  ['DX72', 'LOW', false, [['Batteries are running low', 'changeBatteries']]],
  ['DX74', 'NORMAL', true, []],
])('advises on the battery of %s when it is %s', (type, batteryState, isLineLumo, expected) => {
  const notices = deviceNotices(device(type, { batteryState }), isLineLumo);
  expect(notices.map(({ title, article }) => [title, article])).toEqual(expected);
});

it.each([
  ['YE74', false, ['Check', 'Add device']],
  ['KD72', false, ['Check']],
  ['DX72', true, ['Add device']],
  ['UJ72', true, []],
])('an offline %s whose installation is unfinished (%s) is told: %j', (type, isUnfinishedSetup, expected) => {
  const notices = deviceNotices(device(type, { ...OFFLINE, isUnfinishedSetup }), false);
  expect(notices.flatMap(({ subtitle }) => subtitle.match(/Check|Add device/g))).toEqual(expected);
});

describe('room assignment', () => {
  const bath = { roomId: 0, roomName: 'Bath', type: 'HEATING' } as RoomAndDeviceSetting;
  const office = { roomId: 2, roomName: 'Office', type: 'AIR_CONDITIONING' } as RoomAndDeviceSetting;

  it.each([
    ['DX72', undefined, [true, false]],
    ['UJ72', office, [false, true]],
    ['NV71', undefined, [false, false]],
  ])('offers %s the rooms that it can serve', (type, current, expected) => {
    expect([bath, office].map((room) => isAssignable(type, room, current))).toEqual(expected);
  });

  it.each([
    [bath, 0, ' Bath ', undefined],
    [bath, 0, ' S ', undefined],
    [bath, 0, ' Spa ', { rename: 'Spa' }],
    [bath, 2, 'Spa', { move: { roomId: 2 } }],
    [undefined, undefined, '', undefined],
    [undefined, 0, '', { move: { roomId: 0 } }],
  ])('plans case %#', (current, selected, name, expected) => {
    expect(plannedChange(current, selected, name)).toEqual(expected);
  });
});
