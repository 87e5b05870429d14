/*
 * Holds the contents of three dialogs for a failed attempt to add a device. Two of them share a
 * template and a base class, whose dialog reference can close with the result 'retry'; the third
 * has its own text and leads to an article about device generations. None of them repeats a
 * request itself: that is left to the opener, which sees how the dialog was closed.
 */
import { DialogRef } from '@angular/cdk/dialog';
import { Component, inject } from '@angular/core';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { DIALOG_V2_SLOTS } from '../../../ui-kit/dialog/dialog-v2-slots';
import { AddDeviceDatadogRumService } from '../frame/add-device-datadog-rum.service';
import { injectOpenArticle } from './open-article';

// The dialogs about a device that could not be added. `DialogService` opens them.

const SPACED_BUTTONS = 'button + button { margin-top: 8px; }';

abstract class RetryDialog {
  /**
   * The function is fetched in a field because injectOpenArticle calls inject, which works while
   * the component is constructed but not in a click handler.
   */
  private readonly openArticle = injectOpenArticle();
  protected readonly dialog = inject<DialogRef<'retry'>>(DialogRef);

  protected openSupport(): void {
    // Closes without a result, so an opener that waits for 'retry' sends nothing again.
    this.dialog.close();
    this.openArticle('howToContactSupport');
  }
}

/** The request has failed. */
@Component({
  selector: 'app-generic-error-dialog',
  imports: [ButtonComponent, ...DIALOG_V2_SLOTS],
  templateUrl: './retry-dialog.html',
  styles: SPACED_BUTTONS,
})
export class GenericErrorDialogComponent extends RetryDialog {}

/** The backend has refused a device that it had offered. */
@Component({
  selector: 'app-inconsistent-state-dialog',
  imports: [ButtonComponent, ...DIALOG_V2_SLOTS],
  templateUrl: './retry-dialog.html',
  styles: SPACED_BUTTONS,
})
export class InconsistentStateDialogComponent extends RetryDialog {}

/** The device belongs to another product line than the home. */
@Component({
  selector: 'app-generation-error-dialog',
  imports: [ButtonComponent, ...DIALOG_V2_SLOTS],
  template: `
    <app-dialog-v2-header i18n>Cannot be registered</app-dialog-v2-header>
    <app-dialog-v2-body i18n
      >This device is not compatible with your existing kivo⁠° devices.&nbsp;<span
        >Please follow the additional steps to install your device.</span
      ></app-dialog-v2-body
    >
    <app-dialog-v2-footer stacking="vertical">
      <button kivoButton type="button" i18n (click)="openNextSteps()">Continue to next steps</button>
      <button kivoButton="secondary" type="button" i18n (click)="dialog.close()">Close</button>
    </app-dialog-v2-footer>
  `,
  styles: SPACED_BUTTONS,
})
export class GenerationErrorDialogComponent {
  private readonly tracker = inject(AddDeviceDatadogRumService);
  private readonly openArticle = injectOpenArticle();
  protected readonly dialog = inject(DialogRef);

  /**
   * AddDeviceProcessingService subscribes to the closing of this dialog and then sets its signal
   * back to false, so the dialog has to be closed here as well as by the second button.
   */
  protected openNextSteps(): void {
    this.tracker.trackHelpCenterOpened('incompatible-device-generation');
    this.openArticle('deviceGenerations');
    this.dialog.close();
  }
}
