/*
 * Offers one switch for load shifting of the hot water. The switch shows the value from the shared
 * Equira state, and a choice goes through serverValue to the service. The page's retry asks the
 * service to initialize the state again.
 */
import { Component } from '@angular/core';
import { serverValue } from '../../../base/server-value';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { equiraSignals } from '../equira-signals';

/**
 * The skeleton is tied to a missing state, while the switch is disabled during any loading. A
 * reload with a known state therefore locks the switch without asking for the skeleton.
 */
@Component({
  selector: 'app-equira-hp-domestic-hot-water-settings',
  imports: [ListComponent, SettingsPageComponent, SvgSymbolDirective, SwitchRowComponent],
  template: `
    <app-settings-page
      i18n-titleText
      titleText="Hot Water"
      [loading]="equira.isLoading()"
      [skeleton]="!equira.state()"
      [failed]="equira.hasFailed()"
      (retry)="equira.service.initializeState()"
    >
      <section class="settings-section">
        <app-list>
          <app-switch-row
            i18n-label
            label="Equira interventions"
            [isOn]="loadShifting.shown()"
            [disabled]="equira.isLoading()"
            (isOnChange)="loadShifting.choose($event)"
          >
            <svg icon appSvgSymbol="domestic-hot-water" aria-hidden="true"></svg>
          </app-switch-row>
        </app-list>
        <p class="settings-hint" i18n>
          Equira reduces consumption when electricity prices are high and pre-heats when prices are low.
        </p>
      </section>
    </app-settings-page>
  `,
})
export class EquiraHotWaterSettingsComponent {
  protected readonly equira = equiraSignals();
  /**
   * Until a state is there the value reads as off. Only the state itself is checked, since
   * domesticHotWater is expected in each state.
   */
  protected readonly loadShifting = serverValue(
    () => !!this.equira.state()?.domesticHotWater.loadShiftingEnabled,
    (enabled) => this.equira.service.toggleDomesticHotWaterLoadShifting(enabled),
  );
}
