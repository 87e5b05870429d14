/*
 * Confirms the removal of a phone and requests it from UsersSettingsService. Cancelling and
 * success are reported by separate outputs, and the dialog relies on its parent to take it down in
 * both cases.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { Person } from '../../core/people/person';
import { UsersSettingsService } from '../../core/people/users-settings.service';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';

/** Asks before a phone is removed from the home, and removes it. */
@Component({
  selector: 'app-remove-mobile-device-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      destructive
      i18n-titleText
      titleText="Remove Device"
      i18n-text
      text="Are you sure you want to remove this device of {{ user().name }}?"
      i18n-confirmText
      confirmText="Remove"
      [busy]="isLoading()"
      (confirmed)="remove()"
      (cancelled)="closeDialog.emit()"
    />
  `,
})
export class RemoveMobileDeviceDialogComponent {
  readonly mobileDeviceId = input.required<number>();
  readonly user = input.required<Person>();
  readonly closeDialog = output();
  /**
   * Emitted after a successful removal, in place of closeDialog.
   */
  readonly deviceRemoved = output();

  private readonly users = inject(UsersSettingsService);
  protected readonly isLoading = signal(false);

  protected remove(): void {
    // Keeps a second confirmation from sending another request.
    if (this.isLoading()) return;
    this.isLoading.set(true);
    this.users.removeDevice(this.mobileDeviceId()).subscribe({
      // The busy state is left on, so nothing can be confirmed again before the parent has closed
      // the dialog.
      next: () => this.deviceRemoved.emit(),
      // After a failure the dialog stays open and can be confirmed once more.
      error: () => this.isLoading.set(false),
    });
  }
}
