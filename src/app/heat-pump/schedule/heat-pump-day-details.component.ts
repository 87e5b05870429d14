import { Component, computed, inject } from '@angular/core';
import { ScheduleBlocksComponent, ScheduleTimeBlockCardComponent, i18nWeekday } from '../../schedules';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { HeatPumpScheduleService } from './heat-pump-schedule.service';
import { setpointText } from './setpoint-text';

/** The main blocks of one day. */
@Component({
  selector: 'app-heat-pump-day-details',
  imports: [
    ButtonComponent,
    ScheduleBlocksComponent,
    ScheduleTimeBlockCardComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './heat-pump-day-details.component.html',
})
export class HeatPumpDayDetailsComponent {
  protected readonly service = inject(HeatPumpScheduleService);

  protected readonly weekday = this.service.weekdayToEdit() ?? 'monday';
  protected readonly title = computed(() => i18nWeekday(this.weekday, this.service.scheduleDayType()));
  protected readonly blocks = computed(() => this.service.heatPumpUiSchedule()?.[this.weekday] ?? []);
  protected readonly mainUiScheduleBlockList = computed(() => this.blocks().filter(({ isMain }) => isMain));
  protected readonly blockType = computed(() =>
    this.service.isHotWaterType() ? 'HOT_WATER' : (this.service.mainTemperatureType() ?? undefined),
  );
  /** What holds between the blocks. Undefined where the heat pump rests there. */
  protected readonly fallbackText = computed(() => {
    const fallback = this.service.fallbackTemperature();
    return fallback?.value ? setpointText(fallback.value, fallback.step) : undefined;
  });
}
