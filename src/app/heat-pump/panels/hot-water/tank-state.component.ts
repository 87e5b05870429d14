import { Component, computed, input } from '@angular/core';
import { HeatPumpHotWaterDetails } from '../../../core/heat-pump/heat-pump';
import { HotWaterUiState, setpointCelsius } from '../../../core/heat-pump/heat-pump-ui-state';
import { SensorDisplayComponent, SetPointComponent } from '../../../home';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { TemperatureDisplayComponent } from '../../../ui-kit/temperature/temperature-display.component';

/** How warm the water in the tank is, and what it is set to. */
@Component({
  selector: 'app-heat-pump-tank-state',
  imports: [SensorDisplayComponent, SetPointComponent, SvgSymbolDirective, TemperatureDisplayComponent],
  template: `
    <app-sensor-display i18n-label label="WATER NOW">
      <app-temperature-display showBigDecimals [temperature]="tank()" />
    </app-sensor-display>
    <app-set-point [word]="words[uiState()]" [temperature]="setpoint()">
      @if (uiState() === 'STANDBY') {
        <svg appSvgSymbol="hot-water-wiggles-standby" appSvgSpriteFile="heatPumpIcons" aria-hidden="true"></svg>
      } @else if (uiState() !== 'OFF') {
        <svg
          appSvgSymbol="hot-water-wiggles-active"
          appSvgSpriteFile="heatPumpIcons"
          aria-hidden="true"
          [style.opacity]="hotWaterDetails().heatingActivityInPercent ? 1 : 0.38"
        ></svg>
      }
    </app-set-point>
  `,
  styles: `
    :host {
      display: block;
      margin-top: 6px;
    }
    /* Reads as the sensors of a room do: "Water now". */
    app-sensor-display {
      text-transform: lowercase;
    }
    app-sensor-display::first-letter {
      text-transform: uppercase;
    }
  `,
})
export class HeatPumpTankStateComponent {
  readonly uiState = input.required<HotWaterUiState>();
  readonly hotWaterDetails = input.required<HeatPumpHotWaterDetails>();

  protected readonly words: Partial<Record<HotWaterUiState, string>> = {
    STANDBY: $localize`Standby`,
    BOOST: $localize`Boost`,
    OFF: $localize`:Hot water:Off`,
  };
  protected readonly tank = computed(() => ({
    value: this.hotWaterDetails().currentTemperatureInCelsius ?? undefined,
    precision: 0.1,
  }));
  protected readonly setpoint = computed(() => ({
    value: setpointCelsius(this.hotWaterDetails().currentBlockSetpoint),
    precision: 0.1,
  }));
}
