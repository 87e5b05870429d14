/*
 * Puts the holiday page together from the period, the room temperatures and the hot water. The
 * last two inject `HolidayModeStore` themselves, whereas the period gets its dates as inputs and
 * reports a new period as an output.
 */
import { Component, inject } from '@angular/core';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SkillPageComponent } from '../../../ui-kit/pages/skill-page.component';
import { HolidayModeHotWaterTemperatureSelectionComponent } from './holiday-mode-hot-water-temperature-selection.component';
import { HolidayModeRoomTemperatureSelectionComponent } from './holiday-mode-room-temperature-selection.component';
import { HolidayModeStartEndSelectionComponent } from './holiday-mode-start-end-selection.component';
import { HolidayModeStore } from './holiday-mode.store';

@Component({
  selector: 'app-holiday-mode-settings',
  imports: [
    HolidayModeHotWaterTemperatureSelectionComponent,
    HolidayModeRoomTemperatureSelectionComponent,
    HolidayModeStartEndSelectionComponent,
    ListComponent,
    SkillPageComponent,
    SwitchRowComponent,
  ],
  templateUrl: './holiday-mode-settings.component.html',
})
export class HolidayModeSettingsComponent {
  /**
   * Not provided by this component, so the page and its parts get the same store from further up.
   */
  protected readonly store = inject(HolidayModeStore);

  constructor() {
    // Asked for on each opening, since the store may still hold what an earlier visit has loaded.
    this.store.load();
  }
}
