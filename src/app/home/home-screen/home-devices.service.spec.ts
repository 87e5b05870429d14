/*
 * Follows the device notices through a series of returns to the page: a failed lookup, a late
 * list, and an error that the user hides. The facades are replaced by streams under the test's
 * control, and the steps build on each other.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Observable, Subject, of, throwError } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { CoreFacade } from '../../core/devices/core.facade';
import { DeviceListEntry } from '../../core/devices/device';
import { DeviceFacade } from '../../core/devices/device.facade';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { HomeDevicesService } from './home-devices.service';

/**
 * One device whose state ends in the given code: `thermostat('E1')` reports `FAILED_E1`, which is
 * expected to come out as `E1`.
 */
const thermostat = (error: string): DeviceListEntry[] => [
  { type: 'DX72', device: { serialNo: 'DX1', deviceType: 'DX72', mountingStateWithError: `FAILED_${error}` } },
];

it('looks at the devices each time the page is shown, and keeps hidden errors hidden until they change', () => {
  const isAppHidden$ = new BehaviorSubject(false);
  const devices$ = new Subject<DeviceListEntry[]>();
  // Has to be set before the service is created, because the page starts out as visible and the
  // first lookup happens at once.
  let answer$: Observable<DeviceListEntry[]> = of(thermostat('E1'));
  TestBed.configureTestingModule({
    providers: [
      HomeDevicesService,
      provideCoreStoreForTests(),
      { provide: AppHiddenStatusService, useValue: { isAppHidden$ } },
      { provide: CoreFacade, useValue: { getDeviceStates: () => of([]) } },
      { provide: DeviceFacade, useValue: { getDeviceList: () => answer$, devices$ } },
    ],
  });
  const devices = TestBed.inject(HomeDevicesService);
  const codes = () => devices.mountingErrorCodeDevices().map(({ mountingErrorCode }) => mountingErrorCode);
  // Hides and shows the page again. Only the second step triggers a lookup, which then gets the
  // new answer.
  const comeBack = (next$: Observable<DeviceListEntry[]>) => {
    answer$ = next$;
    isAppHidden$.next(true);
    isAppHidden$.next(false);
  };
  expect(codes()).toEqual(['E1']);
  comeBack(throwError(() => new Error('broken')));
  expect(codes()).toEqual(['E1']);
  // After the failed lookup the service listens to `devices$`, so this list gets through without
  // another return.
  devices$.next(thermostat('E2'));
  expect(codes()).toEqual(['E2']);
  comeBack(of(thermostat('E1')));

  devices.closeMountingError(devices.mountingErrorCodeDevices()[0]);
  expect(codes()).toEqual([]);
  comeBack(of(thermostat('E1')));
  expect(codes()).toEqual([]);
  // A different code on the same device counts as a new error and is shown.
  comeBack(of(thermostat('E4')));
  expect(codes()).toEqual(['E4']);
});
