/*
 * Edits the shortest time that the AC stays on or off, in seconds, with a wheel that shows
 * minutes. As on the acceptance range page, `thermostatConfig` holds the form, and the checkmark
 * saves it.
 */
import { Component } from '@angular/core';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../../ui-kit/lists/wheel-row.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { TimePickerV2Component } from '../../../ui-kit/pickers/time-picker-v2.component';
import { minutesText, thermostatConfig } from './thermostat-config';

/**
 * Serves as the lower end of the wheel and as the floor of the starting value, so the page can't
 * start below what the wheel offers.
 */
const SHORTEST_SECONDS = 60;

/**
 * An empty value from the picker becomes 60 seconds, not zero.
 */
@Component({
  selector: 'app-ac-min-on-off-selection',
  imports: [ListComponent, SettingsPageComponent, SvgSymbolDirective, TimePickerV2Component, WheelRowComponent],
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
          <app-wheel-row [label]="title" [value]="minutesText(config.value())">
            <svg icon appSvgSymbol="timer" aria-hidden="true"></svg>
            <app-time-picker-v2
              [showHours]="false"
              [minimumTimeInSeconds]="shortest"
              [value]="config.value()"
              (valueChange)="config.control.setValue($event ?? shortest)"
            />
          </app-wheel-row>
        </app-list>
        <p class="settings-hint" i18n>Your AC stays on or off for at least this long before it is switched again.</p>
      </section>
    </app-settings-page>
  `,
})
export class AcMinOnOffSelectionComponent {
  protected readonly title = $localize`Minimum on/off time`;
  protected readonly shortest = SHORTEST_SECONDS;
  /** The wheel shows whole minutes, so the page starts with the one that it names. */
  protected readonly config = thermostatConfig('minOnOffTimeInSeconds', (stored = 0) =>
    Math.max(Math.round(stored / 60) * 60, SHORTEST_SECONDS),
  );
  /**
   * The starting value is at least 60, so the page opens with a number of minutes and not with
   * "Not set".
   */
  protected readonly minutesText = minutesText;
}
