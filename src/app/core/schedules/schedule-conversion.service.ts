/*
 * Translates blocks and away configurations between the backend's form, where a temperature is an
 * `ApiTemperature`, and the application's, where it is a plain number or null. Both directions run
 * a setting through the same three steps: copy it with its temperature converted, drop a mode that
 * does not belong to it, then let the air conditioning service adapt the copy. The public methods
 * add what differs between a block and an away configuration.
 */
import { Injectable, inject } from '@angular/core';
import { ApiTemperature } from '../../base/temperature/temperature';
import { TemperatureService } from '../../base/temperature/temperature.service';
import { AcCompatibilityService } from '../zones/ac-compatibility.service';
import { AwayConfiguration, ScheduleBlock, ScheduleSetting } from './schedule';

type ApiScheduleSetting = Omit<ScheduleSetting, 'temperature'> & { temperature?: ApiTemperature | null };
export type ApiScheduleBlock = Omit<ScheduleBlock, 'setting'> & { setting: ApiScheduleSetting };
export type ApiAwayConfiguration = Omit<AwayConfiguration, 'minimumAwayTemperature' | 'setting'> & {
  minimumAwayTemperature?: ApiTemperature | null;
  setting?: ApiScheduleSetting | null;
};

/** Between the main backend's schedules and the application's. Fields unknown here pass through. */
@Injectable({ providedIn: 'root' })
export class ScheduleConversion {
  private readonly temperatures = inject(TemperatureService);
  private readonly acCompatibility = inject(AcCompatibilityService);

  blockFromApi(block: ApiScheduleBlock): ScheduleBlock {
    return { ...block, setting: this.settingFromApi(block.setting) };
  }

  blockToApi(zoneId: number, block: ScheduleBlock): ApiScheduleBlock {
    const setting = this.settingToApi(zoneId, block.setting);
    // `toApi` gives null for a missing temperature. The key is removed so that the request carries
    // no temperature at all instead of a null.
    if (!setting.temperature) delete setting.temperature;
    return { ...block, setting };
  }

  awayConfigurationFromApi(configuration: ApiAwayConfiguration): AwayConfiguration {
    const { type, minimumAwayTemperature, setting } = configuration;
    // Heating is described by its minimum temperature and other types by a setting, so the field
    // that does not apply is set to null whatever the backend sent.
    if (type === 'HEATING') {
      return { ...configuration, minimumAwayTemperature: this.fromApi(minimumAwayTemperature), setting: null };
    }
    return { ...configuration, minimumAwayTemperature: null, setting: setting && this.settingFromApi(setting) };
  }

  awayConfigurationToApi(zoneId: number, configuration: AwayConfiguration): ApiAwayConfiguration {
    const { setting, minimumAwayTemperature, ...rest } = configuration;
    // `setting` was taken out of `rest` above, so a heating request does not carry it. For the
    // other types the minimum temperature stays out in the same way.
    if (rest.type === 'HEATING') return { ...rest, minimumAwayTemperature: this.toApi(minimumAwayTemperature) };
    // A missing setting goes out as it came, because `settingToApi` reads fields of its argument
    // and would throw on null.
    if (!setting) return { ...rest, setting };
    const apiSetting = this.settingToApi(zoneId, setting);
    if (!apiSetting.temperature) delete apiSetting.temperature;
    return { ...rest, setting: apiSetting };
  }

  private settingFromApi(apiSetting: ApiScheduleSetting): ScheduleSetting {
    // The next two calls change this object in place and their results are not used, so they must
    // work on the copy and not on the caller's setting.
    const setting: ScheduleSetting = { ...apiSetting, temperature: this.fromApi(apiSetting.temperature) };
    this.dropForeignMode(setting);
    this.acCompatibility.convertOldSettingsToNew(setting);
    return setting;
  }

  private settingToApi(zoneId: number, setting: ScheduleSetting): ApiScheduleSetting {
    const apiSetting: ApiScheduleSetting = { ...setting, temperature: this.toApi(setting.temperature) };
    this.dropForeignMode(apiSetting);
    this.acCompatibility.convertNewSettingsToOld(zoneId, apiSetting);
    return apiSetting;
  }

  private dropForeignMode(setting: Pick<ScheduleSetting, 'type' | 'mode'>): void {
    if (setting.type !== 'AIR_CONDITIONING' || !setting.mode) delete setting.mode;
  }

  private fromApi(temperature: ApiTemperature | null | undefined): number | null {
    return temperature ? this.temperatures.normalizeTemperature(temperature) : null;
  }

  private toApi(value: number | null | undefined): ApiTemperature | null {
    // The check is for a number and not for truthiness, so 0 degrees is converted like any other
    // value.
    return typeof value === 'number' ? this.temperatures.convertToTemperatureApi({ value }) : null;
  }
}
