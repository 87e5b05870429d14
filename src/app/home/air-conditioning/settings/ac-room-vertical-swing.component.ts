/*
 * Offers the vertical swing states of the room's mode. The base class keeps the selection while
 * the sheet is open and calls save on the way out, or at once when there are just two states.
 */
import { Component, computed } from '@angular/core';
import { swingLabel } from '../../../core/zones/ac-option-labels';
import { PanelBottomOverlayComponent } from '../../../ui-kit/panel/panel-bottom-overlay.component';
import { AcSettingSelector } from './ac-setting-selector';
import { OptionPictureComponent } from './option-picture.component';
import { ScrollableSelectorComponent } from './scrollable-selector.component';

@Component({
  selector: 'app-ac-room-vertical-swing',
  imports: [OptionPictureComponent, PanelBottomOverlayComponent, ScrollableSelectorComponent],
  templateUrl: './ac-setting-selector.html',
  styleUrl: './ac-setting-selector.css',
})
export class AcRoomVerticalSwingComponent extends AcSettingSelector {
  protected override readonly name = $localize`Vertical Swing`;
  protected override readonly description = $localize`Choose your desired vertical swing:`;

  /**
   * The state is both the id that save gets back and the value that OptionPictureComponent draws
   * from the side. Without this ability in the mode, the list is empty.
   */
  protected override readonly options = computed(() =>
    (this.abilities().verticalSwing ?? []).map((value) => ({
      id: value,
      label: swingLabel(value),
      verticalSwing: value,
    })),
  );

  protected override current(): string | undefined {
    return this.room().setting.verticalSwing;
  }

  protected override save(value: string): void {
    this.acRooms.updateSettings({ verticalSwing: value });
  }
}
