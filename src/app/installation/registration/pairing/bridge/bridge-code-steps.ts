import { Component, DestroyRef, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isInternetBridge } from '../../../../core/devices/device-models';
import { ThemedImageDirective } from '../../../../ui-kit/media/themed-image.directive';
import { CrumboService, emptyOnFailure } from '../../backend/crumbo.service';
import { CodeCameraComponent } from '../../codes/code-camera.component';
import { CodeFormComponent } from '../../codes/code-form.component';
import { CodeHelpComponent } from '../../codes/code-help.component';
import {
  RegistrationInformation,
  isCompleteRegistrationInfo,
  isMatterQrCode,
  parseScannedRegistrationCode,
} from '../../codes/code-patterns';
import { ScanResult } from '../../codes/code-reader';
import { RegistrationInfoStorageService } from '../../codes/registration-info-storage.service';
import { injectShowUnsupportedDevice } from '../../dialogs/unsupported-device';
import { CodeProblem } from '../../entry/code-entry-step';
import { CodeProblemDialogComponent } from '../../entry/code-problem-dialog.component';
import { AddDeviceStep } from '../../frame/add-device-step';
import { DEVICE_STEP } from '../device-step.component';

/** Base of the two steps that read the code of a bridge while another device waits for it. */
abstract class BridgeCodeStep extends AddDeviceStep {
  private readonly crumbo = inject(CrumboService);
  private readonly storage = inject(RegistrationInfoStorageService);
  private readonly life = inject(DestroyRef);

  protected readonly isSubmitting = signal(false);
  protected readonly problem = signal<CodeProblem | undefined>(undefined);

  protected openScanBridgeDialog(): void {
    this.problem.set('not-a-bridge');
  }

  protected reportUnsupported(): void {
    this.problem.set('unsupported');
  }

  protected check(record: RegistrationInformation): void {
    if (!isInternetBridge(record.serialNumber)) return this.openScanBridgeDialog();
    this.problem.set(undefined);
    this.isSubmitting.set(true);
    this.crumbo
      .getDeviceRegistrationInfo(record.serialNumber, record.authCode)
      .pipe(emptyOnFailure(), takeUntilDestroyed(this.life))
      .subscribe((result) => {
        this.isSubmitting.set(false);
        switch (result?.__typename) {
          case 'DeviceRegistrationInfo':
            this.storage.save({ ...record, serialNumber: result.deviceSerial });
            return this.navigation.forward('internet-bridge-found', {
              only: { ...this.device, nvSerialNumber: result.deviceSerial },
            });
          case 'DeviceNotFoundError':
            this.tracker.trackAddDeviceFailed(record, 'notFound', false);
            return this.problem.set('not-found');
          case 'UnsupportedDeviceError':
            this.tracker.trackAddDeviceFailed(record, 'unsupportedDeviceError', false);
            return this.reportUnsupported();
          default:
            this.problem.set('failed');
        }
      });
  }
}

@Component({
  selector: 'app-scan-internet-bridge',
  imports: [DEVICE_STEP, CodeCameraComponent, CodeHelpComponent, CodeProblemDialogComponent],
  template: `
    <app-device-step
      i18n-titleText
      titleText="Add Nexlo"
      i18n-heading
      heading="Scan the code"
      [isLoading]="isSubmitting()"
    >
      <app-code-camera
        picture
        [busy]="isSubmitting()"
        [paused]="!!problem()"
        (scanned)="read($event)"
        (enterManually)="enterManually()"
      />
      <p i18n>Hold the QR code on the back of your Nexlo in front of the camera.</p>
      <app-code-help />
      <button kivoButton="secondary" type="button" i18n [disabled]="isSubmitting()" (click)="enterManually()">
        Enter code manually
      </button>
    </app-device-step>
    <app-code-problem-dialog [problem]="problem()" (closed)="problem.set(undefined)" />
  `,
})
export class ScanInternetBridgeComponent extends BridgeCodeStep {
  protected read({ text, format }: ScanResult): void {
    if (this.isSubmitting()) return;
    const record = parseScannedRegistrationCode(text);
    if (record) return this.check(record);
    if (isMatterQrCode(text)) return this.openScanBridgeDialog();
    this.tracker.trackInvalidCodeScanned(text, format);
    this.problem.set('invalid-code');
  }

  protected enterManually(): void {
    this.tracker.trackEnterRegistrationInfoManually();
    this.navigation.forward('manual-nv-registration', { only: this.device });
  }
}

@Component({
  selector: 'app-manual-nv-registration',
  imports: [DEVICE_STEP, CodeFormComponent, CodeProblemDialogComponent, ThemedImageDirective],
  template: `
    <app-device-step
      i18n-titleText
      titleText="Add Nexlo"
      i18n-heading
      heading="Enter the code"
      [isLoading]="isSubmitting()"
    >
      <img picture appThemedImage src="assets/images/add-device/label.svg" alt="" width="200" height="120" />
      <app-code-form
        #codes
        [busy]="isSubmitting()"
        [invalid]="!registrationInfoValid()"
        (submitted)="registerDevice($event)"
      />
      <button kivoButton type="submit" form="code-form" i18n [disabled]="!codes.canSubmit()">Register device</button>
    </app-device-step>
    @if (registrationInfoValid()) {
      <app-code-problem-dialog [problem]="problem()" (closed)="problem.set(undefined)" />
    }
  `,
  styles: 'app-code-form { display: block; margin-top: 16px; }',
})
export class ManualNvRegistrationComponent extends BridgeCodeStep {
  private readonly form = viewChild.required(CodeFormComponent);

  /** A wrong code shows below the fields, not in a dialog. */
  protected readonly registrationInfoValid = computed(() => this.problem() !== 'not-found');

  protected override readonly reportUnsupported = injectShowUnsupportedDevice();

  protected registerDevice(typed: RegistrationInformation): void {
    if (this.isSubmitting()) return;
    if (isCompleteRegistrationInfo(typed)) return this.check(typed);
    this.problem.set('not-found');
    this.tracker.trackIncompleteRegistrationInfo(this.form().serial());
  }
}
