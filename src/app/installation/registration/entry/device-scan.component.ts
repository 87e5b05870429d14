/*
 * Reads codes with the camera in the page and sorts them by what they hold. A text that parses
 * into a record goes through the check of the base class; other texts end as a problem or are
 * handed to the phone app's scanner. The camera is paused while a problem is set, and closing the
 * dialog clears the problem, which lets the camera go on.
 */
import { Component } from '@angular/core';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { CodeCameraComponent } from '../codes/code-camera.component';
import { CodeHelpComponent } from '../codes/code-help.component';
import { isMatterQrCode, parseScannedRegistrationCode } from '../codes/code-patterns';
import { ScanResult } from '../codes/code-reader';
import { CodeEntryStep } from './code-entry-step';
import { CodeProblemDialogComponent } from './code-problem-dialog.component';

@Component({
  selector: 'app-device-scan',
  imports: [ButtonComponent, CodeCameraComponent, CodeHelpComponent, CodeProblemDialogComponent, MessagePageComponent],
  template: `
    <app-message-page
      i18n-titleText
      titleText="Add device"
      rightButton="CLOSE"
      i18n-heading
      heading="Scan the code"
      [isLoading]="isSubmitting()"
      (rightBtnClick)="close()"
    >
      <app-code-camera
        picture
        [busy]="isSubmitting()"
        [paused]="!!problem()"
        (scanned)="read($event)"
        (enterManually)="enterManually()"
      />
      <p i18n>Hold the QR code on the device’s label in front of the camera.</p>
      <app-code-help />
      <button kivoButton="secondary" type="button" i18n [disabled]="isSubmitting()" (click)="enterManually()">
        Enter code manually
      </button>
    </app-message-page>
    <app-code-problem-dialog
      [problem]="problem()"
      (closed)="problem.set(undefined)"
      (help)="openAlreadyRegisteredHelp()"
    />
  `,
})
export class DeviceScanComponent extends CodeEntryStep {
  /**
   * With this value the base class tracks and stores the serial number read from the code, while
   * manual entry uses the one in the backend's answer. It also selects the list of models that may
   * move here from another home.
   */
  protected readonly way = 'camera';

  /**
   * A scan that arrives during a check is dropped, so two checks cannot overlap. The registration
   * format is tried first; what remains is an invalid code unless it is a Matter QR code, which
   * needs the phone app.
   */
  protected read({ text, format }: ScanResult): void {
    if (this.isSubmitting()) return;
    const record = parseScannedRegistrationCode(text);
    if (record) return this.submit(this.check(record));
    if (!isMatterQrCode(text)) {
      this.tracker.trackInvalidCodeScanned(text, format);
      this.report('invalid-code');
    }
    // Only the phone app's own scanner learns the serial number of a Matter device.
    else if (this.isWebView) this.navigation.handBackToScanner();
    else this.report('app-required');
  }

  protected enterManually(): void {
    this.tracker.trackEnterRegistrationInfoManually();
    this.navigation.forward('manual-registration', { only: {} });
  }
}
