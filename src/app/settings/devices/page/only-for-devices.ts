import { effect, inject, untracked } from '@angular/core';
import { DeviceViewModel } from '../../../core/devices/device';
import { injectLeave } from '../../../host/navigation/leave';
import { ShownDevice } from './shown-device.service';

/** For a page below that of a device. Its address leads to the device itself when the device has no use for the page. */
export function onlyForDevices(suits: (device: DeviceViewModel) => boolean): void {
  const shown = inject(ShownDevice);
  const leave = injectLeave(() => shown.path());
  effect(() => {
    const device = shown.device();
    if (device && !suits(device)) untracked(leave);
  });
}
