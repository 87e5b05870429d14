/*
 * Checks how the service learns about the phone app from the address, from the host's metadata and
 * from what an earlier page stored.
 */
import { TestBed } from '@angular/core/testing';
import { environment } from '../../base/environment';
import { AppVersionOsAndBundleService } from './app-version-os-and-bundle.service';

/**
 * Acts as a page load: a new service and a new address, while local storage keeps what the last
 * start wrote.
 */
function start(query = ''): AppVersionOsAndBundleService {
  TestBed.resetTestingModule();
  history.replaceState(null, '', `/en/main/home${query}`);
  const service = TestBed.inject(AppVersionOsAndBundleService);
  service.extractBuildDataFromQueryParams();
  return service;
}

afterEach(() => delete environment.hostMetadata);

it('knows the host from the address, and still on the next page without it', () => {
  start('?os=android&version=%207.44%20&build=12&bundle=KALDERO');
  // "7.x" is no valid version, so the stored "7.44" is used; the other values are absent and come
  // from storage too.
  const { os, osName, appVersionString, appSemanticVersion, appBuildNumberString, appBundle } = start('?version=7.x');
  expect({ os, osName, appVersionString, appBuildNumberString, appBundle }).toEqual({
    os: 'ANDROID',
    osName: 'Android',
    appVersionString: '7.44',
    appBuildNumberString: '12',
    appBundle: 'KALDERO',
  });
  expect(appSemanticVersion).toEqual({ major: 7, minor: 44, patch: 0 });
});

it('prefers what the host wrote into the page, and stores nothing else for a browser', () => {
  start('?os=IOS&version=8.1');
  environment.hostMetadata = { os: 'WEB', appVersion: '9.0' };
  const { os, appVersionString } = start('?os=ANDROID');
  // The version stays null although 8.1 is stored, as WEB reads no version.
  expect([os, appVersionString]).toEqual(['WEB', null]);
});
