/*
 * Connects pages to the part of the store that holds rooms and devices. Reads go through selectors
 * whose empty results are filtered out, so a subscriber waits until there is something to show. A
 * change is dispatched as a request action and answered by the first matching result action, which
 * becomes true or false. The reducer merges the saved fields on that same result action, and the
 * read streams then carry the new values. Changes made to classic zones elsewhere flow in once
 * listenForZoneChanges has been called.
 */
import { Injectable, inject } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { Observable, distinctUntilChanged, filter, map, skip } from 'rxjs';
import { injectDispatchForResult } from '../store/dispatch-for-result';
import { joinStore } from '../store/join-store';
import { OverlayTermination } from '../zones/zone';
import { selectZones } from '../zones/zone.slice';
import { DeviceViewModel } from './device';
import { RoomsAndDevicesActions } from './device.actions';
import { DeviceData, RoomAndDeviceSetting, RoomData, roomSettingsOfZone } from './rooms-and-devices';
import { RoomsAndDevicesEffects } from './rooms-and-devices.effects';
import {
  selectAllDevices,
  selectIsUpdatingRoomsAndDevices,
  selectRoomsAndDevicesOverview,
  selectRoomsAndDevicesSettings,
} from './rooms-and-devices.slice';

/** The overview of rooms and devices behind the settings pages, and the changes made there. */
@Injectable({ providedIn: 'root' })
export class RoomsAndDevicesFacade {
  private readonly store = inject(Store);
  private readonly dispatchForResult = injectDispatchForResult();
  private isListening = false;

  readonly overview$ = this.store.select(selectRoomsAndDevicesOverview).pipe(filter((overview) => !!overview));
  /** Rooms, then hot-water zones. Silent while a change runs. */
  readonly roomsAndDevicesSettings$ = this.store
    .select(selectRoomsAndDevicesSettings)
    .pipe(filter((settings) => !!settings));
  /** Every device once. */
  readonly deviceList$ = this.store.select(selectAllDevices).pipe(filter((devices) => !!devices));
  readonly isUpdating$ = this.store.select(selectIsUpdatingRoomsAndDevices);

  constructor() {
    // The effects join the store when this facade is created, so they are in place before any of
    // its methods can dispatch.
    joinStore(provideEffects(RoomsAndDevicesEffects));
  }

  /** Starts at once, and tells whether the overview arrived. */
  loadOverview(useExistingData?: boolean): Observable<boolean> {
    // Either result ends the wait. A failed load therefore arrives as the value false.
    return this.dispatchForResult(RoomsAndDevicesActions.loadOverviewData({ useExistingData }), [
      RoomsAndDevicesActions.overviewDataLoaded,
      RoomsAndDevicesActions.overviewLoadFailed,
    ]).pipe(map(({ type }) => type === RoomsAndDevicesActions.overviewDataLoaded.type));
  }

  getRoomAndDeviceSetting(roomId: number): Observable<RoomAndDeviceSetting | undefined> {
    // The source is silent during a change, so the room is not emitted again before the change has
    // ended. After a failed change the room is still the same object, and distinctUntilChanged
    // drops it. An unknown id gives undefined.
    return this.roomsAndDevicesSettings$.pipe(
      map((settings) => settings.find((setting) => setting.roomId === roomId)),
      distinctUntilChanged(),
    );
  }

  getDeviceBySerialNumber(serialNumber: string): Observable<DeviceViewModel | undefined> {
    // Unlike the room settings, this list keeps emitting while a change runs. The comparison is by
    // reference: saving the child lock of one device leaves the other device objects as they were,
    // so their subscribers hear nothing.
    return this.deviceList$.pipe(
      map((devices) => devices.find((device) => device.serialNumber === serialNumber)),
      distinctUntilChanged(),
    );
  }

  renameRoom(roomId: number, roomName: string): Observable<boolean> {
    // Holds just the new name. The reducer spreads it over the room, so the fields left out keep
    // their values.
    return this.updateRoom(roomId, { roomName });
  }

  updateDeviceManualControlTermination(
    roomId: number,
    deviceManualControlTermination: OverlayTermination,
  ): Observable<boolean> {
    return this.updateRoom(roomId, { deviceManualControlTermination });
  }

  updateChildLock(serialNumber: string, childLockEnabled: boolean): Observable<boolean> {
    return this.updateDevice(serialNumber, { childLockEnabled });
  }

  updateTemperatureOffset(serialNumber: string, temperatureOffset: number): Observable<boolean> {
    return this.updateDevice(serialNumber, { temperatureOffset });
  }

  /** For what its caller has loaded or saved. */
  storeRoomData(roomId: number, roomData: RoomData): void {
    // Dispatches the result action directly, without the request action of updateRoom. The reducer
    // merges the data, and the action also counts as the end of a running change.
    this.store.dispatch(RoomsAndDevicesActions.roomDataUpdated({ roomId, roomData }));
  }

  /** Brings changes of classic zones into the overview, from now on. */
  listenForZoneChanges(): void {
    // The product line is checked before the flag is set, so a call that is turned away here does
    // not block a later one. The flag keeps repeated calls from adding subscriptions, each of
    // which would dispatch every zone change again.
    if (window.isLineLumo || this.isListening) return;
    this.isListening = true;
    // The store emits its current zones on subscribing. skip(1) drops that first value, so zones
    // that were already there do not overwrite the overview.
    this.store
      .select(selectZones)
      .pipe(skip(1))
      .subscribe((zones) => {
        const roomSettings = zones.map(roomSettingsOfZone);
        this.store.dispatch(RoomsAndDevicesActions.roomSettingsDataUpdated({ roomSettings }));
      });
  }

  /** Whether the change was saved. */
  private updateRoom(roomId: number, roomData: RoomData): Observable<boolean> {
    return this.dispatchForResult(RoomsAndDevicesActions.updateRoomData({ roomId, roomData }), [
      RoomsAndDevicesActions.roomDataUpdated,
      RoomsAndDevicesActions.updateFailed,
    ]).pipe(map(({ type }) => type === RoomsAndDevicesActions.roomDataUpdated.type));
  }

  private updateDevice(serialNumber: string, deviceData: DeviceData): Observable<boolean> {
    return this.dispatchForResult(RoomsAndDevicesActions.updateDeviceData({ serialNumber, deviceData }), [
      RoomsAndDevicesActions.deviceDataUpdated,
      RoomsAndDevicesActions.updateFailed,
    ]).pipe(map(({ type }) => type === RoomsAndDevicesActions.deviceDataUpdated.type));
  }

  // Nothing uses what follows. It completes what is offered here.

  setZoneController(roomId: number, zoneController: string): Observable<boolean> {
    return this.updateRoom(roomId, { zoneController });
  }
}
