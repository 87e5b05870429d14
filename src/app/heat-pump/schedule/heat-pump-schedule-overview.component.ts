/*
 * Drives the page of the whole week: it derives the title and the weekdays to show, and passes
 * what the user does on to HeatPumpScheduleService. That service comes from the schedule's host
 * component and is shared with the day and block views, so opening a day here only sets state
 * there, and the host then swaps the view. Copying, pasting and changing the day type stay on this
 * page and end in a save by the service.
 */
import { Component, computed, inject } from '@angular/core';
import { ScheduleDayType } from '../../core/schedules/schedule';
import { onNavigationStart } from '../../host/navigation/on-navigation-start';
import {
  DayClipboard,
  ScheduleBlocksComponent,
  ScheduleCopyBtnComponent,
  ScheduleCopyBtnService,
  ScheduleDayTypeSelectionComponent,
  ScheduleDaysComponent,
  SchedulePasteBtnComponent,
  SheetChoice,
  Weekday,
  i18nWeekday,
  shownWeekdays,
} from '../../schedules';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { BottomOverlayComponent } from '../../ui-kit/panel/bottom-overlay.component';
import { HeatPumpDefaultTemperatureComponent } from './heat-pump-default-temperature.component';
import { HeatPumpScheduleService } from './heat-pump-schedule.service';
import { HeatingModeComponent } from './heating-mode.component';

/** The week at a glance, or the offer to overwrite one that cannot be edited here. */
@Component({
  selector: 'app-heat-pump-schedule-overview',
  imports: [
    BottomOverlayComponent,
    ButtonComponent,
    CardComponent,
    CardTitleComponent,
    HeatPumpDefaultTemperatureComponent,
    HeatingModeComponent,
    ScheduleBlocksComponent,
    ScheduleCopyBtnComponent,
    ScheduleDayTypeSelectionComponent,
    ScheduleDaysComponent,
    SchedulePasteBtnComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  providers: [ScheduleCopyBtnService],
  templateUrl: './heat-pump-schedule-overview.component.html',
  styleUrl: './heat-pump-schedule-overview.component.css',
})
export class HeatPumpScheduleOverviewComponent {
  protected readonly service = inject(HeatPumpScheduleService);

  protected readonly i18nWeekday = i18nWeekday;
  protected readonly copiedWeekday = new DayClipboard<Weekday>();
  protected readonly dayTypeSheet = new SheetChoice<ScheduleDayType>();
  protected readonly isInHeatingRoomGuidedMode = this.service.isRoomGuidedModeActive;
  /**
   * Follows the day type that the heat pump reports as active, so the list changes when the
   * service's details do, not when the sheet closes.
   */
  protected readonly relevantWeekdays = computed(() => shownWeekdays(this.service.scheduleDayType()));
  protected readonly heatPumpTitle = computed(() => {
    if (this.service.isHotWaterType()) return $localize`Hot Water Schedule`;
    return this.service.isHeatingType() ? $localize`Heating Schedule` : '';
  });

  constructor() {
    // The back button of the phone or of the browser closes an open sheet together with the page.
    onNavigationStart(() => this.closeDayTypeSheet());
  }

  protected openDay(weekday: Weekday, { target }: Event): void {
    // A click on a copy or paste button inside the day bubbles up to here as well, and must not
    // open the day too.
    const isOnButtons = (target as Element).closest('.day-buttons');
    if (!isOnButtons && !this.isInHeatingRoomGuidedMode()) this.service.editDayDetails(weekday);
  }

  protected paste(weekday: Weekday): void {
    // The clipboard hands over a weekday, not its blocks. The service looks up that day's blocks
    // when it builds the save, so a change made to the source day after copying is pasted too.
    void this.copiedWeekday.paste((copied) => this.service.copySchedule(copied, weekday));
  }

  protected closeDayTypeSheet(): void {
    const dayType = this.dayTypeSheet.close(this.service.scheduleDayType());
    // Without a day type from the sheet nothing is sent, and the copied weekday stays available.
    // This path also runs at the start of a navigation.
    if (!dayType) return;
    // Another day type can show other weekdays, so the copied one might no longer be on the page.
    this.copiedWeekday.clear();
    this.service.updateScheduleDayType(dayType);
  }
}
