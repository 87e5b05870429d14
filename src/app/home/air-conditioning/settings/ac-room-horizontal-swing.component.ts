/*
 * Offers the horizontal swing states of the room's mode. The inherited selector decides between
 * toggling and opening the sheet, and it hands the chosen id to save, which passes it to the
 * shared draft.
 */
import { Component, computed } from '@angular/core';
import { swingLabel } from '../../../core/zones/ac-option-labels';
import { PanelBottomOverlayComponent } from '../../../ui-kit/panel/panel-bottom-overlay.component';
import { AcSettingSelector } from './ac-setting-selector';
import { OptionPictureComponent } from './option-picture.component';
import { ScrollableSelectorComponent } from './scrollable-selector.component';

@Component({
  selector: 'app-ac-room-horizontal-swing',
  imports: [OptionPictureComponent, PanelBottomOverlayComponent, ScrollableSelectorComponent],
  templateUrl: './ac-setting-selector.html',
  styleUrl: './ac-setting-selector.css',
})
export class AcRoomHorizontalSwingComponent extends AcSettingSelector {
  protected override readonly name = $localize`Horizontal Swing`;
  protected override readonly description = $localize`Choose your desired horizontal swing:`;

  /**
   * Filling horizontalSwing, and no other picture field, makes OptionPictureComponent draw the
   * view from above. The list follows the room's mode and is empty if the mode has no such swing.
   */
  protected override readonly options = computed(() =>
    (this.abilities().horizontalSwing ?? []).map((value) => ({
      id: value,
      label: swingLabel(value),
      horizontalSwing: value,
    })),
  );

  protected override current(): string | undefined {
    return this.room().setting.horizontalSwing;
  }

  protected override save(value: string): void {
    this.acRooms.updateSettings({ horizontalSwing: value });
  }
}
