import { Injectable, ResourceRef, Signal, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Observable, catchError, map, of, timeout } from 'rxjs';
import { Device } from '../../../core/devices/device';
import { isGateway, isInternetBridge, isThreadBorderRouterDevice } from '../../../core/devices/device-models';
import { HomeService } from '../../../core/home/home.service';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { HomeLumoConnectionStatus, ThreadBorderRouter } from '../backend/crumbo-records';
import { CrumboService } from '../backend/crumbo.service';
import { AddDeviceNavigationService } from './add-device-navigation.service';
import { AddDeviceStepName, lumoInstallationStartStep, pairingStartStep } from './add-device-steps';

/** The two numbers are absent while the device has not told its firmware. */
export type LineLumoDevice = Device & { firmwareVersionMajor?: number; firmwareVersionMinor?: number };

export interface ThreadBorderRouterList {
  devices: ThreadBorderRouter[];
}

function withFirmwareNumbers(device: Device): LineLumoDevice {
  const [, major, minor] = /^(\d+)\.(\d+)/.exec(device.currentFwVersion ?? '') ?? [];
  return major ? { ...device, firmwareVersionMajor: Number(major), firmwareVersionMinor: Number(minor) } : device;
}

const STATE_WITHIN_MS = 10_000;

/** Knows which installation follows the registration of a device. */
@Injectable({ providedIn: 'root' })
export class AddDeviceService {
  private readonly navigation = inject(AddDeviceNavigationService);
  private readonly goTo = inject(GoToNavigator);
  private readonly homeService = inject(HomeService);
  private readonly crumbo = inject(CrumboService);

  /** A home whose devices are connected without a border router of ours uses one of another maker. */
  shouldGoToBridgeLumoNeeded({ tbrs, isAnyDeviceConnected }: HomeLumoConnectionStatus): boolean {
    return !tbrs.length && !isAnyDeviceConnected;
  }

  navigateToLineLumoInstallation(step: AddDeviceStepName): void {
    this.navigation.forward(step);
  }

  continueToLineLumoInstallation(
    serialNumber: string,
    deviceType: string,
    isJustRegistered: boolean,
    status?: HomeLumoConnectionStatus,
  ): void {
    const needsBridge =
      isJustRegistered && !isThreadBorderRouterDevice(deviceType) && status && this.shouldGoToBridgeLumoNeeded(status);
    const step = needsBridge ? 'bridge-lumo-needed' : lumoInstallationStartStep(deviceType);
    if (step) this.navigation.forward(step, { merge: { serialNumber, deviceType } });
    else this.navigation.navigateToDeviceDetails(serialNumber);
  }

  continuePreLineLumoInstallation(deviceType: string, serialNumber: string, bridge?: Device): void {
    const open = (step: AddDeviceStepName, nvSerialNumber?: string): void =>
      this.navigation.forward(step, { only: { serialNumber, deviceType, nvSerialNumber } });

    // A gateway is wired to the boiler and needs no bridge, so its instructions cover everything.
    if (isGateway(deviceType)) this.navigation.navigateToDeviceDetails(serialNumber);
    else if (isInternetBridge(deviceType)) open('activate-internet-bridge', serialNumber);
    else if (!bridge) open('internet-bridge-needed');
    else if (!bridge.connectionState?.value) open('internet-bridge-not-connected', bridge.serialNo);
    else open(pairingStartStep(deviceType));
  }

  continueToLineLumoInstallationInstructions(serial: string): void {
    void this.goTo.installation(serial, 'OVERVIEW');
  }

  /** A failure travels on, without a dialog. */
  loadLineLumoDevice(serial: string): Observable<LineLumoDevice> {
    return this.homeService.loadLineLumoDevice(serial, false).pipe(map(withFirmwareNumbers));
  }

  /** Asked before a reset is advised, which would take a device that works out of the home. */
  isLineLumoDeviceOnline(serial: string): Observable<boolean> {
    return this.loadLineLumoDevice(serial).pipe(
      timeout(STATE_WITHIN_MS),
      map((device) => !!device?.connectionState?.value),
      catchError(() => of(false)),
    );
  }

  /** To be called while a component is constructed, with which the resource then ends. */
  getLineLumoDeviceResource(serial: Signal<string | null | undefined>): ResourceRef<LineLumoDevice | undefined> {
    return rxResource({
      params: () => serial() || undefined,
      stream: ({ params }) => this.loadLineLumoDevice(params),
    });
  }

  /** Every failure has a `status` and a `message`. */
  loadThreadBorderRouters(): Observable<ThreadBorderRouterList> {
    return this.crumbo.getHomeLumoConnectionStatus().pipe(
      map((status) => {
        if (status?.__typename === 'HomeLumoConnectionStatus') return { devices: status.tbrs };
        throw Object.assign(new Error(status?.__typename ?? 'Empty answer'), { status: 200 });
      }),
    );
  }
}
