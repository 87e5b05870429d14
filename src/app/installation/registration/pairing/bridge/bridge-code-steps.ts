/*
 * Takes the code of an internet bridge, by camera or by typing, and turns away codes of other
 * devices before anything is submitted. Both steps bring their input into a
 * RegistrationInformation and hand it to checkBridge(), the shared gate before check() and
 * submit(). accept() then stores the code and moves on with two serial numbers, that of the
 * waiting device and that of the bridge. Problems go through report(), and the templates react to
 * the problem signal.
 */
import { Component, computed, viewChild } from '@angular/core';
import { isInternetBridge } from '../../../../core/devices/device-models';
import { ThemedImageDirective } from '../../../../ui-kit/media/themed-image.directive';
import { DeviceRegistrationInfo } from '../../backend/crumbo-records';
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
import { CodeProblem, CodeStep } from '../../codes/code-step';
import { RegistrationRecord } from '../../codes/registration-info-storage.service';
import { injectShowUnsupportedDevice } from '../../dialogs/unsupported-device';
import { CodeProblemDialogComponent } from '../../entry/code-problem-dialog.component';
import { DEVICE_STEP } from '../device-step.component';

/** Base of the two steps that read the code of a bridge while another device waits for it. */
abstract class BridgeCodeStep extends CodeStep {
  protected openScanBridgeDialog(): void {
    this.report('not-a-bridge');
  }

  /**
   * The serial number alone decides whether this is a bridge. A complete code of another device
   * therefore ends in the not-a-bridge problem, without a request from here.
   */
  protected checkBridge(record: RegistrationInformation): void {
    if (isInternetBridge(record.serialNumber)) this.submit(this.check(record));
    else this.openScanBridgeDialog();
  }

  protected accept({ deviceSerial: nvSerialNumber }: DeviceRegistrationInfo, record: RegistrationRecord): void {
    // Saved under the serial number from the registration info, not the one that was read. The
    // next step gets the same number as nvSerialNumber and loads the code with it, so the two must
    // stay equal.
    this.storage.save({ ...record, serialNumber: nvSerialNumber });
    this.tracker.trackContinue('internet-bridge-found');
    // The spread keeps the waiting device in the parameters, so that the flow can return to it
    // after the bridge.
    this.goOn('internet-bridge-found', { only: { ...this.device, nvSerialNumber } });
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
  /**
   * Tries the meanings of a scan from the most specific down: a registration code, then a Matter
   * code, then an invalid one. Only the last is tracked with its text and format.
   */
  protected read({ text, format }: ScanResult): void {
    // The camera may deliver another scan while a code is being checked; that scan is dropped.
    if (this.isSubmitting()) return;
    const record = parseScannedRegistrationCode(text);
    if (record) return this.checkBridge(record);
    // A Matter code is readable but cannot be used here, so the user hears that it is not a bridge
    // rather than that the code is invalid.
    if (isMatterQrCode(text)) return this.openScanBridgeDialog();
    this.tracker.trackInvalidCodeScanned(text, format);
    this.report('invalid-code');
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
  /**
   * A required view child can be read only once the view exists. That holds in registerDevice(),
   * which the form in the template triggers.
   */
  private readonly form = viewChild.required(CodeFormComponent);
  private readonly showUnsupportedDevice = injectShowUnsupportedDevice();

  /** A wrong code shows below the fields, not in a dialog. */
  protected readonly registrationInfoValid = computed(() => this.problem() !== 'not-found');

  /**
   * Incomplete input is reported as not-found without being submitted, so it gets the same message
   * below the fields as a wrong code.
   */
  protected registerDevice(typed: RegistrationInformation): void {
    if (this.isSubmitting()) return;
    if (isCompleteRegistrationInfo(typed)) return this.checkBridge(typed);
    this.report('not-found');
    this.tracker.trackIncompleteRegistrationInfo(this.form().serial());
  }

  /**
   * An unsupported device has a dialog of its own. The problem is cleared before that opens,
   * because the template would otherwise show the general problem dialog too; other problems stay
   * as the base class reports them.
   */
  protected override report(problem: CodeProblem, reason?: string): void {
    super.report(problem, reason);
    if (problem !== 'unsupported') return;
    this.problem.set(undefined);
    this.showUnsupportedDevice();
  }
}
