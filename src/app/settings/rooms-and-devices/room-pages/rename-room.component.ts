/*
 * Edits the name of the current room in a single text field, saved by the button or the Enter key.
 * The field starts with the stored name, and each input event updates the name signal, on which
 * validity depends. A save tells the web view sync to reload the home's rooms both before the
 * request and after its success, then leaves the page.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { WebViewSyncService } from '../../../background/web-view-life/web-view-sync.service';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { injectLeave } from '../../../host/navigation/leave';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { FormFieldInputDirective } from '../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../ui-kit/lists/form-field.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { CurrentRoom } from '../room/current-room.service';
import { MAX_ROOM_NAME_LENGTH, isRoomName } from '../room-name';

@Component({
  selector: 'app-rename-room',
  imports: [ButtonComponent, FormFieldComponent, FormFieldInputDirective, SettingsPageComponent],
  template: `
    <app-settings-page [titleText]="storedName()" [loading]="isUpdating()">
      <app-form-field
        i18n-label
        label="Room Name"
        i18n-errorMsg
        errorMsg="Enter a name of 2 to 40 characters."
        [error]="!isValid()"
      >
        <input
          #field
          appFormFieldInput
          id="roomName"
          type="text"
          required
          autocomplete="off"
          enterkeyhint="done"
          [attr.maxlength]="maxLength"
          [value]="name()"
          (input)="name.set(field.value)"
          (keydown.enter)="updateRoomName()"
        />
      </app-form-field>
      <button footer kivoButton type="button" i18n [disabled]="!isValid()" (click)="updateRoomName()">Save</button>
    </app-settings-page>
  `,
})
export class RenameRoomComponent {
  private readonly facade = inject(RoomsAndDevicesFacade);
  private readonly sync = inject(WebViewSyncService);
  private readonly room = inject(CurrentRoom);
  private readonly leave = injectLeave();

  protected readonly maxLength = MAX_ROOM_NAME_LENGTH;
  protected readonly isUpdating = toSignal(this.facade.isUpdating$);
  protected readonly storedName = computed(() => this.room.setting()?.roomName ?? '');
  /**
   * Starts as the stored name, takes what the user types, and falls back to the stored name
   * whenever that changes. A refresh of the setting that brings the same name leaves the typed
   * text alone.
   */
  protected readonly name = linkedSignal(this.storedName);
  /**
   * A single letter between blanks fails, as only 1 of the 2 needed characters remains after
   * trimming.
   */
  protected readonly isValid = computed(() => isRoomName(this.name()));

  protected updateRoomName(): void {
    // The Enter key gets here without passing the button and its disabled state, so both
    // conditions are checked again.
    if (!this.isValid() || this.isUpdating()) return;
    // Sent before the outcome is known, so a rename that fails triggers it as well.
    this.sync.triggerHomeReloadRooms();
    this.facade.renameRoom(this.room.id(), this.name()).subscribe((isSaved) => {
      if (!isSaved) return;
      // The home web view may have reloaded its rooms before the new name was stored.
      this.sync.triggerHomeReloadRooms();
      this.leave();
    });
  }
}
