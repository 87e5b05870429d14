import { Injectable } from '@angular/core';
import { LineSwitch } from '../home/line-switch';
import { ClassicRoomsAndDevicesApiService } from './classic-rooms-and-devices-api.service';
import { LumoRoomsAndDevicesApiService } from './lumo-rooms-and-devices-api.service';
import { RoomsAndDevicesApi } from './rooms-and-devices-api';

/** The settings of the current home's rooms and devices: `roomsAndDevicesApiService.api.loadOverview()`. */
@Injectable({ providedIn: 'root' })
export class RoomsAndDevicesApiService extends LineSwitch<RoomsAndDevicesApi> {
  constructor() {
    super('RoomsAndDevicesApiService', LumoRoomsAndDevicesApiService, ClassicRoomsAndDevicesApiService);
  }
}
