import { Signal, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { Device } from '../../../core/devices/device';
import { isBridgeDevice } from '../../../core/devices/device-models';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { AddDeviceDatadogRumService } from './add-device-datadog-rum.service';

/** The bridge of a classic home. The list that the flow opened with serves until a fresh one has arrived. */
export function injectHomeBridge(): Signal<Device | undefined> {
  const devices = inject(DeviceFacade);
  const tracker = inject(AddDeviceDatadogRumService);
  devices
    .loadDeviceList()
    .pipe(takeUntilDestroyed())
    .subscribe({ next: ({ length }) => tracker.setNumberOfDevices(length), error: () => undefined });
  return toSignal(
    devices.devices$.pipe(map((list) => list?.find(({ device }) => isBridgeDevice(device.deviceType))?.device)),
  );
}
