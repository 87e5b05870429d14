import { Injectable } from '@angular/core';
import { LineSwitch } from '../home/line-switch';
import { ClassicRoomApiService } from './classic-room-api.service';
import { LumoRoomApiService } from './lumo-room-api.service';
import { RoomApi } from './room-api';

/** The rooms of the current home: `roomApiService.api.loadAllRooms()`. */
@Injectable({ providedIn: 'root' })
export class RoomApiService extends LineSwitch<RoomApi> {
  constructor() {
    super('RoomApiService', LumoRoomApiService, ClassicRoomApiService);
  }
}
