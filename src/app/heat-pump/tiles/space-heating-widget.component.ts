/*
 * Turns the heat pump's heating state into what a tile needs: a symbol, a caption id and the set
 * temperature. The tile signal is built with getHeatingUiState, and the state it yields is the key
 * into a fixed table of faces. The setpoint is computed from the same signal, so both follow one
 * source.
 */
import { Component, computed } from '@angular/core';
import { isNevariaSync } from '../../core/heat-pump/heat-pump';
import { HeatingUiState, getHeatingUiState } from '../../core/heat-pump/heat-pump-ui-state';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';
import { injectHeatPumpTile } from './heat-pump-tile';

/**
 * The Record type makes the build fail until a newly added state has a face here.
 */
const FACES: Record<HeatingUiState, { symbol: SymbolName; captionId: string }> = {
  OFFLINE: { symbol: 'offline', captionId: 'offline' },
  OFF: { symbol: 'heat-pump', captionId: 'off' },
  STANDBY: { symbol: 'heat-pump', captionId: 'standby' },
  ACTIVE: { symbol: 'heat-pump', captionId: 'temperature' },
  COOLING: { symbol: 'air-conditioning-widget-cool', captionId: 'cooling' },
};

/** The heat pump's room heating, on the home screen. */
@Component({
  selector: 'app-heat-pump-space-heating-widget',
  imports: [RoomTileFrameComponent, SvgSymbolDirective, TemperatureDisplayComponent],
  templateUrl: './space-heating-widget.component.html',
  styleUrl: './tile.css',
})
export class HeatPumpSpaceHeatingWidgetComponent {
  protected readonly tile = injectHeatPumpTile('HEATING', getHeatingUiState);
  protected readonly faces = FACES;
  protected readonly isNevariaSync = isNevariaSync;
  /**
   * The tile may have no data yet, hence the optional chain. The || also turns null, 0 and an
   * empty string into undefined, which ?? would not.
   */
  protected readonly setpoint = computed(() => ({
    value: this.tile()?.heatPump.heating.setting.temperature?.value || undefined,
    precision: 0.1,
  }));
}
