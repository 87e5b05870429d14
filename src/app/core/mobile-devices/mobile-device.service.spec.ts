/*
 * Runs the mobile device service against a fake API and a fake host, and checks what reaches each
 * of them when a phone is created or claimed. The device list is a Subject, so a test decides when
 * loading ends. The remaining API calls answer at once unless a test replaces their mock before it
 * subscribes.
 */
import { TestBed } from '@angular/core/testing';
import { EMPTY, NEVER, Subject, of } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { providePhone } from '../../host/provide-phone';
import { FakeHost } from '../../../testing/fake-host';
import { AccountService } from '../account/account.service';
import { HomeFacade } from '../home/home.facade';
import { MobileDevice } from './mobile-device';
import { MobileDeviceApiService } from './mobile-device-api.service';
import { MobileDeviceService } from './mobile-device.service';

const device = (id: number, name: string) => ({ id, name, settings: {} }) as MobileDevice;

const account = { homeId: 7, getCurrentUserEmail: () => of('ann@example.org') };
let lists: Subject<MobileDevice[]>;
let api: Record<
  'loadMobileDevices' | 'getMobileDevice' | 'createMobileDevice' | 'claimDevice',
  ReturnType<typeof vi.fn>
>;

/**
 * Makes a new list and new mocks for each test before the service is injected. The account can be
 * swapped to play a user who is not signed in.
 */
function start(accountOfTest: object = account): MobileDeviceService {
  lists = new Subject();
  api = {
    loadMobileDevices: vi.fn(() => lists),
    getMobileDevice: vi.fn(() => of({ geoTrackingEnabled: false })),
    createMobileDevice: vi.fn(() => of(device(5, 'Phone'))),
    claimDevice: vi.fn(() => of({ mobileDeviceIdValue: 6 })),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: IS_WEBVIEW, useValue: true },
      providePhone(),
      { provide: AccountService, useValue: accountOfTest },
      { provide: HomeFacade, useValue: { home$: of({ id: 7 }) } },
      { provide: MobileDeviceApiService, useValue: api },
    ],
  });
  return TestBed.inject(MobileDeviceService);
}

it('creates this phone once the list is known, and follows it from then on', async () => {
  const host = new FakeHost();
  const service = start();
  TestBed.inject(MetaDataService).update({ device: { model: 'M1', osVersion: '15' } });
  const seen: unknown[] = [];
  service.currentDevice$.subscribe((current) => seen.push(current?.name));
  service.createAndClaimDevice('Phone').subscribe();
  expect(api.createMobileDevice).not.toHaveBeenCalled();

  const names: string[][] = [];
  service.mobileDevices$.subscribe((devices) => names.push(devices.map(({ name }) => name)));
  // Sorting by base letters treats é as e, so émil comes before Eva, because m precedes v. Plain
  // string comparison would put it last.
  lists.next([device(2, 'émil'), device(1, 'Zoe'), device(3, 'Eva')]);
  // The end of the list, not its first value, clears the busy state and lets the waiting creation
  // go out.
  lists.complete();
  expect(names).toEqual([['émil', 'Eva', 'Zoe']]);
  expect(api.createMobileDevice).toHaveBeenCalledWith(
    expect.objectContaining({
      settings: { geoTrackingEnabled: false },
      metadata: expect.objectContaining({ device: expect.objectContaining({ model: 'M1', osVersion: '15' }) }),
    }),
  );
  await vi.waitFor(() => expect(host.payloadsOf('deviceSelected')).toEqual([{ mobileDeviceId: 5, name: 'Phone' }]));
  // One load comes from mobileDevices$. The other comes from currentDevice$, which looks the phone
  // up as soon as the claim has set its id.
  expect([api.loadMobileDevices.mock.calls.length, service.isLoading()]).toEqual([2, false]);
});

// The list says that tracking is on while the backend says off. The claim has to carry the
// backend's false, or it would undo a change made since the list was loaded.
it('takes over a phone with the settings that it has by now', async () => {
  const host = new FakeHost();
  const phone = { ...device(2, 'Phone'), settings: { geoTrackingEnabled: true } } as MobileDevice;
  start().claimExistingDevice(phone, 'Phone').subscribe();
  expect(api.claimDevice.mock.calls).toMatchObject([
    ['ann@example.org', { mobileDeviceId: 2, settings: { geoTrackingEnabled: false } }],
  ]);
  await vi.waitFor(() => expect(host.names).toEqual(['deviceSelected']));
});

// The API reports unreadable settings by completing empty. The service has to turn that into an
// error, send no claim and still end the loading state.
it('fails to take over a phone whose settings cannot be read, as after its removal', () => {
  const service = start();
  api.getMobileDevice.mockReturnValue(EMPTY);
  const onError = vi.fn();
  service.claimExistingDevice(device(2, 'Phone'), 'Phone').subscribe({ error: onError });
  expect([onError.mock.calls.length, api.claimDevice.mock.calls.length, service.isLoading()]).toEqual([1, 0, false]);
});

it('closes the web view when nobody is signed in', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  const host = new FakeHost();
  const service = start({ ...account, getCurrentUserEmail: () => NEVER });
  const done = vi.fn();
  service.claimExistingDevice(device(2, 'Phone'), 'Phone').subscribe({ complete: done });
  // Reaches the 2000 ms limit on the wait for an email. The async variant also lets pending
  // promises run in between.
  await vi.advanceTimersByTimeAsync(2000);
  expect([host.names, done.mock.calls.length, service.isLoading()]).toEqual([['closeWindow'], 1, false]);
});
