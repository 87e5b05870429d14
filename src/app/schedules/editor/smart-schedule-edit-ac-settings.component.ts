/*
 * Edits the setting of an air conditioning and keeps it within what the device can do. The setting
 * model is the source: lastRunning remembers its last running state, and fitAcSetting turns that
 * into running, from which the offered options follow. User input goes through switchPower or
 * change into report, which writes the model and so starts the round again. Validity is derived
 * from the same signals and handed to the parent.
 */
import { Component, booleanAttribute, computed, effect, inject, input, linkedSignal, model } from '@angular/core';
import { ScheduleSetting } from '../../core/schedules/schedule';
import { fanLevelLabel, swingLabel } from '../../core/zones/ac-option-labels';
import { ZoneCapabilitiesFacade } from '../../core/zones/zone-capabilities.facade';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../ui-kit/lists/wheel-row.component';
import { TemperaturePickerComponent } from '../../ui-kit/pickers/temperature-picker.component';
import { OptionComponent } from '../../ui-kit/select/option.component';
import { SelectComponent } from '../../ui-kit/select/select.component';
import { ScheduleFrimModeIconComponent } from '../widgets/schedule-frim-mode-icon.component';
import { acModeText, degreesText } from '../widgets/schedule-texts';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';
import { AC_OFF, availableModes, fitAcSetting } from './ac-setting';

/** What an air conditioning is to do. It offers only what the device can do in the chosen mode. */
@Component({
  selector: 'app-smart-schedule-edit-ac-settings',
  imports: [
    ListComponent,
    ListItemComponent,
    OptionComponent,
    ScheduleFrimModeIconComponent,
    SelectComponent,
    SwitchRowComponent,
    TemperaturePickerComponent,
    WheelRowComponent,
  ],
  templateUrl: './smart-schedule-edit-ac-settings.component.html',
  styleUrl: './smart-schedule-edit-ac-settings.component.css',
  host: { class: 'settings-section' },
})
export class SmartScheduleEditAcSettingsComponent {
  private readonly capabilitiesFacade = inject(ZoneCapabilitiesFacade);

  readonly roomId = input.required<number>();
  readonly setting = model.required<ScheduleSetting>();
  /** The device can run the setting. */
  readonly isValid = model(true);
  /**
   * Set to true by report, so by user input and not by a setting that comes in from the parent.
   * Nothing here sets it back.
   */
  readonly isDirty = model(false);
  readonly showAwaySettingText = input(false, { transform: booleanAttribute });

  private readonly capabilities = computed(() => this.capabilitiesFacade.getZoneCapabilitiesById(this.roomId()));
  /** Switching off and on again brings the setting back. */
  private readonly lastRunning = linkedSignal<ScheduleSetting, Partial<ScheduleSetting>>({
    source: this.setting,
    // A setting that is off does not replace the remembered one: after cooling at 22 degrees and
    // then off, the cooling setting stays. When the very first setting is off, there is nothing to
    // remember and an empty object stands in.
    computation: (setting, previous) => (setting.power === 'ON' ? setting : (previous?.value ?? {})),
  });
  /**
   * What the device would run, worked out even while the power is off, so that switching on has
   * something to start from. It is empty when no fitting setting is found.
   */
  protected readonly running = computed(() => fitAcSetting(this.lastRunning(), this.capabilities()));
  protected readonly isOn = computed(() => this.setting().power === 'ON');
  protected readonly modes = computed(() => availableModes(this.capabilities()));
  /**
   * The capabilities of the current mode. Without a mode, or before the capabilities are there,
   * this is an empty object, so no option is offered.
   */
  protected readonly offered = computed(() => {
    const mode = this.running()?.mode;
    return (mode && this.capabilities()?.[mode]) ?? {};
  });

  /**
   * The const assertion keeps the option names as literal types, from which choose takes the type
   * of its parameter.
   */
  protected readonly choices = [
    { option: 'fanLevel', name: $localize`Fan Level`, label: fanLevelLabel },
    { option: 'verticalSwing', name: $localize`Vertical Swing`, label: swingLabel },
    { option: 'horizontalSwing', name: $localize`Horizontal Swing`, label: swingLabel },
  ] as const;
  protected readonly modeText = acModeText;
  protected readonly degreesText = degreesText;

  constructor() {
    // Off counts as valid whatever the capabilities say. A setting that is on is valid only if a
    // fitting one was found, so it is invalid as long as running is empty.
    effect(() => this.isValid.set(!this.isOn() || !!this.running()));
  }

  /**
   * Switching on takes up the fitted last setting; if there is none, the result is AC_OFF and the
   * power stays off.
   */
  protected switchPower(isOn: boolean): void {
    this.report((isOn && this.running()) || AC_OFF);
  }

  /**
   * Builds on running and not on setting, so the change starts from values already fitted. The
   * result is fitted again because the options differ by mode: a fan level of the old mode may be
   * missing in the new one.
   */
  protected change(changed: Partial<ScheduleSetting>): void {
    this.report(fitAcSetting({ ...this.running(), ...changed }, this.capabilities()) ?? AC_OFF);
  }

  protected choose(option: (typeof this.choices)[number]['option'], value: unknown): void {
    this.change({ [option]: value });
  }

  private report(setting: ScheduleSetting): void {
    this.isDirty.set(true);
    this.setting.set(setting);
  }
}
