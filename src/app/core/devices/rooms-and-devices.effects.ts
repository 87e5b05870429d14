import { Injectable, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, Observable, switchMap, take, tap } from 'rxjs';
import { reloadAfterFailure } from '../../base/quietly';
import { againAfter } from '../../base/streams';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { injectLazy } from '../store/inject-lazy';
import { requestEffect } from '../store/request-effect';
import { RoomsAndDevicesActions } from './device.actions';
import { RoomsAndDevicesOverview } from './rooms-and-devices';
import { RoomsAndDevicesApi } from './rooms-and-devices-api';

/** Only a change of the same field of the same room or device cancels an older one. */
@Injectable()
export class RoomsAndDevicesEffects {
  private readonly roomsAndDevices$ = injectLazy(() =>
    import('./rooms-and-devices-api.service').then((file) => file.RoomsAndDevicesApiService),
  );
  private readonly store = inject(Store);
  private readonly isLineLumo$ = inject(IS_LINE_LUMO);
  private readonly savedChanges$ = inject(Actions).pipe(
    ofType(RoomsAndDevicesActions.roomDataUpdated, RoomsAndDevicesActions.deviceDataUpdated),
  );

  readonly loadOverview$ = requestEffect({
    on: RoomsAndDevicesActions.loadOverviewData,
    call: ({ useExistingData }) => this.loadOverview(useExistingData),
    done: (overview) => RoomsAndDevicesActions.overviewDataLoaded({ overview }),
    failed: () => RoomsAndDevicesActions.overviewLoadFailed(),
    dialog: true,
  });

  readonly updateRoom$ = requestEffect({
    on: RoomsAndDevicesActions.updateRoomData,
    latestPer: ({ roomId, roomData }) => [roomId, ...Object.keys(roomData)].join(),
    call: ({ roomId, roomData }) => this.ask((api) => api.updateRoom(roomId, roomData)).pipe(this.showStoredOverview()),
    done: ({ roomId, roomData }) => RoomsAndDevicesActions.roomDataUpdated({ roomId, roomData }),
    failed: () => RoomsAndDevicesActions.updateFailed(),
    dialog: true,
  });

  readonly updateDevice$ = requestEffect({
    on: RoomsAndDevicesActions.updateDeviceData,
    latestPer: ({ serialNumber, deviceData }) => [serialNumber, ...Object.keys(deviceData)].join(),
    call: ({ serialNumber, deviceData }) =>
      this.ask((api) => api.updateDevice(serialNumber, deviceData)).pipe(this.showStoredOverview()),
    done: ({ serialNumber, deviceData }) => RoomsAndDevicesActions.deviceDataUpdated({ serialNumber, deviceData }),
    failed: () => RoomsAndDevicesActions.updateFailed(),
    dialog: true,
  });

  private loadOverview(useExistingData?: boolean): Observable<RoomsAndDevicesOverview> {
    return this.ask((api) => api.loadOverview(useExistingData)).pipe(againAfter(this.savedChanges$));
  }

  /** A classic overview lacks what the open pages have loaded, so the classic client loads only what it has changed. */
  private showStoredOverview<T>() {
    const show = (overview: RoomsAndDevicesOverview): void =>
      this.store.dispatch(RoomsAndDevicesActions.overviewDataLoaded({ overview }));
    return reloadAfterFailure<T>(() =>
      this.isLineLumo$.pipe(
        take(1),
        switchMap((isLumo) => (isLumo ? this.loadOverview().pipe(tap(show)) : EMPTY)),
      ),
    );
  }

  private ask<T>(request: (api: RoomsAndDevicesApi) => Observable<T>): Observable<T> {
    return this.roomsAndDevices$.pipe(switchMap((service) => service.ask(request)));
  }
}
