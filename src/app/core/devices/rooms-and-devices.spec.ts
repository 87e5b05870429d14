/*
 * Checks that loading and saving do not undo each other. Two tests save a device setting while a
 * load is on its way and expect the old request to be cancelled and a new one to be sent. The last
 * test works on the store alone and reloads an overview that lacks a field loaded earlier.
 */
import { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { Home } from '../home/home';
import { HomeActions } from '../home/home.actions';
import { RoomsAndDevicesActions } from './device.actions';
import { DeviceFacade } from './device.facade';
import { RoomAndDeviceSetting } from './rooms-and-devices';
import { RoomsAndDevicesFacade } from './rooms-and-devices.facade';
import { selectRoomsAndDevicesOverview } from './rooms-and-devices.slice';

/**
 * Tries again until the lookup stops throwing, for requests that are not sent at once.
 */
const soon = (line: string): Promise<TestRequest> => vi.waitFor(() => requestTo(line));

beforeEach(() => TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] }));

describe('a device setting that was saved while the devices loaded is not taken back', () => {
  it('by the overview', async () => {
    TestBed.inject(Store).dispatch(HomeActions.dataLoaded({ home: { id: 7, generation: 'LINE_LUMO' } as Home }));
    const facade = TestBed.inject(RoomsAndDevicesFacade);
    facade.loadOverview();
    const old = await soon('GET /roomsAndDevices');
    // Saved while the first GET is still unanswered. That reply could hold the old child lock and
    // put it back.
    facade.updateChildLock('XU1', true);
    (await soon('PATCH /roomsAndDevices/devices/XU1')).flush(null);
    expect(old.cancelled).toBe(true);
    // Cancelling alone would leave the page without data, so a second load has to follow.
    await soon('GET /roomsAndDevices');
  });

  it('by the device list', () => {
    window.isLineLumo = false;
    const facade = TestBed.inject(DeviceFacade);
    facade.loadDeviceList().subscribe();
    const old = requestTo('GET /deviceList');
    // The same race on the classic line: the pairing changes while the list is being fetched.
    facade.pairingUpdated('NV1', true);
    expect(old.cancelled).toBe(true);
    requestTo('GET /deviceList');
  });
});

it('keeps what the page of a classic room has loaded when the overview comes again', () => {
  const store = TestBed.inject(Store);
  const room: RoomAndDeviceSetting = { roomId: 1, roomName: 'Bedroom', type: 'HEATING', devices: [] };
  const overview = { roomsAndDevices: [room], hotWaterZones: [], otherDevices: [], unfinishedInstallationDevices: [] };
  const roomData = { deviceManualControlTermination: { type: 'MANUAL' } } as const;
  // The second overview has no termination, so a plain replacement would lose the "MANUAL" stored
  // between the two loads.
  for (const action of [
    RoomsAndDevicesActions.overviewDataLoaded({ overview }),
    RoomsAndDevicesActions.roomDataUpdated({ roomId: 1, roomData }),
    RoomsAndDevicesActions.overviewDataLoaded({ overview }),
  ])
    store.dispatch(action);
  expect(store.selectSignal(selectRoomsAndDevicesOverview)()?.roomsAndDevices).toEqual([{ ...room, ...roomData }]);
});
