import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Observable, catchError, map, of, switchMap } from 'rxjs';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { CoreWendoApiService } from './core-wendo-api.service';
import { DeviceState } from './device';
import { DeviceStateActions } from './device.actions';
import { DeviceFacade } from './device.facade';
import { toDeviceViewModel } from './device-view-model';

@Injectable()
export class DeviceStateEffects {
  private readonly actions$ = inject(Actions);
  private readonly isLineLumo$ = inject(IS_LINE_LUMO);
  private readonly coreWendoApiService = inject(CoreWendoApiService);
  private readonly deviceFacade = inject(DeviceFacade);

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

  private statesOf(isLumo: boolean): Observable<DeviceState[]> {
    if (isLumo) return this.coreWendoApiService.loadActionableDevices();
    return this.deviceFacade.getDeviceList(false).pipe(map((devices) => devices.map(toDeviceViewModel)));
  }
}
