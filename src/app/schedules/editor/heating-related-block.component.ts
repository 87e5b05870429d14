import { Component, computed, input, linkedSignal } from '@angular/core';
import { TemperatureScale } from '../../base/temperature/temperature';
import { BlockTimes } from '../../core/schedules/block-times';
import { ZoneType } from '../../core/zones/zone';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { powerLabel } from '../widgets/schedule-texts';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';
import { BlockEditorComponent } from './block-editor.component';
import { BlockGeofencingComponent } from './block-geofencing.component';
import { defaultTemperature } from './default-temperature';
import { RoomBlockEditor } from './room-block-editor';
import { SmartScheduleEditTemperatureComponent } from './smart-schedule-edit-temperature.component';

/** Edits a block of heating or of hot water. Without a scale the block is only on or off. */
@Component({
  selector: 'app-smart-schedule-edit-or-add-heating-related-block',
  imports: [
    BlockEditorComponent,
    BlockGeofencingComponent,
    ListComponent,
    SmartScheduleEditTemperatureComponent,
    SwitchRowComponent,
  ],
  template: `
    <app-block-editor
      [titleText]="titleText()"
      [daysText]="daysText()"
      [start]="timeBlock()?.start"
      [end]="timeBlock()?.end"
      [busy]="isLoading() || isUpdating()"
      [canDelete]="showDelete()"
      (save)="save($event)"
      (delete)="deleteBlock.emit()"
      (back)="goBack.emit()"
    >
      @if (temperatureScale(); as scale) {
        <app-smart-schedule-edit-temperature
          [heatingTitle]="heatingTitle()"
          [heatingActive]="heatingActive()"
          [temperature]="temperature()"
          [type]="roomType()"
          [min]="scale.min"
          [max]="scale.max"
          [step]="scale.step"
          (temperatureConfigurationChange)="
            heatingActive.set($event.heatingActive); temperature.set($event.temperature)
          "
        />
      } @else {
        <app-list [elevationLevel]="1"><app-switch-row [label]="heatingTitle()" [(isOn)]="heatingActive" /></app-list>
      }
      @if (showGeofencingControl()) {
        <app-block-geofencing afterTimes [(isOn)]="geolocationOverrideDisabled" />
      }
    </app-block-editor>
  `,
})
export class HeatingRelatedBlockComponent extends RoomBlockEditor {
  readonly roomType = input.required<ZoneType>();
  readonly temperatureScale = input<TemperatureScale>();

  protected readonly heatingTitle = computed(() => powerLabel(this.roomType()));
  protected readonly heatingActive = linkedSignal(() => this.timeBlock()?.setting.power !== 'OFF');
  protected readonly temperature = linkedSignal(() => this.timeBlock()?.setting.temperature);

  protected save(times: BlockTimes): void {
    const type = this.roomType();
    const scale = this.temperatureScale();
    const temperature =
      scale && this.heatingActive()
        ? (this.temperature() ?? defaultTemperature(type === 'HOT_WATER' ? type : 'HEATING', scale))
        : null;
    this.emitBlock(times, {
      ...this.timeBlock()?.setting,
      type,
      power: this.heatingActive() ? 'ON' : 'OFF',
      temperature,
    });
  }
}
