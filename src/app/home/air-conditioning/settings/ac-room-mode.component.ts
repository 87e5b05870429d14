/*
 * Offers the modes found in the room's capabilities and switches between them. A different mode is
 * sent together with its remembered values, and updateSettings then fits the result to what that
 * mode can do.
 */
import { Component, computed } from '@angular/core';
import { AcCapabilityRules } from '../../../core/zones/ac-capability-rules';
import { acModesOf } from '../../../core/zones/ac-last-used-settings';
import { AcMode } from '../../../core/zones/zone';
import { PanelBottomOverlayComponent } from '../../../ui-kit/panel/panel-bottom-overlay.component';
import { acModeName, modeSymbol } from '../ac-modes';
import { AcSettingSelector } from './ac-setting-selector';
import { OptionPictureComponent } from './option-picture.component';
import { ScrollableSelectorComponent } from './scrollable-selector.component';

@Component({
  selector: 'app-ac-room-mode',
  imports: [OptionPictureComponent, PanelBottomOverlayComponent, ScrollableSelectorComponent],
  templateUrl: './ac-setting-selector.html',
  styleUrl: './ac-setting-selector.css',
})
export class AcRoomModeComponent extends AcSettingSelector {
  protected override readonly name = $localize`Mode`;
  protected override readonly description = $localize`Choose your desired mode:`;
  /**
   * The button keeps naming the room's own mode while the strip moves, because shownOption then
   * reads current() instead of the strip's selection.
   */
  protected override readonly followsStrip = false;

  protected override readonly options = computed(() =>
    acModesOf(this.room().acCapabilities).map((mode) => ({
      id: mode,
      label: acModeName(mode),
      icon: modeSymbol(mode),
    })),
  );

  protected override current(): string | undefined {
    return this.room().setting.mode;
  }

  /** A new mode brings back its last settings. The present mode keeps what was just set. */
  protected override save(value: string): void {
    const mode = value as AcMode;
    const { type, acCapabilities, lastUsedSettings } = this.room();
    if (mode === this.current()) return this.acRooms.updateSettings({ mode });
    // Without a temperature there is no slider that could switch the room on afterwards.
    const hasSlider = AcCapabilityRules.canSetTemperature(type, acCapabilities, mode);
    // The mode comes after the remembered values so that they cannot override it. If nothing is
    // remembered, the spread adds nothing. A mode with a slider gets no explicit power here, so
    // choosing it does not by itself force the room on.
    this.acRooms.updateSettings({ ...lastUsedSettings[mode], mode, ...(!hasSlider && { power: 'ON' }) });
  }
}
