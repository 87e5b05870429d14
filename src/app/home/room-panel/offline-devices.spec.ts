/*
 * Runs injectOfflineDevices through three rounds in which the device list or the search for the
 * responsible device fails or succeeds. One instance lives through all the rounds, so the later
 * ones also show that a failure does not end its streams.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, of, throwError } from 'rxjs';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { DeviceListEntry } from '../../core/devices/device';
import { DeviceFacade } from '../../core/devices/device.facade';
import { DeviceProblemService } from '../../core/devices/device-problem.service';
import { injectOfflineDevices } from './offline-devices';
import { RoomUiStateType } from './room-ui-state';

it('names the offline device, and none after a failure', () => {
  const device = { serialNo: 'DX1', deviceType: 'DX72' };
  const thermostat: DeviceListEntry = { type: 'DX72', device, zone: { discriminator: 1 } };
  const broken$ = throwError(() => new Error('broken'));
  // The stub reads this variable at each call, so a new value counts from the next load on.
  let answer$: Observable<DeviceListEntry[]> = broken$;
  TestBed.configureTestingModule({
    providers: [provideCoreStoreForTests(), { provide: DeviceFacade, useValue: { getDeviceList: () => answer$ } }],
  });
  const state = signal<RoomUiStateType>('OFFLINE');
  const offline = TestBed.runInInjectionContext(() => injectOfflineDevices(1, state));
  const goOffline = () => {
    state.set('MANUAL_CONTROL');
    // Lets the online state take effect before the room goes offline again. Without this step both
    // writes would fall together, the offline flag would look unchanged and nothing would be
    // loaded anew.
    TestBed.tick();
    state.set('OFFLINE');
    TestBed.tick();
    return [offline.devices(), offline.device()];
  };
  expect(goOffline()).toEqual([[], undefined]);

  answer$ = of([thermostat]);
  expect(goOffline()).toEqual([[thermostat], device]);

  // Now only the search fails: the list stays and the device alone goes back to undefined.
  vi.spyOn(TestBed.inject(DeviceProblemService), 'findResponsibleOfflineDevice').mockReturnValue(broken$);
  expect(goOffline()).toEqual([[thermostat], undefined]);
});
