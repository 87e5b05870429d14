/*
 * Turns the state of a refused permission into the text, labels and outputs of the shared confirm
 * dialog. The component decides nothing itself: it emits declined or settingsOpened, and the
 * parent acts on them and sets busy. For RESTRICTED the confirm button takes the label and the
 * effect of declining, so both ways out emit declined.
 */
import { Component, booleanAttribute, computed, input, output } from '@angular/core';
import type { LocationPermissionState } from '../../host/bridge/host-messages';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';

/**
 * Partial, because a state such as GRANTED has nothing to explain. The text is then empty.
 */
const MESSAGES: Partial<Record<LocationPermissionState, string>> = {
  DENIED: $localize`Geofencing needs the location of this phone. Allow access in the settings of your phone.`,
  INSUFFICIENT: $localize`Geofencing needs the precise location at all times, also while the app is closed. Allow this in the settings of your phone.`,
  RESTRICTED: $localize`Location access is restricted on this phone, for example by parental controls or by its administrator.`,
};

/** Explains a refused permission. A restricted one is not the user's to change, so it offers no way to the settings. */
@Component({
  selector: 'app-permission-refused-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      buttonsOnly
      stacked
      i18n-titleText
      titleText="Location access needed"
      [text]="text()"
      [message]="isRestricted()"
      [confirmText]="isRestricted() ? declineText : settingsText"
      [cancelText]="declineText"
      [busy]="busy()"
      (confirmed)="(isRestricted() ? declined : settingsOpened).emit()"
      (cancelled)="declined.emit()"
    />
  `,
  styles: ':host { display: none; }',
})
export class PermissionRefusedDialogComponent {
  readonly state = input.required<LocationPermissionState>();
  /**
   * The transform lets the bare attribute busy, written without a value, count as true.
   */
  readonly busy = input(false, { transform: booleanAttribute });
  readonly declined = output();
  readonly settingsOpened = output();

  protected readonly declineText = $localize`Continue without geofencing`;
  protected readonly settingsText = $localize`Open settings`;
  protected readonly text = computed(() => MESSAGES[this.state()] ?? '');
  protected readonly isRestricted = computed(() => this.state() === 'RESTRICTED');
}
