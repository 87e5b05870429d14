import { InjectionToken, Provider, Type } from '@angular/core';
import { DataRefreshService } from './data-refresh.service';

/** Refreshers are asked in this order, wherever they come from. */
export const REFRESHER_ORDER = [
  'RoomState',
  'HomeState',
  'Incident',
  'HeatPump',
  'DeviceState',
  'DhwState',
  'Iterable InApp Messages',
];

export const REFRESHERS = new InjectionToken<readonly DataRefreshService[]>('REFRESHERS');

/** Registers a refresher with the ticker. Its `DATA_TYPE` gives its place in the order. */
export const provideRefresher = (refresher: Type<DataRefreshService>): Provider => ({
  provide: REFRESHERS,
  useExisting: refresher,
  multi: true,
});

export const inFixedOrder = (refreshers: readonly DataRefreshService[]): readonly DataRefreshService[] =>
  [...refreshers].sort((a, b) => REFRESHER_ORDER.indexOf(a.DATA_TYPE) - REFRESHER_ORDER.indexOf(b.DATA_TYPE));
