import { InjectionToken, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, catchError, combineLatest, map, of, shareReplay, switchMap, tap } from 'rxjs';
import type { HeatPumpThermalType } from '../../core/heat-pump/heat-pump';
import type { PublicHeatPumpApi } from '../../core/heat-pump/public-heat-pump-api.service';
import { HomeNotice, HomeTile } from '../../core/home-slots/home-slots';
import { HomeFacade } from '../../core/home/home.facade';
import { injectLazy } from '../../core/store/inject-lazy';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';

/** Remembered, so that the tiles are there with the first paint when the user comes back. */
const HEAT_PUMP_API = new InjectionToken('HEAT_PUMP_API', {
  factory: () =>
    injectLazy(async () => (await import('../../core/heat-pump/public-heat-pump-api.service')).PublicHeatPumpApi).pipe(
      shareReplay({ bufferSize: 1, refCount: false }),
    ),
});

/** Whether something holds for the heat pump, once that is known. Only a home that has one fetches its code and starts loading it. */
function whenHeatPump(ask: (api: PublicHeatPumpApi) => Observable<boolean>): Signal<boolean | undefined> {
  const answer$ = inject(HEAT_PUMP_API).pipe(
    tap((api) => api.initializeHeatPump()),
    switchMap(ask),
    catchError(() => of(false)),
  );
  const holds$ = inject(HomeFacade).hasHeatPump$.pipe(switchMap((has) => (has ? answer$ : of(false))));
  return toSignal(holds$);
}

function opensManualControl(type: () => HeatPumpThermalType): () => void {
  const paths = inject(NavigationHelper);
  const openPanel = opensPanel(() => `${paths.homeHeatPumpPath(type())}/manual-control`);
  return () => void openPanel();
}

export function heatingTile(): HomeTile {
  const isCooling = whenHeatPump((api) =>
    combineLatest([api.isInCoolingMode$, api.isConnected$]).pipe(map((facts) => facts.every(Boolean))),
  );
  return {
    id: 'heat-pump-heating',
    visible: whenHeatPump((api) => api.isHeatingAvailable$),
    load: async () => (await import('./space-heating-widget.component')).HeatPumpSpaceHeatingWidgetComponent,
    open: opensManualControl(() => (isCooling() ? 'COOLING' : 'HEATING')),
  };
}

export const hotWaterTile = (): HomeTile => ({
  id: 'heat-pump-hot-water',
  visible: whenHeatPump((api) => api.isHotWaterAvailable$),
  load: async () => (await import('./hot-water-widget.component')).HeatPumpHotWaterWidgetComponent,
  open: opensManualControl(() => 'HOT_WATER'),
});

export const configuringNotice = (): HomeNotice => ({
  id: 'heat-pump-configuring',
  visible: whenHeatPump((api) => api.isHeatPumpConfiguring$),
  load: async () => (await import('./configuring-notification.component')).HeatPumpConfiguringNotificationComponent,
});

export const roomGuidedNotice = (): HomeNotice => ({
  id: 'room-guided-mode',
  visible: whenHeatPump((api) => api.showRoomGuidedModeNotification$),
  load: async () => (await import('./room-guided-mode-notification.component')).RoomGuidedModeNotificationComponent,
});
