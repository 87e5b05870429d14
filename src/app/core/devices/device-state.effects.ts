import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { Observable, catchError, filter, map, of, switchMap } from 'rxjs';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { injectQuietRetry } from '../refresh/second-chances';
import { CoreWendoApiService } from './core-wendo-api.service';
import { DeviceState } from './device';
import { DeviceStateActions } from './device.actions';
import { DeviceFacade } from './device.facade';
import { selectDeviceStates } from './device-state.slice';
import { toDeviceViewModel } from './device-view-model';

@Injectable()
export class DeviceStateEffects {
  private readonly actions$ = inject(Actions);
  private readonly isLineLumo$ = inject(IS_LINE_LUMO);
  private readonly coreWendoApiService = inject(CoreWendoApiService);
  private readonly deviceFacade = inject(DeviceFacade);
  private readonly deviceStates = inject(Store).selectSignal(selectDeviceStates);
  private readonly retryQuietly = injectQuietRetry();

  /** On the classic line the states follow every later change of the device list. */
  readonly loadDeviceStates$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DeviceStateActions.loadDeviceStateData),
      switchMap(() => this.isLineLumo$),
      switchMap((isLumo) =>
        this.statesOf(isLumo).pipe(
          map((deviceStates) => DeviceStateActions.deviceStateDataLoaded({ deviceStates })),
          catchError(() => of(DeviceStateActions.deviceStateDataLoadFailed())),
        ),
      ),
    ),
  );

  /** Nothing refreshes states that have never arrived. */
  readonly recoverDeviceStates$ = createEffect(() => {
    const newLoads$ = this.actions$.pipe(ofType(DeviceStateActions.loadDeviceStateData));
    return this.actions$.pipe(
      ofType(DeviceStateActions.deviceStateDataLoadFailed),
      filter(() => !this.deviceStates()),
      switchMap(() => this.isLineLumo$),
      switchMap((isLumo) =>
        this.retryQuietly(() => this.statesOf(isLumo), newLoads$).pipe(
          // The classic device list is in the store by now, so its states need no further request.
          map((deviceStates) =>
            isLumo
              ? DeviceStateActions.deviceStateDataLoaded({ deviceStates })
              : DeviceStateActions.loadDeviceStateData(),
          ),
        ),
      ),
    );
  });

  private statesOf(isLumo: boolean): Observable<DeviceState[]> {
    if (isLumo) return this.coreWendoApiService.loadActionableDevices();
    return this.deviceFacade.getDeviceList(false).pipe(map((devices) => devices.map(toDeviceViewModel)));
  }
}
