/*
 * Checks the core store through its selectors: a list of actions goes in, and the selected value
 * is compared. The tests cover the home, the zones, the rooms with their devices, and the boiler
 * data. Where a test looks at a second sequence, it resets the test module in between, so that the
 * next store starts anew and only what is kept outside it can carry over.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { after } from '../../../testing/core-store';
import { TendraActions } from '../care/tendra.actions';
import { selectBoilerData } from '../care/tendra.slice';
import { DeviceListEntry, DeviceViewModel } from '../devices/device';
import { DeviceActions, RoomsAndDevicesActions } from '../devices/device.actions';
import { RoomAndDeviceSetting, RoomsAndDevicesOverview } from '../devices/rooms-and-devices';
import { selectAllDevices, selectRoomsAndDevicesOverview } from '../devices/rooms-and-devices.slice';
import { Home } from './home';
import { HomeActions, HomeStateActions } from './home.actions';
import { selectHome, selectHomeState } from './home.slice';
import { Zone } from '../zones/zone';
import { ZoneActions } from '../zones/zone.actions';
import { selectZoneSettingsById, selectZones } from '../zones/zone.slice';

describe('home', () => {
  const home = { id: 7, consentGranted: { partner: 'P', additionalConsents: ['A'] } } as Home;

  // The selector lays HOLIDAY over the loaded presence. Once the holiday ends, AWAY shows again
  // without another load, and `presenceLocked` stays true throughout.
  it('shows a holiday without losing the presence', async () => {
    const homeState = { presence: 'AWAY', presenceLocked: true } as const;
    const holiday = [
      HomeStateActions.dataLoaded({ homeState }),
      HomeStateActions.setHolidayMode({ isHolidayModeActive: true }),
    ];
    expect(await after(holiday, selectHomeState)).toEqual({ presence: 'HOLIDAY', presenceLocked: true });
    TestBed.resetTestingModule();
    const over = [...holiday, HomeStateActions.setHolidayMode({ isHolidayModeActive: false })];
    expect(await after(over, selectHomeState)).toEqual(homeState);
  });

  it('changes one consent and keeps the rest, and leaves a missing home missing', async () => {
    const change = HomeActions.additionalConsentsUpdated({ additionalConsents: [] });
    expect((await after([HomeActions.dataLoaded({ home }), change], selectHome))?.consentGranted).toEqual({
      partner: 'P',
      additionalConsents: [],
    });
    TestBed.resetTestingModule();
    // Without a loaded home the change must not build a partial one that holds nothing but
    // consents.
    expect(await after([change], selectHome)).toBeUndefined();
  });

  it('is there from the start in the demo', async () => {
    // The path has to be in place before the store starts. No action follows, so the name can come
    // only from the initial state.
    history.replaceState(null, '', '/en/web-view/demo/home');
    expect((await after([], selectHome))?.name).toBe('Demo Zuhause');
  });
});

describe('zones', () => {
  const zone = { id: 1, name: 'Kitchen', type: 'HEATING', devices: [] } as Zone;

  it('drops settings with a new list, and never replaces a zone by one that is loaded again', async () => {
    const settings = ZoneActions.settingsDataLoaded({ zoneId: 1, zoneSettings: { measurements: {} } });
    const list = ZoneActions.allDataLoaded({ zones: [zone] });
    // The second list holds the same zone, yet the settings stored for zone 1 in between are gone.
    expect(await after([list, settings, list], selectZoneSettingsById(1))).toBeUndefined();
    TestBed.resetTestingModule();
    // Same id, other name: the zone from the list stays as it was, so the result still says
    // Kitchen.
    const again = ZoneActions.dataLoaded({ zone: { ...zone, name: 'Other' } });
    expect(await after([list, again], selectZones)).toEqual([zone]);
  });
});

describe('rooms and devices', () => {
  const device = (serialNumber: string): DeviceViewModel =>
    ({ serialNumber, type: 'DX72', orientation: 'HORIZONTAL', deviceImagePath: 'flat.png' }) as DeviceViewModel;
  const entry = (roomId: number, ...devices: DeviceViewModel[]): RoomAndDeviceSetting =>
    ({ roomId, roomName: `Room ${roomId}`, type: 'HEATING', devices }) as RoomAndDeviceSetting;
  // Device A stands both in a room and in the hot-water zone, which lets the last test of this
  // group see duplicates. B and C occur once each.
  const overview: RoomsAndDevicesOverview = {
    roomsAndDevices: [entry(1, device('A'))],
    hotWaterZones: [entry(0, device('A'), device('B'))],
    otherDevices: [device('C')],
    unfinishedInstallationDevices: [],
  };
  const loaded = RoomsAndDevicesActions.overviewDataLoaded({ overview });
  const circuits = HomeActions.heatingCircuitsLoaded({ heatingCircuits: [{ number: 1, driverSerialNo: 'A' }] });
  const devices = DeviceActions.allDataLoaded({
    devices: [
      { type: 'DX72', device: { serialNo: 'A', shortSerialNo: 'short A', deviceType: 'DX72' } } as DeviceListEntry,
    ],
  });

  // The controller is found in steps: zone 1 names circuit 1, that circuit's driver is serial
  // number A, and the device list gives A the short number "short A". Circuit 2 is not among the
  // loaded circuits, so the controller is null, and `zoneControllers` holds that null as its one
  // entry.
  it.each([
    ['the driver of its circuit', 1, 'short A'],
    ['nobody without such a circuit', 2, null],
  ])('shows %s as the controller of a zone', async (_, heatingCircuit, controller) => {
    const control = ZoneActions.controlLoaded({ zoneId: 1, zoneControl: { type: 'HEATING', heatingCircuit } });
    const stored = await after([circuits, devices, loaded, control], selectRoomsAndDevicesOverview);
    expect(stored?.roomsAndDevices[0]).toMatchObject({ zoneController: controller, zoneControllers: [controller] });
    // The controller belongs in the stored copy only. The loaded object is shared by the cases
    // here, so a write into it would leak from one to the next.
    expect(overview.roomsAndDevices[0]).not.toHaveProperty('zoneController');
  });

  it('turns a device in every list, with its picture, and lists each device once', async () => {
    const turn = { propertyName: 'orientation', propertyValue: 'VERTICAL' } as const;
    // A and C are turned and B is not. The pictures start as "flat.png", so "vertical" in a path
    // shows that the picture followed the orientation.
    const turned = ['A', 'C'].map((serialNo) => DeviceActions.propertyUpdated({ serialNo, ...turn }));
    const all = await after([loaded, ...turned], selectAllDevices);
    // The order counts too: C from the other devices comes first, then A, once despite its two
    // places, then B.
    expect(all?.map(({ serialNumber, deviceImagePath }) => [serialNumber, /vertical/.test(deviceImagePath)])).toEqual([
      ['C', true],
      ['A', true],
      ['B', false],
    ]);
  });
});

it('knows the boiler again after a reload, until it is changed', async () => {
  const boilerData = { manufacturer: 'M' };
  await after([TendraActions.boilerDataLoaded({ boilerData })], selectBoilerData);
  TestBed.resetTestingModule();
  // No action loads the data this time, so it must have outlived the first store.
  expect(await after([], selectBoilerData)).toEqual(boilerData);
  // This goes to the store that the line above has just used, so it must come before the reset.
  // The change drops the kept data, and the next store starts with null.
  TestBed.inject(Store).dispatch(TendraActions.updateInfoSuccess());
  TestBed.resetTestingModule();
  expect(await after([], selectBoilerData)).toBeNull();
});
