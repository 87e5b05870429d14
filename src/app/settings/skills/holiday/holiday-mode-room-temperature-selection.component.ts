/*
 * Offers the temperatures for the holiday, as one row for all rooms or a row for each room,
 * depending on `activeMode` in the store. Tab, rows and texts are all derived from the store, and
 * a pick goes back there, so the rows change when the store does.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../../ui-kit/lists/wheel-row.component';
import { TemperatureOrOffPickerComponent } from '../../../ui-kit/pickers/temperature-or-off-picker.component';
import { TabGroupComponent } from '../../../ui-kit/tabs/tab-group.component';
import { TabComponent } from '../../../ui-kit/tabs/tab.component';
import { degrees } from '../degrees';
import { HolidayRoomSetting } from './holiday-mode';
import { HolidayModeStore } from './holiday-mode.store';

interface Row {
  /** Absent in the one row for all rooms. */
  roomId?: number;
  roomName: string;
  setting: HolidayRoomSetting;
}

@Component({
  selector: 'app-holiday-mode-room-temperature-selection',
  imports: [
    ListComponent,
    NgTemplateOutlet,
    TabComponent,
    TabGroupComponent,
    TemperatureOrOffPickerComponent,
    WheelRowComponent,
  ],
  templateUrl: './holiday-mode-room-temperature-selection.component.html',
})
export class HolidayModeRoomTemperatureSelectionComponent {
  protected readonly store = inject(HolidayModeStore);
  /**
   * The `!` needs a loaded mode, so the template may read this only once the store has one.
   */
  private readonly settings = computed(() => this.store.mode()!.roomSettings);

  protected readonly tab = computed(() => (this.settings().activeMode === 'ALL_ROOMS' ? 0 : 1));
  protected readonly rows = computed<Row[]>(() =>
    this.tab() === 0
      ? [{ roomName: $localize`Each Room`, setting: this.settings().allRoomTemperatureSettings }]
      : this.settings().roomTemperatures,
  );
  /** Another tab, or switching holiday mode off, collapses the row. */
  protected readonly expandedRow = linkedSignal<unknown, number | undefined>({
    // The array is new on each run, so a change of either signal counts as a new source and resets
    // the row. Between such changes the signal can be set to the row that is open.
    source: () => [this.tab(), this.store.enabled()],
    computation: () => undefined,
  });

  protected temperatureOf({ setting }: Row): number | null {
    // Null stands for off, as in `pick`. A setting that is on but has no temperature gives null
    // too, so `textOf` shows it as off.
    return setting.power === 'ON' ? (setting.temperature?.value ?? null) : null;
  }

  protected textOf(row: Row): string {
    const temperature = this.temperatureOf(row);
    // The precision of 0.5 keeps half degrees, as in "21.5°"; the default of 1 is for whole ones.
    return temperature === null ? $localize`Off` : degrees(temperature, 0.5);
  }

  protected pick({ roomId }: Row, temperature: number | null): void {
    // Compared with undefined, because a plain truth test would take a room with the id 0 for the
    // row of all rooms.
    if (roomId === undefined) this.store.setAllRoomTemperature(temperature);
    else this.store.setRoomTemperature({ roomId, temperature });
  }
}
