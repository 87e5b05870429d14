/*
 * Puts the version gates through sample hosts and compares the answers. Each sample builds its own
 * injector, tells the host data a system and versions, and reads the service that rests on them.
 * The samples sit at the edges: just below and at a minimum, no version at all, and a browser
 * instead of the phone app.
 */
import { TestBed } from '@angular/core/testing';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AppVersionOsAndBundleService } from './app-version-os-and-bundle.service';
import { CompatibilityService } from './compatibility.service';

/**
 * Resetting the module gives new service instances, and clearing localStorage keeps an earlier
 * sample from showing through. That is why one test may call this several times.
 */
function gates(isWebView: boolean, os = '', version = '', osVersion = ''): CompatibilityService {
  TestBed.resetTestingModule();
  localStorage.clear();
  TestBed.configureTestingModule({ providers: [{ provide: IS_WEBVIEW, useValue: isWebView }] });
  const hostData = TestBed.inject(AppVersionOsAndBundleService);
  hostData.setOs(os);
  hostData.setVersion(version);
  hostData.setOsVersion(osVersion);
  return TestBed.inject(CompatibilityService);
}

// 7.43.9 stays below 7.44.0, while '10' passes 8.4.1 because the parts compare as numbers.
// '8.5-beta' is expected to fail although 8.5 is higher. The last row is a web view that names no
// system, which passes.
it.each<[os: string, version: string, gate: 'supportsNativeStorage' | 'supportsSorvoDeeplink', passes: boolean]>([
  ['ANDROID', '7.44', 'supportsNativeStorage', true],
  ['android', '7.43.9', 'supportsNativeStorage', false],
  ['IOS', '7.37', 'supportsNativeStorage', true],
  ['IOS', '8.4.0', 'supportsSorvoDeeplink', false],
  ['IOS', '8.4.1', 'supportsSorvoDeeplink', true],
  ['IOS', '10', 'supportsSorvoDeeplink', true],
  ['IOS', '8.5-beta', 'supportsSorvoDeeplink', false],
  ['', '', 'supportsSorvoDeeplink', true],
])('%s %s: %s is %s', (os, version, gate, passes) => {
  expect(gates(true, os, version)[gate]()).toBe(passes);
});

it('answers for a browser without asking for a version', () => {
  // These three rows differ in their third column: 'passes', 'fails' and 'rule'.
  const browser = gates(false);
  expect(browser.supportsNativeStorage()).toBe(true);
  expect(browser.supportsSorvoDeeplink()).toBe(false);
  expect(browser.supportsHapticFeedback()).toBe(false);
  // A 'rule' row still compares versions in a browser, and 8 is above 6.64.0.
  expect(gates(false, 'ANDROID', '8').supportsHapticFeedback()).toBe(true);
});

it('needs a system that speaks Matter', () => {
  // The empty system version counts as unknown and passes.
  const answers = ['16.3', '16.4', ''].map((osVersion) => gates(true, 'IOS', '8', osVersion).supportsMatter());
  expect(answers).toEqual([false, true, true]);
  expect(gates(true, 'ANDROID', '5').supportsMatter()).toBe(true);
  expect(gates(false).supportsMatter()).toBe(false);
});

it('knows from which version on Android answers a message later', () => {
  // At 7.57, signIn (7.50.0) is reached, onWebAppReady (7.58.0) and connectToWifiDevice (10.0.0)
  // are not, and a name without a row passes.
  const names = ['signIn', 'onWebAppReady', 'connectToWifiDevice', 'getAllStoreProducts'];
  const answers = (os: string) => names.map((name) => gates(true, os, '7.57').supportsAsyncAndroidMessages(name));
  expect(answers('ANDROID')).toEqual([true, false, false, true]);
  expect(answers('IOS')).toEqual([false, false, false, false]);
});
