import { Injectable, Signal, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { catchError, filter, switchMap } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { CoreFacade } from '../../core/devices/core.facade';
import { DeviceProblemService, MountingErrorEntry } from '../../core/devices/device-problem.service';
import { DeviceFacade } from '../../core/devices/device.facade';
import { isLumoHome } from '../../core/home/home';
import { whenHome } from '../../core/home/when-home';

/** What the home screen has to say about the devices, looked up each time the page is shown. */
@Injectable()
export class HomeDevicesService {
  private readonly problems = inject(DeviceProblemService);
  private readonly deviceStates = toSignal(inject(CoreFacade).getDeviceStates(), { initialValue: [] });

  readonly mountingErrorCodeDevices = signal<readonly MountingErrorEntry[]>([]);
  readonly hasUnfinishedInstallation = signal(false);
  private readonly hasListedDevices = signal(false);
  /** The device list of a Lumo home is always empty, but such a home has at least its Bridge. */
  readonly hasDevices = whenHome((home) => isLumoHome(home) || this.hasListedDevices());
  readonly devicesDepletedBatterySerialNumbers = this.withBattery('DEPLETED');
  readonly devicesLowBatterySerialNumbers = this.withBattery('LOW');

  constructor() {
    const devices = inject(DeviceFacade);
    const isWebView = inject(IS_WEBVIEW);
    inject(AppHiddenStatusService)
      .isAppHidden$.pipe(
        filter((isHidden) => !isHidden),
        // After a failure the notices stay as they were until a list arrives.
        switchMap(() =>
          devices.getDeviceList(isWebView).pipe(catchError(() => devices.devices$.pipe(filter(Boolean)))),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((entries) => {
        this.mountingErrorCodeDevices.set(this.problems.findNewMountingErrors(entries));
        this.hasUnfinishedInstallation.set(this.problems.anyDeviceHasUnfinishedSetup(entries));
        this.hasListedDevices.set(entries.length > 0);
      });
  }

  /** For good, as long as the device reports the same error. */
  closeMountingError(error: MountingErrorEntry): void {
    this.problems.hideMountingError(error);
    this.mountingErrorCodeDevices.update((errors) => errors.filter(({ serialNo }) => serialNo !== error.serialNo));
  }

  private withBattery(state: string): Signal<string[]> {
    return computed(() =>
      this.deviceStates()
        .filter(({ batteryState }) => batteryState === state)
        .map(({ serialNumber }) => serialNumber),
    );
  }
}
