/*
 * Runs the Thread service against stubbed collaborators and checks what it sends to the phone app,
 * what it reports and which states its caller hears. `setUp` wires one set of stubs and hands back
 * the recorders, so a test drives the service through the list observable and the `progress`
 * subject. Time is faked, because the service waits 500 ms before a report and 180 seconds before
 * it gives up. A separate table checks the firmware comparison without Angular.
 */
import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, of, throwError } from 'rxjs';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { CompatibilityService } from '../../../host/bridge/compatibility.service';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { AddDeviceService } from '../../registration';
import { isFirmwareBefore } from '../shared/firmware';
import { MatterThreadService } from './matter-thread.service';

/**
 * `routers('NV1')` gives `{ devices: [{ serialNumber: 'NV1' }] }`, and a call without arguments
 * gives a list with no devices, which the service treats differently from `null`.
 */
const routers = (...serials: string[]) => ({ devices: serials.map((serialNumber) => ({ serialNumber })) });
const FAILURE = throwError(() => Object.assign(new Error('down'), { status: 500 }));

function setUp(list$: Observable<unknown>, isEligible = true) {
  const send = vi.fn(async (_name: string, _payload: unknown) => ({ success: true }));
  const reportAsError = vi.fn();
  const progress = new Subject<object | null>();
  TestBed.configureTestingModule({
    providers: [
      { provide: AddDeviceService, useValue: { loadThreadBorderRouters: () => list$ } },
      { provide: CompatibilityService, useValue: { supportsCustomThreadNetworkFlow: () => isEligible } },
      { provide: WebViewService, useValue: { sendMessageToMobile: send, listenToMobileMessage: () => progress } },
      { provide: KibanaReportingService, useValue: { reportAsError } },
    ],
  });
  const service = TestBed.inject(MatterThreadService);
  const states: string[] = [];
  // The destroy reference is taken from the test injector at call time, so resetting the testing
  // module stands for a caller that is destroyed.
  const commission = () =>
    service.triggerMatterCommissioning('DX1', 'MT:1', TestBed.inject(DestroyRef)).subscribe((one) => states.push(one));
  return { service, send, reportAsError, progress, states, commission };
}

describe('MatterThreadService', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it.each([
    ['an old phone app', false, routers('NV1'), undefined, []],
    ['no list', true, null, undefined, [true]],
    ['an empty list', true, routers(), [], [false]],
    ['this router', true, routers('NV1'), routers('NV1').devices, [true]],
    ['another router', true, routers('NV2'), routers('NV2').devices, [false]],
    ['two routers', true, routers('NV1', 'NV2'), routers('NV1', 'NV2').devices, [false]],
  ])('with %s', (_, isEligible, list, registeredBorderRouters, isOnly) => {
    const { service, send, commission } = setUp(of(list), isEligible);
    const answers: boolean[] = [];
    commission();
    service.configureThreadNetwork('NV1', TestBed.inject(DestroyRef));
    service.isTheOnlyTbr('NV1').subscribe((answer) => answers.push(answer));
    // `toEqual` ignores keys that are undefined, so the first two rows also match a payload that
    // lacks `registeredBorderRouters`. An empty list is still sent, as `[]`.
    expect(send.mock.calls).toEqual([
      ['commissionMatterDevice', { serialNumber: 'DX1', matterOnboardingPayload: 'MT:1', registeredBorderRouters }],
      ['configureThreadNetwork', { deviceSerial: 'NV1', registeredBorderRouters }],
    ]);
    expect(answers).toEqual(isOnly);
  });

  it('reports a list that fails, sends nothing, and tells the caller', () => {
    const { send, reportAsError, states, commission } = setUp(FAILURE);
    commission();
    // The report waits on a 500 ms timer, and the stream ends only after it. That empty end is
    // what becomes "Failed".
    vi.advanceTimersByTime(500);
    expect(reportAsError.mock.calls).toEqual([
      ['[THREAD] Failed to load Thread Border Routers. Status: 500 - Message: down'],
    ]);
    expect(send).not.toHaveBeenCalled();
    expect(states).toEqual(['Failed']);
  });

  it('sends nothing for a caller that has gone', () => {
    const list = new Subject();
    const { send, states, commission } = setUp(list);
    commission();
    // This has to come before the list arrives: it unsubscribes the service, so no "Failed" is
    // made up for the caller either.
    TestBed.resetTestingModule();
    list.next(routers());
    expect(send).not.toHaveBeenCalled();
    expect(states).toEqual([]);
  });

  it('hears only of its own device, and gives up after a long silence', () => {
    const { progress, states, commission } = setUp(of(null));
    commission();
    progress.next(null);
    progress.next({ deviceSerial: 'DX2', state: 'CONNECTED', success: true });
    progress.next({ deviceSerial: 'DX1', state: 'JOINING_NETWORK' });
    vi.advanceTimersByTime(180_000);
    // The `null` and the message for DX2 are filtered out before the timeout, so neither counts as
    // a sign of life.
    expect(states).toEqual(['JoiningNetwork', 'Failed']);
    expect(progress.observed).toBe(false);
  });
});

// 250.9 is earlier by its major number alone, and the minor one counts only when the majors are
// equal.
it.each([
  [250, 9, true],
  [251, 0, true],
  [251, 1, false],
  [252, 0, false],
  [undefined, undefined, false],
])('firmware %s.%s is before 251.1: %s', (firmwareVersionMajor, firmwareVersionMinor, expected) => {
  expect(isFirmwareBefore({ firmwareVersionMajor, firmwareVersionMinor } as never, 251, 1)).toBe(expected);
});
