/*
 * Holds the latest state of one watched device and derives from it whether it is connected.
 * Starting a watch replaces the previous one, and destroying the service ends it.
 */
import { Injectable, OnDestroy, inject } from '@angular/core';
import { BehaviorSubject, Subscription, map } from 'rxjs';
import { Device } from '../../../core/devices/device';
import { DeviceWatch } from '../../../core/devices/device-watch.service';

/** Follows the device that is being paired. Each connection panel has its own instance, so that none stops another. */
@Injectable()
export class InstallationDeviceService implements OnDestroy {
  private readonly deviceWatch = inject(DeviceWatch);
  private readonly device = new BehaviorSubject<Device | undefined>(undefined);
  private polling?: Subscription;

  /**
   * No device yet, or one without a connection state, counts as not connected.
   */
  readonly isDeviceConnected$ = this.device.pipe(map((device) => !!device?.connectionState?.value));

  startPairingModeOnBridge(): void {
    this.deviceWatch.startPairingModeOnBridge();
  }

  startPeriodicalDeviceUpdate(serial: string): void {
    // Without this, the old subscription would keep writing into the same subject.
    this.stopPeriodicalDeviceUpdate();
    this.polling = this.deviceWatch.watch(serial).subscribe((device) => this.device.next(device));
  }

  stopPeriodicalDeviceUpdate(): void {
    this.polling?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.stopPeriodicalDeviceUpdate();
  }
}
