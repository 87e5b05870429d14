import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Observable, catchError, map, of, switchMap, throwIfEmpty } from 'rxjs';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { requestEffect } from '../store/request-effect';
import { CoreWendoApiService } from './core-wendo-api.service';
import { DeviceState } from './device';
import { DeviceStateActions, RoomsAndDevicesActions } from './device.actions';
import { DeviceFacade } from './device.facade';
import { toDeviceViewModel } from './device-view-model';
import { RoomsAndDevicesApiService } from './rooms-and-devices-api.service';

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
          throwIfEmpty(),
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

/** Only a change of the same field of the same room or device cancels an older one. */
@Injectable()
export class RoomsAndDevicesEffects {
  private readonly roomsAndDevicesApiService = inject(RoomsAndDevicesApiService);

  readonly loadOverview$ = requestEffect({
    on: RoomsAndDevicesActions.loadOverviewData,
    call: ({ useExistingData }) => this.roomsAndDevicesApiService.api.loadOverview(useExistingData),
    done: (overview) => RoomsAndDevicesActions.overviewDataLoaded({ overview }),
    dialog: true,
  });

  readonly updateRoom$ = requestEffect({
    on: RoomsAndDevicesActions.updateRoomData,
    latestPer: ({ roomId, roomData }) => [roomId, ...Object.keys(roomData)].join(),
    call: ({ roomId, roomData }) => this.roomsAndDevicesApiService.api.updateRoom(roomId, roomData),
    done: ({ roomId, roomData }) => RoomsAndDevicesActions.roomDataUpdated({ roomId, roomData }),
    failed: () => RoomsAndDevicesActions.updateFailed(),
    dialog: true,
  });

  readonly updateDevice$ = requestEffect({
    on: RoomsAndDevicesActions.updateDeviceData,
    latestPer: ({ serialNumber, deviceData }) => [serialNumber, ...Object.keys(deviceData)].join(),
    call: ({ serialNumber, deviceData }) =>
      this.roomsAndDevicesApiService.api.updateDevice(serialNumber, deviceData),
    done: ({ serialNumber, deviceData }) => RoomsAndDevicesActions.deviceDataUpdated({ serialNumber, deviceData }),
    failed: () => RoomsAndDevicesActions.updateFailed(),
    dialog: true,
  });
}
