/*
 * Checks how the service composes its keys, and how it divides the work between the record in
 * `localStorage` and the host. `start` builds the service as in a plain browser or as in the phone
 * app, where `FakeHost` notes the messages and gives the answers. `record` reads the stored JSON
 * back, so keys can be compared as a whole.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { providePhone } from '../../host/provide-phone';
import { FakeHost } from '../../../testing/fake-host';
import { AccountService } from '../account/account.service';
import { PersistedStorageScope, PersistedStorageService } from './persisted-storage.service';

const ANN = 'ann@example.org';
const record = (): unknown => JSON.parse(localStorage.getItem('persistedStorage') ?? '{}');

function start(isWebView: boolean, version = '8.60'): PersistedStorageService {
  const account = { homeId: 7, getCurrentUserEmail: () => of(ANN) };
  TestBed.configureTestingModule({
    providers: [
      { provide: IS_WEBVIEW, useValue: isWebView },
      isWebView ? providePhone() : [],
      { provide: AccountService, useValue: account },
    ],
  });
  const hostData = TestBed.inject(AppVersionOsAndBundleService);
  if (isWebView) hostData.setOs('IOS');
  hostData.setVersion(version);
  TestBed.inject(MetaDataService).update({ mobileDeviceId: 5 });
  // Injected last, with the account already faked. The constructor gets the e-mail at once, so the
  // keys contain it and not 'unknown'.
  return TestBed.inject(PersistedStorageService);
}

// The order in which scopes are asked for does not matter, and `MOBILE` counts only in a web view:
// the same list gives 7/x in a browser and 7/5/x in the app.
it.each<[boolean, PersistedStorageScope[] | undefined, string]>([
  [false, undefined, `7/${ANN}/x`],
  [false, [], 'x'],
  [false, ['MOBILE', 'HOME'], '7/x'],
  [true, ['MOBILE', 'HOME'], '7/5/x'],
])('keeps one item for each scope (web view: %s, %j)', async (isWebView, scopes, key) => {
  const host = new FakeHost('IOS');
  const storage = start(isWebView);
  storage.setItem('x', '1', scopes);
  expect(record()).toEqual({ [key]: '1' });
  expect(await storage.getItem('x', scopes)).toBe('1');
  storage.removeItem('x', scopes);
  expect([record(), await storage.getItem('x', scopes)]).toEqual([{}, undefined]);
  // The first read finds the browser's copy and sends nothing. Only the read after the removal
  // asks the host.
  expect(host.names).toEqual(isWebView ? ['storeItem', 'removeItem', 'retrieveItem'] : []);
});

it('finds what only the host has, once', async () => {
  const host = new FakeHost('IOS');
  host.answers['retrieveItem'] = (payload) =>
    (payload as { key: string }).key === '5/colorTheme'
      ? { success: true, payload: { data: 'dark' } }
      : { success: false };
  const storage = start(true);
  vi.spyOn(console, 'error').mockReturnValue();
  expect(await storage.getItemBackwardsCompatibleAfterMobileKeyRemoval('colorTheme')).toBe('dark');
  expect(await storage.getItem('colorTheme', ['MOBILE'])).toBe('dark');
  // The lookup asks for colorTheme, then for 5/colorTheme. The answer was copied into the record,
  // so the last read sends no third message.
  expect(host.names).toEqual(['retrieveItem', 'retrieveItem']);
});

it('hears of changes to its item by other web views', () => {
  const host = new FakeHost('IOS');
  const storage = start(true);
  const values: unknown[] = [];
  host.push('onItemUpdated', { key: 'x', data: 'old' });
  storage.onItemUpdated('x', []).subscribe((value) => values.push(value));
  host.push('onItemUpdated', { key: 'y', data: '1' });
  host.push('onItemUpdated', { key: 'x', data: '2' });
  // Neither the change from before the subscription nor the one for key y gets through.
  expect(values).toEqual(['2']);
});

it('keeps the consent of each account to itself', async () => {
  const storage = start(false);
  localStorage.setItem('persistedStorage', JSON.stringify({ [`${ANN}.analyticsConsentGranted`]: 'true' }));
  // The stored value is the text 'true', not a boolean, so it counts as no answer.
  expect(await firstValueFrom(storage.isAnalyticsConsentGranted())).toBeUndefined();
  await storage.setAnalyticsConsent(false);
  expect(await firstValueFrom(storage.isAnalyticsConsentGranted())).toBe(false);
  expect(record()).toEqual({ [`${ANN}.analyticsConsentGranted`]: false });
});
