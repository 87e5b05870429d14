import { Component, computed } from '@angular/core';
import { isNumber } from '../../base/values';
import { HotWaterUiState, getHotWaterUiState, setpointCelsius } from '../../core/heat-pump/heat-pump-ui-state';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';
import { injectHeatPumpTile } from './heat-pump-tile';

/** `warmth` stands in for the tank's temperature, with which the rings would reach beyond the tile. */
const FACES: Record<HotWaterUiState, { symbol: SymbolName; captionId: string; warmth?: number }> = {
  OFFLINE: { symbol: 'hot-water-offline', captionId: 'offline' },
  OFF: { symbol: 'hot-water-off', captionId: 'off' },
  STANDBY: { symbol: 'hot-water-off', captionId: 'standby', warmth: 17 },
  ACTIVE: { symbol: 'hot-water-on', captionId: 'setpoint-temperature', warmth: 21 },
  BOOST: { symbol: 'hot-water-on', captionId: 'boost', warmth: 25 },
};

/** The heat pump's hot-water tank, on the home screen. */
@Component({
  selector: 'app-heat-pump-hot-water-widget',
  imports: [RoomTileFrameComponent, SvgSymbolDirective, TemperatureDisplayComponent],
  templateUrl: './hot-water-widget.component.html',
  styleUrl: './tile.css',
})
export class HeatPumpHotWaterWidgetComponent {
  protected readonly tile = injectHeatPumpTile('HOT_WATER', getHotWaterUiState);
  protected readonly faces = FACES;
  protected readonly tank = computed(() => {
    const value = this.tile()?.heatPump.domesticHotWater.currentTemperatureInCelsius;
    return isNumber(value) && this.tile()?.uiState !== 'OFFLINE' ? { value, precision: 0.1 } : undefined;
  });
  protected readonly setpoint = computed(() => ({
    value: setpointCelsius(this.tile()?.heatPump.domesticHotWater.currentBlockSetpoint),
    precision: 0.1,
  }));
}
