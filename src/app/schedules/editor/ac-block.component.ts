import { Component, inject, input, linkedSignal, signal, untracked } from '@angular/core';
import { ZoneCapabilitiesFacade } from '../../core/zones/zone-capabilities.facade';
import { AC_OFF, fitAcSetting } from './ac-setting';
import { BlockEditorComponent } from './block-editor.component';
import { BlockGeofencingComponent } from './block-geofencing.component';
import { RoomBlockEditor } from './room-block-editor';
import { SmartScheduleEditAcSettingsComponent } from './smart-schedule-edit-ac-settings.component';

/** Edits a block of air conditioning. A setting that was not touched may be saved whatever it says. */
@Component({
  selector: 'app-smart-schedule-edit-or-add-ac-block',
  imports: [BlockEditorComponent, BlockGeofencingComponent, SmartScheduleEditAcSettingsComponent],
  template: `
    <app-block-editor
      [titleText]="titleText()"
      [daysText]="daysText()"
      [start]="timeBlock()?.start"
      [end]="timeBlock()?.end"
      [busy]="isLoading() || isUpdating()"
      [canDelete]="showDelete()"
      [canSave]="isAcSettingValid() || !isAcSettingDirty()"
      (save)="emitBlock($event, setting())"
      (delete)="deleteBlock.emit()"
      (back)="goBack.emit()"
    >
      <app-smart-schedule-edit-ac-settings
        [roomId]="roomId()"
        [(setting)]="setting"
        [(isValid)]="isAcSettingValid"
        [(isDirty)]="isAcSettingDirty"
      />
      <app-block-geofencing afterTimes [(isOn)]="geolocationOverrideDisabled" />
    </app-block-editor>
  `,
})
export class AcBlockComponent extends RoomBlockEditor {
  private readonly capabilities = inject(ZoneCapabilitiesFacade);

  readonly roomId = input.required<number>();

  /** A new block starts with what the device proposes. */
  protected readonly setting = linkedSignal(
    () =>
      this.timeBlock()?.setting ??
      untracked(() => fitAcSetting({}, this.capabilities.getZoneCapabilitiesById(this.roomId()))) ??
      AC_OFF,
  );
  protected readonly isAcSettingValid = signal(true);
  protected readonly isAcSettingDirty = signal(false);
}
