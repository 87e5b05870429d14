import { InjectionToken, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import {
  Observable,
  catchError,
  combineLatest,
  filter,
  firstValueFrom,
  map,
  merge,
  of,
  shareReplay,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import type { HeatPumpThermalType } from '../../core/heat-pump/heat-pump';
import type { PublicHeatPumpApi } from '../../core/heat-pump/public-heat-pump-api.service';
import { HomeNotice, HomeTile } from '../../core/home-slots/home-slots';
import { HomeFacade } from '../../core/home/home.facade';
import { injectLazy } from '../../core/store/inject-lazy';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';

/** The home screen waits a little longer for its tiles. Those that it does not know of by then come last. */
const LONGEST_WAIT_MS = 1500;

/** Remembered, so that the tiles are there with the first paint when the user comes back. */
const HEAT_PUMP_API = new InjectionToken('HEAT_PUMP_API', {
  factory: () =>
    injectLazy(async () => (await import('../../core/heat-pump/public-heat-pump-api.service')).PublicHeatPumpApi).pipe(
      shareReplay({ bufferSize: 1, refCount: false }),
    ),
});

type Ask = (api: PublicHeatPumpApi) => Observable<boolean>;

/** Only a home that has a heat pump fetches its code and starts loading it. */
function askHeatPump(ask: Ask): Observable<boolean> {
  return inject(HEAT_PUMP_API).pipe(
    tap((api) => api.initializeHeatPump()),
    switchMap(ask),
    catchError(() => of(false)),
  );
}

function inHomesWithHeatPump(answer$: Observable<boolean>): Signal<boolean | undefined> {
  return toSignal(inject(HomeFacade).hasHeatPump$.pipe(switchMap((has) => (has ? answer$ : of(false)))));
}

/** Whether something holds for the heat pump, once that is known. */
const whenHeatPump = (ask: Ask): Signal<boolean | undefined> => inHomesWithHeatPump(askHeatPump(ask));

/**
 * The same for a tile. One whose answer takes long is expected, and keeps its place free also when it fails after all. One
 * that has failed by then comes last.
 */
function whenTileExpected(ask: Ask): Signal<boolean | undefined> {
  const answer$ = askHeatPump(ask).pipe(shareReplay({ bufferSize: 1, refCount: true }));
  const hasFailed$ = inject(HEAT_PUMP_API).pipe(
    switchMap((api) => api.isMissing$),
    filter(Boolean),
  );
  const isExpected$ = timer(LONGEST_WAIT_MS).pipe(
    map(() => true),
    takeUntil(merge(answer$, hasFailed$)),
  );
  return inHomesWithHeatPump(merge(answer$, isExpected$));
}

/** Loads the face of a tile. The place stays empty until the heat pump has answered. */
function loadsWithData<T>(load: () => Promise<T>): () => Promise<T> {
  const heatPump$ = inject(HEAT_PUMP_API).pipe(switchMap((api) => api.heatPump$));
  return async () => (await Promise.all([load(), firstValueFrom(heatPump$)]))[0];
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
    visible: whenTileExpected((api) => api.isHeatingAvailable$),
    load: loadsWithData(
      async () => (await import('./space-heating-widget.component')).HeatPumpSpaceHeatingWidgetComponent,
    ),
    open: opensManualControl(() => (isCooling() ? 'COOLING' : 'HEATING')),
  };
}

export const hotWaterTile = (): HomeTile => ({
  id: 'heat-pump-hot-water',
  visible: whenTileExpected((api) => api.isHotWaterAvailable$),
  load: loadsWithData(async () => (await import('./hot-water-widget.component')).HeatPumpHotWaterWidgetComponent),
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
