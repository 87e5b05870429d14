import { Component, input } from '@angular/core';
import { HeatingUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { SetPointComponent } from '../../../home';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { HeatRequestIndicatorComponent } from '../../../ui-kit/temperature/heat-request-indicator.component';

/** What the heating is set to. */
@Component({
  selector: 'app-heat-pump-heating-state',
  imports: [HeatRequestIndicatorComponent, SetPointComponent, SvgSymbolDirective],
  template: `
    @switch (uiState()) {
      @case ('ACTIVE') {
        <app-set-point [temperature]="{ value: temperatureSetpoint() || undefined, precision: 0.1 }">
          <app-heat-request-indicator [size]="16" [powerPercentage]="heatingActivity()" />
        </app-set-point>
      }
      @case ('STANDBY') {
        <app-set-point i18n-word word="Standby">
          <svg appSvgSymbol="heating-wiggles-standby" appSvgSpriteFile="heatPumpIcons" aria-hidden="true"></svg>
        </app-set-point>
      }
      @case ('OFF') {
        <app-set-point i18n-word word="Off" />
      }
    }
  `,
})
export class HeatPumpHeatingStateComponent {
  readonly uiState = input.required<HeatingUiState>();
  readonly temperatureSetpoint = input<number>();
  readonly heatingActivity = input<number>();
}
