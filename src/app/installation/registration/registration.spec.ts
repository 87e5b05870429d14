/*
 * Follows a registration from the text of a label to the first screen of the installation, mostly
 * in tables of inputs and expected results. The parsing and decision functions are called
 * directly. The services come from TestBed, with plain objects in place of what they depend on, so
 * a test sees which step was opened or what was sent. The tests of stored codes work on the real
 * localStorage, which therefore has to be emptied after each of them.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { DataDogService } from '../../background/monitoring/data-dog.service';
import { Device } from '../../core/devices/device';
import { forgetRegistrationCodes } from '../../core/devices/registration-info-key';
import { HomeService } from '../../core/home/home.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { HomeLumoConnectionStatus } from './backend/crumbo-records';
import { CrumboService } from './backend/crumbo.service';
import { isValidRegistrationCode, parseScannedRegistrationCode } from './codes/code-patterns';
import { RegistrationInfoStorageService, matterRecord } from './codes/registration-info-storage.service';
import { EntryWay, decideRegistration } from './entry/registration-decision';
import { isBridgeReplacement } from './found/bridge-replacement';
import { AddDeviceDatadogRumService } from './frame/add-device-datadog-rum.service';
import { AddDeviceNavigationService } from './frame/add-device-navigation.service';
import { AddDeviceService } from './frame/add-device.service';

/**
 * The parser must yield exactly this record, and the storage and monitoring tests use it again as
 * their sample.
 */
const RECORD = { serialNumber: 'XU7216000002', authCode: '1602' };
/**
 * The two serial numbers differ, so that a test can tell whether a match was made on the full or
 * on the short one.
 */
const bridge = (value: boolean): Device => ({
  serialNo: 'NV7100000001',
  shortSerialNo: 'NV7100000009',
  deviceType: 'NV71',
  connectionState: { value },
});

// The text has to match as a whole. White space around it is accepted, as in the second row, but a
// valid address behind another one or a fifth digit in the auth code gives undefined.
it.each([
  ['https://kivo.example/device/XU7216000002/1602', RECORD],
  [' XU7216000002-1602\n', RECORD],
  ['https://evil.example/https://kivo.example/device/XU7216000002/1602', undefined],
  ['XU7216000002-16020', undefined],
  ['WIFI:S:Home;P:secret;;', undefined],
])('reads the label %j', (text, record) => expect(parseScannedRegistrationCode(text)).toEqual(record));

it('takes codes of 4, 11 and 21 digits', () => {
  // Runs from 0 to 22, so the empty string and a length just above the longest valid one are tried
  // too.
  const lengths = Array.from({ length: 23 }, (_, length) => length);
  expect(lengths.filter((length) => isValidRegistrationCode('1'.repeat(length)))).toEqual([4, 11, 21]);
});

describe('the registration decision', () => {
  // The rows override single fields of this base record; "as const" keeps __typename a literal
  // type.
  const info = { __typename: 'DeviceRegistrationInfo', deviceSerial: '', deviceType: 'XU72' } as const;

  // The same owner can lead to different outcomes: with DeviceInDifferentHome, XU74 passes only
  // when read by "manual", whereas FZ74 passes by "host" and is refused by "manual". For NV71 in a
  // DeviceInBridgeOnlyHome it is the existing bridge that turns "device-found" into
  // "already-registered".
  it.each<[string, string | undefined, EntryWay, boolean, string]>([
    ['DX74', undefined, 'host', false, 'device-found'],
    ['XU72', 'DeviceUnregistered', 'camera', false, 'device-found'],
    ['UJ72', 'DeviceInCurrentHome', 'camera', true, 'device-found'],
    ['XU72', 'DeviceInDifferentHome', 'camera', true, 'device-found'],
    ['XU74', 'DeviceInDifferentHome', 'manual', true, 'device-found'],
    ['XU74', 'DeviceInDifferentHome', 'camera', true, 'already-registered'],
    ['XU74', 'DeviceInDifferentHome', 'host', true, 'already-registered'],
    ['FZ74', 'DeviceInDifferentHome', 'manual', true, 'already-registered'],
    ['FZ74', 'DeviceInDifferentHome', 'host', true, 'device-found'],
    ['NV71', 'DeviceInBridgeOnlyHome', 'manual', false, 'device-found'],
    ['NV71', 'DeviceInBridgeOnlyHome', 'manual', true, 'already-registered'],
    ['DX72', 'DeviceInBridgeOnlyHome', 'manual', false, 'bridge-needed'],
    ['DX72', 'DeviceInSaleFittingHome', 'manual', false, 'failed'],
  ])('%s, %s, read by %s, bridge %s: %s', (deviceType, owner, way, hasBridge, outcome) => {
    // A row without an owner stands for a record whose ownership is null.
    const ownership = owner ? { __typename: owner } : null;
    // deviceType comes after the spread, so the row's value wins over the XU72 of the base record.
    const decision = decideRegistration({ ...info, deviceType, ownership }, way, hasBridge);
    // A decision carries either a step or a problem, and this folds both into the one string that
    // the table names.
    expect('step' in decision ? decision.step : decision.problem).toBe(outcome);
  });

  // In the third row the data sharing step comes first, and the query carries the remote
  // monitoring consent along as still required.
  it.each([
    [['RemoteMonitoringConsent'], 'services-consent', {}],
    [['DataSharingConsent'], 'data-sharing-consent', {}],
    [['Other', 'RemoteMonitoringConsent'], 'data-sharing-consent', { remoteMonitoringConsentRequired: true }],
  ])('asks for %j first', (types, step, query) => {
    const pendingConsents = types.map((__typename) => ({ __typename, partner: 'FIXORA' }));
    const decision = decideRegistration({ ...info, pendingConsents }, 'manual', true);
    // toEqual ignores properties that are undefined, so the first two rows accept a flag that is
    // absent or undefined, but not one set to true.
    expect(decision).toEqual({ step, query: { partner: 'FIXORA', ...query } });
  });
});

// Only another NV71 counts as a replacement, and only where a bridge is present. Rows three and
// four enter the present bridge's own full and short serial number, which must not count.
it.each([
  ['NV7100000002', 'NV71', bridge(true), true],
  ['NV7100000002', 'NV71', undefined, false],
  ['NV7100000001', 'NV71', bridge(true), false],
  ['NV7100000009', 'NV71', bridge(true), false],
  ['NV0000000002', 'NV72', bridge(true), false],
  ['XU7200000002', 'XU72', bridge(true), false],
])('knows whether %s (%s) replaces the bridge: case %#', (serial, type, present, replaces) =>
  expect(isBridgeReplacement(serial, type, present)).toBe(replaces),
);

describe('the installation that follows', () => {
  // Returns the step that the service opened last, or an empty string if it opened none before
  // start returned.
  function firstStep(start: (service: AddDeviceService) => void): string {
    let opened = '';
    // Only these two ways out exist here, so a call to another method of the navigation would
    // throw and fail the test.
    const navigation = {
      forward: (step: string) => (opened = step),
      navigateToDeviceDetails: () => (opened = 'details'),
    };
    // Has to come before the first inject, which fixes the providers. The three empty objects
    // satisfy the injection, but a method called on them would throw.
    TestBed.configureTestingModule({
      providers: [
        { provide: AddDeviceNavigationService, useValue: navigation },
        ...[GoToNavigator, HomeService, CrumboService].map((provide) => ({ provide, useValue: {} })),
      ],
    });
    start(TestBed.inject(AddDeviceService));
    return opened;
  }

  // No bridge and a bridge that is offline are separate cases: XU72 leads to
  // "internet-bridge-needed" with undefined and to "internet-bridge-not-connected" with
  // bridge(false).
  it.each([
    ['NV71', undefined, 'activate-internet-bridge'],
    ['MF72', undefined, 'details'],
    ['XU72', undefined, 'internet-bridge-needed'],
    ['XU72', bridge(false), 'internet-bridge-not-connected'],
    ['YE72', bridge(true), 'activate-smart-thermostat'],
    ['DX72H', bridge(true), 'open-smart-radiator-thermostat'],
    ['KD72', bridge(true), 'device-ready-to-install'],
  ])('a classic %s: case %#', (type, present, step) =>
    expect(firstStep((service) => service.continuePreLineLumoInstallation(type, 'serial', present))).toBe(step),
  );

  // The first two rows differ only in isAnyDeviceConnected: a new DX74 asks for a bridge while
  // nothing is connected, and goes on to the battery step once something is.
  it.each([
    ['DX74', true, false, 'bridge-lumo-needed'],
    ['DX74', true, true, 'qnl-lumo-remove-battery'],
    ['XU75', false, false, 'bz-lumo-power-device'],
    ['FZ74', true, false, 'uj-lumo-installation'],
    ['ZP74G', false, false, 'details'],
  ])('a %s, just registered %s, other devices connected %s: %s', (type, isNew, isAnyDeviceConnected, step) => {
    // tbrs stays empty throughout, so these rows cover only the influence of isAnyDeviceConnected.
    const status: HomeLumoConnectionStatus = { __typename: 'HomeLumoConnectionStatus', isAnyDeviceConnected, tbrs: [] };
    expect(firstStep((service) => service.continueToLineLumoInstallation('serial', type, isNew, status))).toBe(step);
  });
});

describe('codes', () => {
  const { serialNumber } = RECORD;
  // TestBed discards its services between tests, but localStorage would carry its entries over
  // into the next one.
  afterEach(() => localStorage.clear());

  it('leave the storage when they have served, and the memory when the flow ends', () => {
    const storage = TestBed.inject(RegistrationInfoStorageService);
    storage.save(matterRecord(serialNumber, 'MT:…', '20202021'));
    // The code went in as a string and comes back as a number.
    expect(storage.loadCode(serialNumber)).toEqual({ passCode: 20202021 });
    storage.save(RECORD);
    // Read past the service, to pin the key and the JSON format. The second save under the same
    // serial number has replaced the matter record.
    expect(JSON.parse(localStorage.getItem(`registrationInfo-${serialNumber}`)!)).toEqual(RECORD);

    storage.remove(serialNumber);
    // The entry has left localStorage, yet the next line still loads it, so the service must hold
    // a removed record in memory until forgetRemoved.
    expect(localStorage.length).toBe(0);
    expect(storage.load(serialNumber)).toEqual(RECORD);
    storage.forgetRemoved();
    expect(storage.hasRegistrationInfo(serialNumber)).toBe(false);
  });

  // The sign-out calls a plain function that knows nothing of the service, so both must agree on
  // the keys. The foreign entry "other" shows that the storage is not simply cleared.
  it('are all that the sign-out of a phone takes from the storage', () => {
    TestBed.inject(RegistrationInfoStorageService).save(RECORD);
    localStorage.setItem('other', '1');
    forgetRegistrationCodes();
    expect(Object.keys(localStorage)).toEqual(['other']);
  });

  it('never reach the monitoring', () => {
    const addAction = vi.fn();
    TestBed.configureTestingModule({ providers: [{ provide: DataDogService, useValue: { addAction } }] });
    const tracker = TestBed.inject(AddDeviceDatadogRumService);
    // The three calls carry the secrets in different shapes: an auth code in a record, a matter
    // code with a numeric pass code, and the raw text of a scan.
    tracker.trackAddDeviceFailed(RECORD, 'notFound', false);
    tracker.trackClickSupportPageOnDeviceAlreadyRegisteredError(matterRecord(serialNumber, 'MT:secret', 1602));
    tracker.trackInvalidCodeScanned('WIFI:P:secret', 'QR_CODE');
    // Without this count the next check would also pass if nothing had been sent at all.
    expect(addAction).toHaveBeenCalledTimes(3);
    // Serialising all arguments finds a secret at any depth, and a number as well as a string.
    expect(JSON.stringify(addAction.mock.calls)).not.toMatch(/1602|secret/);
  });
});
