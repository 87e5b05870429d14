import { Injectable, inject } from '@angular/core';
import { requestEffect } from '../store/request-effect';
import { RoomsAndDevicesActions } from './device.actions';
import { RoomsAndDevicesApiService } from './rooms-and-devices-api.service';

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
    call: ({ serialNumber, deviceData }) => this.roomsAndDevicesApiService.api.updateDevice(serialNumber, deviceData),
    done: ({ serialNumber, deviceData }) => RoomsAndDevicesActions.deviceDataUpdated({ serialNumber, deviceData }),
    failed: () => RoomsAndDevicesActions.updateFailed(),
    dialog: true,
  });
}
