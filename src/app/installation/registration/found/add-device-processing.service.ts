import { DialogRef } from '@angular/cdk/dialog';
import { ComponentType } from '@angular/cdk/overlay';
import { DestroyRef, Injectable, WritableSignal, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { WebViewSyncService } from '../../../background/web-view-life/web-view-sync.service';
import { Device, DeviceType } from '../../../core/devices/device';
import { isLumoDevice, isMatterDevice, isThreadBorderRouterDevice } from '../../../core/devices/device-models';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { HomeFacade } from '../../../core/home/home.facade';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { DialogService } from '../../../ui-kit/dialog/dialog.service';
import { HomeLumoConnectionStatus } from '../backend/crumbo-records';
import { CrumboService, emptyOnFailure } from '../backend/crumbo.service';
import { DeviceCode, RegistrationInfoStorageService } from '../codes/registration-info-storage.service';
import {
  GenerationErrorDialogComponent,
  GenericErrorDialogComponent,
  InconsistentStateDialogComponent,
} from '../dialogs/failure-dialogs';
import { AddDeviceDatadogRumService } from '../frame/add-device-datadog-rum.service';
import { AddDeviceService } from '../frame/add-device.service';

/** Where no next step has opened by then, as when the phone app takes over, the step is free again. */
const NEXT_STEP_MS = 3000;

export interface AddDeviceRequest {
  deviceType: string;
  serialNumber: string;
  code: DeviceCode;
  /** For classic devices. */
  bridge?: Device;
  /** For a classic bridge that is added on the way, and so has no installation of its own. */
  nextStep?: () => void;
  /** For devices of the Lumo line. */
  homeLumoConnectionStatus?: HomeLumoConnectionStatus;
}

/** Adds a device to the home and opens its installation. A step provides its own instance. */
@Injectable()
export class AddDeviceProcessingService {
  private readonly crumbo = inject(CrumboService);
  private readonly storage = inject(RegistrationInfoStorageService);
  private readonly addDeviceService = inject(AddDeviceService);
  private readonly tracker = inject(AddDeviceDatadogRumService);
  private readonly homeFacade = inject(HomeFacade);
  private readonly deviceFacade = inject(DeviceFacade);
  private readonly webView = inject(WebViewService);
  private readonly sync = inject(WebViewSyncService);
  private readonly dialogs = inject(DialogService);
  private readonly step = inject(DestroyRef);

  readonly isSubmitting = signal(false);
  readonly displayGenericErrorDialog = signal(false);
  readonly displayGenerationErrorDialog = signal(false);
  readonly displayInconsistentStateDialog = signal(false);

  /** The phone app has to know the code of a border router, whose own network it joins later. */
  registerLumo(request: AddDeviceRequest): void {
    const { deviceType, serialNumber: deviceSerial, code } = request;
    if (isThreadBorderRouterDevice(deviceType))
      void this.webView.sendMessageToMobile('registerDevice', { deviceSerial, authCode: code.authCode ?? '' });
    this.addDeviceToHome(request);
  }

  addDeviceToHome(request: AddDeviceRequest): void {
    const { deviceType, serialNumber, code } = request;
    this.isSubmitting.set(true);
    this.displayGenericErrorDialog.set(false);
    this.displayGenerationErrorDialog.set(false);
    this.displayInconsistentStateDialog.set(false);

    const result$ =
      isMatterDevice(deviceType) && code.passCode !== undefined
        ? this.crumbo.addMatterDevice(serialNumber, code.passCode)
        : this.crumbo.addDevice(serialNumber, code.authCode ?? '');
    result$.pipe(emptyOnFailure(), takeUntilDestroyed(this.step)).subscribe((result) => {
      if (result?.__typename === 'AddDeviceSuccess') return this.continueWith(request);
      this.isSubmitting.set(false);
      if (!result) return this.displayGenericErrorDialog.set(true);
      if (result.__typename === 'DeviceGenerationError') return this.displayGenerationErrorDialog.set(true);
      this.displayInconsistentStateDialog.set(true);
      this.tracker.trackConfirmAddDeviceFailed(result.__typename);
    });
  }

  /** Opens a dialog for each failure. To be called while the step is constructed. */
  showFailures(retry: () => void): void {
    this.showWhile(this.displayGenericErrorDialog, GenericErrorDialogComponent, (answer) => {
      if (answer === 'retry') retry();
    });
    this.showWhile(this.displayInconsistentStateDialog, InconsistentStateDialogComponent);
    this.showGenerationError();
  }

  showGenerationError(afterwards?: () => void): void {
    this.showWhile(this.displayGenerationErrorDialog, GenerationErrorDialogComponent, afterwards);
  }

  /** The step stays busy until the next one has taken its place, so that a second tap adds nothing twice. */
  handedOver(serial: string): void {
    this.isSubmitting.set(true);
    timer(NEXT_STEP_MS)
      .pipe(takeUntilDestroyed(this.step))
      .subscribe(() => this.isSubmitting.set(false));
    // A Matter device needs its codes once more, to be commissioned.
    if (this.storage.loadCode(serial)?.authCode) this.storage.remove(serial);
  }

  /** The home may have changed its product line, and has new rooms. */
  reloadHome(): void {
    this.homeFacade.loadHome();
    this.sync.triggerHomeReloadAll();
  }

  private continueWith({
    deviceType,
    serialNumber,
    bridge,
    nextStep,
    homeLumoConnectionStatus,
  }: AddDeviceRequest): void {
    this.handedOver(serialNumber);
    if (!isLumoDevice(deviceType)) {
      this.deviceFacade
        .loadDeviceList()
        .subscribe({ next: ({ length }) => this.tracker.setNumberOfDevices(length), error: () => undefined });
      if (nextStep) return nextStep();
      return this.addDeviceService.continuePreLineLumoInstallation(deviceType, serialNumber, bridge);
    }
    this.reloadHome();
    if (deviceType === DeviceType.Jt74) this.addDeviceService.navigateToLineLumoInstallation('uj-lumo-shortcut-option');
    else this.addDeviceService.continueToLineLumoInstallation(serialNumber, deviceType, true, homeLumoConnectionStatus);
  }

  private showWhile(
    isShown: WritableSignal<boolean>,
    component: ComponentType<unknown>,
    answered?: (answer: unknown) => void,
  ): void {
    effect((onCleanup) => {
      if (!isShown()) return;
      const dialog: DialogRef = untracked(() => this.dialogs.open(component, { disableClose: true, width: '300px' }));
      const answers = dialog.closed.subscribe((answer) => {
        isShown.set(false);
        answered?.(answer);
      });
      onCleanup(() => {
        answers.unsubscribe();
        dialog.close();
      });
    });
  }
}
