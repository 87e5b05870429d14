/*
 * Checks how geocoder components become an address and how a position arrives from the phone, with
 * a fake host for the app and a geocoder that stays silent. The position tests call `start` for
 * one operating system, script the host's reply, and compare what `outcome` gives. Where a wait is
 * tested, fake timers go in before the service is called, because its timeouts start with that
 * call.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, firstValueFrom } from 'rxjs';
import { FakeHost } from '../../../testing/fake-host';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { providePhone } from '../../host/provide-phone';
import { MapService } from '../map/map.service';
import { convertGeocodeToAddress, tryToFindCompleteResult } from './geocoded-address';
import { GeolocationService } from './geolocation.service';
import { LocationService } from './location.service';

/**
 * Both coordinates must differ from zero, since `isPosition` takes a zero in either one for a
 * missing position.
 */
const HERE = { latitude: 48.1, longitude: 11.5 };

/** "route=Seeweg locality=Starnberg" */
const result = (components: string) => ({
  address_components: components.split(' ').map((pair) => {
    // "route=Seeweg" becomes types ['route', 'political'] with short_name 'Seeweg'. Values can
    // hold neither a space nor "=", because both are separators here.
    const [type, short_name] = pair.split('=');
    return { types: [type, 'political'], short_name };
  }),
});

function start(os: 'ANDROID' | 'IOS' = 'ANDROID'): FakeHost {
  const host = new FakeHost(os);
  TestBed.configureTestingModule({
    providers: [
      providePhone(),
      { provide: IS_WEBVIEW, useValue: true },
      { provide: MapService, useValue: { geocode: () => NEVER } },
    ],
  });
  TestBed.inject(AppVersionOsAndBundleService).setOs(os);
  TestBed.inject(WebViewService).activate(false);
  return host;
}

/**
 * Turns a rejection into a plain value, so one table can compare positions and failure reasons
 * alike. It also handles the rejection from the start, while the fake clock is still being moved.
 */
const outcome = () =>
  TestBed.inject(LocationService)
    .getGeolocation()
    .catch((reason: unknown) => reason);

// The street number follows the route in whichever order they come, and a postal town wins over a
// locality, which wins over a sublocality. `toStrictEqual` also demands that a part without a
// value, such as the country for XK, is absent rather than undefined.
it.each([
  ['street_number=4 route=Seeweg', { addressLine1: 'Seeweg 4' }],
  ['route=Seeweg street_number=4 postal_code=82319', { addressLine1: 'Seeweg 4', zipCode: '82319' }],
  ['street_number=4 country=XK', { addressLine1: ' 4' }],
  ['sublocality=Au locality=Ulm country=DE', { addressLine1: '', city: 'Ulm', country: 'DEU' }],
  ['locality=Ulm postal_town=Bath sublocality=Au', { addressLine1: '', city: 'Bath' }],
])('%s makes an address', (components, address) =>
  expect(convertGeocodeToAddress(result(components))).toStrictEqual(address),
);

it('takes the first complete result, else the first', () => {
  const noPostcode = result('route=A locality=B country=DE');
  const noCountry = result('route=A postal_code=1 locality=B country=XK');
  const complete = result('route=A postal_code=1 locality=B country=DE');
  expect(tryToFindCompleteResult([noPostcode, noCountry, complete])).toBe(complete);
  expect(tryToFindCompleteResult([noPostcode, noCountry])).toBe(noPostcode);
});

it('writes an address in one line, and keeps it out of the log', () => {
  start();
  const service = TestBed.inject(GeolocationService);
  expect(service.createAddressString({ addressLine1: '', addressLine2: null })).toBeNull();
  expect(service.createAddressString({ city: 'Berlin' })).toBe(' ,  Berlin, ');
  service.resolveGeolocationFromString('Seeweg 4', 'DEU');
  expect(AppLogger.getRecentLogs()).not.toContain('Seeweg');
});

// With longitude 0 the reply counts as having no position although it reports success; with
// success false even a good position is ignored.
it.each([
  [{ success: true, payload: { geolocation: HERE } }, HERE],
  [{ success: true, payload: { geolocation: { ...HERE, longitude: 0 } } }, 'no-permission'],
  [{ success: false, payload: { geolocation: HERE } }, 'no-permission'],
])('iOS answers in its reply: %j', async (reply, expected) => {
  start('IOS').answers['getGeolocation'] = () => reply;
  expect(await outcome()).toEqual(expected);
});

it.each([
  [{ success: true, geolocation: HERE }, HERE],
  [{ success: false, failureReason: 'gps-off' }, 'gps-off'],
  [undefined, 'failed-to-get-geolocation'],
])('Android answers by a message, whatever it replied: %j', async (message, expected) => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  const host = start();
  host.answers['getGeolocation'] = () => ({ success: false });
  const answer = outcome();
  // The message comes at 5 s, inside the 60 s wait. The next step takes the clock to 65 s, so the
  // row without a message runs into the timeout.
  await vi.advanceTimersByTimeAsync(5000);
  if (message) host.push('onNewGeolocation', message);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await answer).toEqual(expected);
});

it('gives up on a silent geocoder after ten seconds', async () => {
  vi.useFakeTimers();
  start();
  const failed = vi.fn();
  void firstValueFrom(TestBed.inject(LocationService).getAddressFromGeolocation({ lat: 1, lng: 2 })).catch(failed);
  // One millisecond short of the limit nothing may have failed; the next one reaches 10,000 ms
  // exactly.
  await vi.advanceTimersByTimeAsync(9999);
  expect(failed).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(failed).toHaveBeenCalled();
});
