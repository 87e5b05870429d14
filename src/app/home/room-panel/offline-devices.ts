import { Signal, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, of, switchMap } from 'rxjs';
import { Device, DeviceListEntry } from '../../core/devices/device';
import { DeviceFacade } from '../../core/devices/device.facade';
import { DeviceProblemService } from '../../core/devices/device-problem.service';
import { RoomUiStateType } from './room-ui-state';

export interface OfflineDevices {
  readonly devices: Signal<DeviceListEntry[]>;
  /** The one that keeps the room offline, when it can be named. */
  readonly device: Signal<Device | undefined>;
}

/** Loaded each time the room turns out to be offline. After a failure nothing is named. */
export function injectOfflineDevices(roomId: number, state: Signal<RoomUiStateType | undefined>): OfflineDevices {
  const facade = inject(DeviceFacade);
  const problems = inject(DeviceProblemService);
  const isOffline = computed(() => state() === 'OFFLINE');
  const devices$ = toObservable(isOffline).pipe(
    switchMap((offline) => (offline ? facade.getDeviceList(true).pipe(catchError(() => of([]))) : of([]))),
    map((entries) => problems.findInstalledButOfflineDevices(entries)),
  );
  const device$ = devices$.pipe(
    switchMap((entries) => problems.findResponsibleOfflineDevice(roomId, entries).pipe(catchError(() => of(null)))),
    map((device) => device ?? undefined),
  );
  return { devices: toSignal(devices$, { initialValue: [] }), device: toSignal(device$) };
}
