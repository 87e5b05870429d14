/*
 * Lets the user pick how far the room may drift from the set temperature before the AC turns on.
 * The picker writes into the form control of `thermostatConfig`, which also supplies the busy
 * state, saving and going back. Nothing is sent until the checkmark calls `config.save()`.
 */
import { Component, inject } from '@angular/core';
import { TemperatureService } from '../../../base/temperature/temperature.service';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../../ui-kit/lists/wheel-row.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { TemperaturePickerComponent } from '../../../ui-kit/pickers/temperature-picker.component';
import { exactDegreesText } from '../../devices/offset/exact-degrees-text';
import { DEFAULT_HYSTERESIS, thermostatConfig } from './thermostat-config';

/**
 * When the picker emits null or undefined, the control is set to the value it already has, so it
 * doesn't become empty.
 */
@Component({
  selector: 'app-ac-acceptance-range-selection',
  imports: [ListComponent, SettingsPageComponent, SvgSymbolDirective, TemperaturePickerComponent, WheelRowComponent],
  template: `
    <app-settings-page
      rightButton="CHECKMARK"
      [titleText]="title"
      [loading]="config.busy()"
      (backClick)="config.goBack()"
      (rightClick)="config.save()"
    >
      <section class="settings-section">
        <app-list>
          <app-wheel-row [label]="title" [value]="exactDegreesText(config.value())">
            <svg icon appSvgSymbol="temperature" aria-hidden="true"></svg>
            <app-temperature-picker
              [elevationLevel]="0"
              [step]="0.1"
              [min]="0.1"
              [max]="max"
              [value]="config.value()"
              (valueChange)="config.control.setValue($event ?? config.value())"
            />
          </app-wheel-row>
        </app-list>
        <p class="settings-hint" i18n>Your AC turns on when the room is this far from the set temperature.</p>
      </section>
    </app-settings-page>
  `,
})
export class AcAcceptanceRangeSelectionComponent {
  protected readonly title = $localize`Acceptance range`;
  /**
   * The default parameter steps in only for undefined: with nothing stored the page starts at 0.5,
   * while a stored 1.2 stays 1.2. That proposed 0.5 is not equal to the stored undefined, so it
   * counts as a change.
   */
  protected readonly config = thermostatConfig('hysteresis', (stored = DEFAULT_HYSTERESIS) => stored);
  /**
   * Read once when the page is created. The wheel runs from 0.1 to 2 for Celsius and to 4
   * otherwise, in steps of 0.1.
   */
  protected readonly max = inject(TemperatureService).isCelsius() ? 2 : 4;
  protected readonly exactDegreesText = exactDegreesText;
}
