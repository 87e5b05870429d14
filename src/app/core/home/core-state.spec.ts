import { TestBed } from '@angular/core/testing';
import { Action, Selector, Store, provideState, provideStore } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { TendraActions } from '../care/tendra.actions';
import { selectBoilerData } from '../care/tendra.slice';
import { DeviceListEntry, DeviceViewModel } from '../devices/device';
import { DeviceActions, RoomsAndDevicesActions } from '../devices/device.actions';
import { RoomAndDeviceSetting, RoomsAndDevicesOverview } from '../devices/rooms-and-devices';
import { selectAllDevices, selectRoomsAndDevicesOverview } from '../devices/rooms-and-devices.slice';
import { Home } from './home';
import { HomeActions, HomeStateActions } from './home.actions';
import { selectHome, selectHomeState } from './home.slice';
import { Room, RoomState } from '../rooms/room';
import { RoomActions } from '../rooms/room.actions';
import { selectIsUpdatingRooms, selectRooms } from '../rooms/room.slice';
import { weatherFeature } from '../weather/weather.slice';
import { Zone, ZoneStateEntity } from '../zones/zone';
import { ZoneActions, ZoneCapabilitiesActions, ZoneStateActions } from '../zones/zone.actions';
import { selectZoneStateById } from '../zones/zone-state.slice';
import { selectZoneSettingsById, selectZones } from '../zones/zone.slice';
import { CoreState, coreReducers, initialCoreState } from './core-state';
import { coreMetaReducers } from './meta-reducers';

/** What a selector gives after these actions. */
async function after<T>(actions: Action[], selector: Selector<object, T>): Promise<T> {
  TestBed.configureTestingModule({
    providers: [
      provideStore<CoreState>(coreReducers, {
        initialState: initialCoreState,
        metaReducers: coreMetaReducers,
        runtimeChecks: { strictActionImmutability: false, strictStateImmutability: false },
      }),
      provideState(weatherFeature),
    ],
  });
  const store = TestBed.inject(Store<object>);
  for (const action of actions) store.dispatch(action);
  return firstValueFrom(store.select(selector));
}

const room = (id: number, fields: Partial<Room> = {}): Room => ({
  id,
  name: `Room ${id}`,
  type: 'HEATING',
  showScheduleSetup: true,
  supportsOpenWindowDetection: true,
  setting: { type: 'HEATING', power: 'ON' },
  link: { state: 'ONLINE' },
  roomResolvedTimestamp: new Date(0),
  ...fields,
});
const roomState = (id: number): RoomState => ({
  id,
  setting: { type: 'HEATING', power: 'OFF' },
  link: { state: 'OFFLINE' },
  roomResolvedTimestamp: new Date(1),
});

describe('rooms', () => {
  const rooms = [room(1, { holidayMode: { projectedExpiry: 'soon' } }), room(2), room(3)];
  const loaded = RoomActions.allDataLoaded({ rooms });

  it('takes over room states, keeps what only the room list knows, and forgets what is over', async () => {
    const roomStates = [roomState(1), roomState(9)];
    const [first, second] = await after([loaded, RoomActions.allStateDataLoaded({ roomStates })], selectRooms);
    const { name, type, temperatureScale, showScheduleSetup, supportsOpenWindowDetection } = rooms[0];
    const kept = { name, type, temperatureScale, showScheduleSetup, supportsOpenWindowDetection };
    expect(first).toEqual({ ...kept, ...roomStates[0] });
    expect(first).not.toHaveProperty('holidayMode');
    expect(second).toBe(rooms[1]);
  });

  it.each([
    ['the new order', RoomActions.orderUpdated({ success: true, roomIds: [{ id: 3 }, { id: 9 }, { id: 1 }] }), [3, 1]],
    ['the old order after a failure', RoomActions.orderUpdated({ success: false }), [1, 2, 3]],
  ])('keeps %s', async (_, action, ids) => {
    expect((await after([loaded, action], selectRooms)).map(({ id }) => id)).toEqual(ids);
  });

  it.each([
    ['is', [], true],
    ['is no longer, once it failed,', [RoomActions.updateFailed({ roomId: 1 })], false],
    ['is no longer, once its state came,', [RoomActions.stateDataUpdated({ roomState: roomState(1) })], false],
    ['is still, when another room answered,', [RoomActions.stateDataUpdated({ roomState: roomState(2) })], true],
  ])('a change %s on its way', async (_, actions, isUpdating) => {
    const change = RoomActions.cancelOverlay({ roomId: 1 });
    expect(await after([loaded, change, ...actions], selectIsUpdatingRooms)).toBe(isUpdating);
  });
});

describe('home', () => {
  const home = { id: 7, consentGranted: { partner: 'P', additionalConsents: ['A'] } } as Home;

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
    expect(await after([change], selectHome)).toBeUndefined();
  });

  it('is there from the start in the demo', async () => {
    history.replaceState(null, '', '/en/web-view/demo/home');
    expect((await after([], selectHome))?.name).toBe('Demo Zuhause');
  });
});

describe('zones', () => {
  const zone = { id: 1, name: 'Kitchen', type: 'HEATING', devices: [] } as Zone;

  it('drops settings with a new list, and never replaces a zone by one that is loaded again', async () => {
    const settings = ZoneActions.settingsDataLoaded({ zoneId: 1, zoneSettings: { measurements: {} } });
    const list = ZoneActions.allDataLoaded({ zones: [zone] });
    expect(await after([list, settings, list], selectZoneSettingsById(1))).toBeUndefined();
    TestBed.resetTestingModule();
    const again = ZoneActions.dataLoaded({ zone: { ...zone, name: 'Other' } });
    expect(await after([list, again], selectZones)).toEqual([zone]);
  });

  it.each([
    [
      'the precision of its zone',
      [{ id: 1, zoneCapabilities: { type: 'HEATING', temperatureScale: { min: 5, max: 25, step: 0.5 } } }],
      0.5,
    ],
    ['none before the capabilities are known', [], undefined],
  ] as const)('stores a zone state with %s', async (_, zoneCapabilityEntities, precision) => {
    const setting = { type: 'HEATING', power: 'ON', temperature: { value: 20 } } as const;
    const entity: ZoneStateEntity = { id: 1, current: { id: 1, setting: { ...setting, temperature: { value: 20 } } } };
    const actions = [
      ZoneCapabilitiesActions.allDataLoaded({ zoneCapabilityEntities: [...zoneCapabilityEntities] }),
      ZoneStateActions.allDataLoaded({ zoneStateEntities: [entity] }),
    ];
    const stored = await after(actions, selectZoneStateById(1));
    expect(stored?.current.setting.temperature?.precision).toBe(precision);
  });
});

describe('rooms and devices', () => {
  const device = (serialNumber: string): DeviceViewModel =>
    ({ serialNumber, type: 'DX72', orientation: 'HORIZONTAL', deviceImagePath: 'flat.png' }) as DeviceViewModel;
  const entry = (roomId: number, ...devices: DeviceViewModel[]): RoomAndDeviceSetting =>
    ({ roomId, roomName: `Room ${roomId}`, type: 'HEATING', devices }) as RoomAndDeviceSetting;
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

  it.each([
    ['the driver of its circuit', 1, 'short A'],
    ['nobody without such a circuit', 2, null],
  ])('shows %s as the controller of a zone', async (_, heatingCircuit, controller) => {
    const control = ZoneActions.controlLoaded({ zoneId: 1, zoneControl: { type: 'HEATING', heatingCircuit } });
    const stored = await after([circuits, devices, loaded, control], selectRoomsAndDevicesOverview);
    expect(stored?.roomsAndDevices[0]).toMatchObject({ zoneController: controller, zoneControllers: [controller] });
    expect(overview.roomsAndDevices[0]).not.toHaveProperty('zoneController');
  });

  it('turns a device in every list, with its picture, and lists each device once', async () => {
    const turn = { propertyName: 'orientation', propertyValue: 'VERTICAL' } as const;
    const turned = ['A', 'C'].map((serialNo) => DeviceActions.propertyUpdated({ serialNo, ...turn }));
    const all = await after([loaded, ...turned], selectAllDevices);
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
  expect(await after([], selectBoilerData)).toEqual(boilerData);
  TestBed.inject(Store).dispatch(TendraActions.updateInfoSuccess());
  TestBed.resetTestingModule();
  expect(await after([], selectBoilerData)).toBeNull();
});
