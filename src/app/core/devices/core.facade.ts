import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, Observable, filter, map, of, switchMap, take } from 'rxjs';
import { injectDispatchForResult } from '../store/dispatch-for-result';
import { DeviceState } from './device';
import { DeviceStateActions } from './device.actions';
import { selectDeviceStates } from './device-state.slice';

/** Which devices of the home need attention, whatever its product line. */
@Injectable({ providedIn: 'root' })
export class CoreFacade {
  private readonly store = inject(Store);
  private readonly dispatchForResult = injectDispatchForResult();
  private readonly isLoadingDeviceStatesSubject = new BehaviorSubject(false);

  /** Absent before the first load. */
  readonly deviceStates$ = this.store.select(selectDeviceStates);

  /** The states and their changes. When there are no states yet, they are loaded first. */
  getDeviceStates(): Observable<DeviceState[]> {
    return this.isLoadingDeviceStatesSubject.pipe(
      filter((isLoading) => !isLoading),
      take(1),
      switchMap(() => this.deviceStates$.pipe(take(1))),
      switchMap((held) => (held ? this.deviceStates$.pipe(filter((states) => !!states)) : this.loadDeviceStates())),
    );
  }

  /** Whether new states arrived. Classic homes have the device list for that. */
  refreshDeviceStates(): Observable<boolean> {
    return window.isLineLumo ? this.requestDeviceStates() : of(false);
  }

  loadDeviceStates(): Observable<DeviceState[]> {
    this.requestDeviceStates();
    return this.deviceStates$.pipe(filter((states) => !!states));
  }

  private requestDeviceStates(): Observable<boolean> {
    this.isLoadingDeviceStatesSubject.next(true);
    const result$ = this.dispatchForResult(DeviceStateActions.loadDeviceStateData(), [
      DeviceStateActions.deviceStateDataLoaded,
      DeviceStateActions.deviceStateDataLoadFailed,
    ]).pipe(map(({ type }) => type === DeviceStateActions.deviceStateDataLoaded.type));
    result$.subscribe(() => this.isLoadingDeviceStatesSubject.next(false));
    return result$;
  }
}
