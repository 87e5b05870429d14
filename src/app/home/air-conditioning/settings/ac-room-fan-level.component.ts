/*
 * Offers the fan levels that the room's mode knows. AcSettingSelector runs the button and the
 * sheet, and this class gives it the options, the present level and the way to save one.
 */
import { Component, computed } from '@angular/core';
import { fanLevelLabel } from '../../../core/zones/ac-option-labels';
import { PanelBottomOverlayComponent } from '../../../ui-kit/panel/panel-bottom-overlay.component';
import { AcSettingSelector } from './ac-setting-selector';
import { OptionPictureComponent } from './option-picture.component';
import { ScrollableSelectorComponent } from './scrollable-selector.component';

@Component({
  selector: 'app-ac-room-fan-level',
  imports: [OptionPictureComponent, PanelBottomOverlayComponent, ScrollableSelectorComponent],
  templateUrl: './ac-setting-selector.html',
  styleUrl: './ac-setting-selector.css',
})
export class AcRoomFanLevelComponent extends AcSettingSelector {
  protected override readonly name = $localize`Fan Level`;
  protected override readonly description = $localize`Choose your desired fan level:`;

  /**
   * The level itself is the id, so save receives exactly the value that goes into the setting. A
   * mode without fan levels gives an empty list.
   */
  protected override readonly options = computed(() =>
    (this.abilities().fanLevel ?? []).map((value) => ({ id: value, label: fanLevelLabel(value), fanLevel: value })),
  );

  protected override current(): string | undefined {
    return this.room().setting.fanLevel;
  }

  protected override save(value: string): void {
    this.acRooms.updateSettings({ fanLevel: value });
  }
}
