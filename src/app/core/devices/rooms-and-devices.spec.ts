import { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { Home } from '../home/home';
import { HomeActions } from '../home/home.actions';
import { DeviceFacade } from './device.facade';
import { RoomsAndDevicesFacade } from './rooms-and-devices.facade';

const soon = (line: string): Promise<TestRequest> => vi.waitFor(() => requestTo(line));

beforeEach(() => TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] }));

describe('a device setting that was saved while the devices loaded is not taken back', () => {
  it('by the overview', async () => {
    TestBed.inject(Store).dispatch(HomeActions.dataLoaded({ home: { id: 7, generation: 'LINE_LUMO' } as Home }));
    const facade = TestBed.inject(RoomsAndDevicesFacade);
    facade.loadOverview();
    const old = await soon('GET /roomsAndDevices');
    facade.updateChildLock('XU1', true);
    (await soon('PATCH /roomsAndDevices/devices/XU1')).flush(null);
    expect(old.cancelled).toBe(true);
    await soon('GET /roomsAndDevices');
  });

  it('by the device list', () => {
    window.isLineLumo = false;
    const facade = TestBed.inject(DeviceFacade);
    facade.loadDeviceList().subscribe();
    const old = requestTo('GET /deviceList');
    facade.pairingUpdated('NV1', true);
    expect(old.cancelled).toBe(true);
    requestTo('GET /deviceList');
  });
});
