import { Component, Injector, afterNextRender, computed, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { AwayConfiguration, RoomScheduleData, ScheduleSetting } from '../../core/schedules/schedule';
import { FeedbackCardComponent } from '../../support';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { AC_OFF } from '../editor/ac-setting';
import { defaultTemperature } from '../editor/default-temperature';
import { SmartScheduleEditAcSettingsComponent } from '../editor/smart-schedule-edit-ac-settings.component';
import {
  SmartScheduleEditTemperatureComponent,
  TemperatureConfiguration,
} from '../editor/smart-schedule-edit-temperature.component';
import { powerLabel } from '../widgets/schedule-texts';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';
import { AwayDraft } from './away-draft.service';
import { preHeatValueOf, preheatingLevelOf } from './pre-heat-levels';
import { PreHeatSliderComponent } from './pre-heat-slider.component';
import { VelinoBadgeComponent } from './velino-badge.component';

/** What a room does while nobody is at home. */
@Component({
  selector: 'app-room-away-settings',
  imports: [
    FeedbackCardComponent,
    ListComponent,
    PreHeatSliderComponent,
    SmartScheduleEditAcSettingsComponent,
    SmartScheduleEditTemperatureComponent,
    SwitchRowComponent,
    VelinoBadgeComponent,
  ],
  templateUrl: './room-away-settings.component.html',
  styles: `
    .with-badge {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 8px;
      align-items: center;
    }
  `,
  host: { class: 'settings-stack' },
})
export class RoomAwaySettingsComponent {
  readonly room = input.required<RoomScheduleData['room']>();
  readonly awayConfiguration = input.required<AwayConfiguration>();

  private readonly draft = inject(AwayDraft);
  private readonly injector = inject(Injector);
  private readonly slider = viewChild(PreHeatSliderComponent);
  private readonly shown = computed(() => ({ ...this.awayConfiguration(), ...this.draft.changes() }));
  private readonly isHeating = computed(() => this.room().type === 'HEATING');

  protected readonly isLineLumo = toSignal(inject(IS_LINE_LUMO), { initialValue: false });
  protected readonly label = computed(() => powerLabel(this.room().type));
  protected readonly awaySetting = computed(() => this.shown().setting ?? AC_OFF);
  protected readonly preHeatingValue = computed(() => preHeatValueOf(this.shown().preheatingLevel));
  /** A heated room is off at the lowest temperature of its scale. */
  protected readonly minimumAwayTemperatureActive = computed(() => {
    const { minimumAwayTemperature, setting } = this.shown();
    if (!this.isHeating()) return setting?.power === 'ON';
    return setting?.power !== 'OFF' && (minimumAwayTemperature ?? 0) > (this.room().temperatureScale?.min ?? 0);
  });
  protected readonly minimumAwayTemperature = computed(() => {
    const { minimumAwayTemperature, setting } = this.shown();
    if (!this.isHeating()) return setting?.temperature;
    return this.minimumAwayTemperatureActive() ? minimumAwayTemperature : null;
  });
  protected readonly proposal = computed(() => {
    const scale = this.room().temperatureScale;
    return scale && this.isHeating() ? defaultTemperature('AWAY', scale) : undefined;
  });

  /** The wheel of a heated room ends above the temperature that means off, or it would vanish under the finger. */
  protected lowestOf(min: number): number {
    return this.isHeating() ? min + 1 : min;
  }

  protected onTemperatureConfigurationChange({ heatingActive, temperature }: TemperatureConfiguration): void {
    const { type, temperatureScale } = this.room();
    const power = heatingActive ? 'ON' : 'OFF';
    const changes: Partial<AwayConfiguration> = this.isHeating()
      ? { setting: { type, power }, minimumAwayTemperature: heatingActive ? temperature : temperatureScale?.min }
      : { setting: { type, power, temperature: heatingActive ? temperature : null } };
    if (heatingActive === this.minimumAwayTemperatureActive()) this.draft.changeSoon(changes);
    else this.draft.changeNow(changes);
  }

  protected onHotWaterAwayPowerChange(isOn: boolean): void {
    const temperature = this.minimumAwayTemperature();
    this.draft.changeNow({ setting: { type: 'HOT_WATER', power: isOn ? 'ON' : 'OFF', temperature } });
  }

  protected onAcSettingChange(setting: ScheduleSetting): void {
    this.draft.changeSoon({ setting });
  }

  protected onPreHeatingChange(level: number | null): void {
    if (level === this.preHeatingValue()) return;
    this.draft.changeNow({ preheatingLevel: preheatingLevelOf(level ?? 0) });
    // A change that is refused before the next drawing never reaches the binding.
    afterNextRender(() => this.slider()?.writeValue(this.preHeatingValue()), { injector: this.injector });
  }
}
