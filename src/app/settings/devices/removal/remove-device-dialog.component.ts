/*
 * Sends the removal of a device up to twice, first without and then with `force`. The first
 * attempt doubles as the check: a refusal with status 412 swaps the dialog for the one about the
 * room, whose button repeats the request with `force` set. The inherited `remove` clears the busy
 * state after a failure, so that second button can be used.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject, input, signal } from '@angular/core';
import { tap } from 'rxjs';
import { DeviceSettingsService } from '../../../core/devices/device-settings.service';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { RemovalDialog } from './removal-dialog';

/** Removes an air-conditioning control. It asks a second time when the room would go with the device. */
@Component({
  selector: 'app-remove-device-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    @if (showRemoveLastDeviceConfirmation()) {
      <app-confirm-dialog
        destructive
        i18n-titleText
        titleText="The room this device is in will be deleted"
        i18n-text
        text="Removing the last device from a room will also delete the room."
        i18n-confirmText
        confirmText="Continue"
        [busy]="isLoading()"
        (confirmed)="removeDevice(true)"
        (cancelled)="canceled.emit()"
      />
    } @else {
      <app-confirm-dialog
        destructive
        i18n-titleText
        titleText="Remove device from home"
        i18n-text
        text="Are you sure you want to remove this device from home {{ homeName() }}?"
        i18n-confirmText
        confirmText="Remove device"
        [busy]="isLoading()"
        (confirmed)="removeDevice(false)"
        (cancelled)="canceled.emit()"
      />
    }
  `,
})
export class RemoveDeviceDialogComponent extends RemovalDialog {
  private readonly settings = inject(DeviceSettingsService);

  readonly homeName = input.required<string>();
  readonly serialNo = input.required<string>();

  /**
   * Nothing sets this back to false, so after a 412 the room question stays for the life of the
   * dialog.
   */
  protected readonly showRemoveLastDeviceConfirmation = signal(false);

  protected removeDevice(force: boolean): void {
    // This has to look at the failure inside the stream, because `remove` turns any error into a
    // plain `false` and the status is lost. Other statuses leave the present question open.
    const error = (failure: HttpErrorResponse): void => {
      if (failure.status === 412) this.showRemoveLastDeviceConfirmation.set(true);
    };
    void this.remove(this.settings.removeDeviceFromHome(this.serialNo(), force).pipe(tap({ error })));
  }
}
