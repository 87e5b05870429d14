import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, switchMap } from 'rxjs';
import { HeatPumpDetails } from '../../core/heat-pump/heat-pump';
import { HeatingUiState, HotWaterUiState, getHeatPumpColorState } from '../../core/heat-pump/heat-pump-ui-state';
import { PublicHeatPumpApi } from '../../core/heat-pump/public-heat-pump-api.service';
import { RoomColorService, RoomWidgetColors } from '../../ui-kit/colors/room-color.service';

interface HeatPumpTile<State> {
  heatPump: HeatPumpDetails;
  uiState: State;
  colors: RoomWidgetColors;
}

/** What both tiles follow: the heat pump, its state, and the colours of that state in the current theme. */
export function injectHeatPumpTile<State extends HeatingUiState | HotWaterUiState>(
  type: 'HEATING' | 'HOT_WATER',
  stateOf: (heatPump: HeatPumpDetails) => State,
): Signal<HeatPumpTile<State> | undefined> {
  const colorService = inject(RoomColorService);
  return toSignal(
    inject(PublicHeatPumpApi).heatPump$.pipe(
      switchMap((heatPump) => {
        const uiState = stateOf(heatPump);
        const colorState = getHeatPumpColorState(uiState, heatPump.heating.setting.temperature?.value);
        return colorService
          .calculateWidgetBaseAndGradientColor(colorState, uiState === 'COOLING' ? 'AIR_CONDITIONING' : type)
          .pipe(map((colors) => ({ heatPump, uiState, colors })));
      }),
    ),
  );
}
