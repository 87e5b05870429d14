/*
 * Serves the rooms and devices of a classic home through the shared RoomsAndDevicesApi interface.
 * The overview is put together from zones, devices and heating circuits, each taken from the store
 * or loaded anew. Renaming a room and switching a child lock also dispatch the change to the
 * store, because a later overview may be built from what is held there. Moves of devices only send
 * the request and leave reloading to the caller.
 */
import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, combineLatest, forkJoin, map, of, switchMap, take, tap, throwError } from 'rxjs';
import { reloadAfterFailure } from '../../base/quietly';
import { HomeFacade } from '../home/home.facade';
import { RestClient } from '../http/rest-client.service';
import { OverlayTermination, Zone } from '../zones/zone';
import { ZoneActions } from '../zones/zone.actions';
import { ZoneFacade } from '../zones/zone.facade';
import { buildClassicOverview } from './classic-overview';
import { DeviceProblemService } from './device-problem.service';
import { DeviceSettingsService } from './device-settings.service';
import { DeviceActions } from './device.actions';
import { DeviceFacade } from './device.facade';
import { DeviceData, DeviceUpdate, RoomData, RoomUpdate, RoomsAndDevicesOverview } from './rooms-and-devices';
import { RoomsAndDevicesApi } from './rooms-and-devices-api';

@Injectable({ providedIn: 'root' })
export class ClassicRoomsAndDevicesApiService implements RoomsAndDevicesApi {
  private readonly rest = inject(RestClient);
  private readonly store = inject(Store);
  private readonly zoneFacade = inject(ZoneFacade);
  private readonly deviceFacade = inject(DeviceFacade);
  private readonly homeFacade = inject(HomeFacade);
  private readonly deviceSettings = inject(DeviceSettingsService);
  private readonly deviceProblems = inject(DeviceProblemService);

  /** With `useExistingData` only what the store lacks is loaded. An empty zone list counts as lacking. */
  loadOverview(useExistingData = false): Observable<RoomsAndDevicesOverview> {
    // Emits once all three have a value. The take(1) below keeps to that first set, as any later
    // change in the store would otherwise start the loading again. The inner ones matter as well,
    // because forkJoin answers only when its sources complete. With useExistingData, an empty zone
    // list and the other two held, just the zones are loaded, while an empty device list counts as
    // held.
    const held$ = combineLatest([this.zoneFacade.zones$, this.deviceFacade.devices$, this.homeFacade.heatingCircuits$]);
    return held$.pipe(
      take(1),
      switchMap(([zones, devices, circuits]) =>
        forkJoin([
          useExistingData && zones.length ? of(zones) : this.zoneFacade.loadZoneList().pipe(take(1)),
          useExistingData && devices ? of(devices) : this.deviceFacade.loadDeviceList().pipe(take(1)),
          useExistingData && circuits ? of(circuits) : this.homeFacade.loadHeatingCircuits().pipe(take(1)),
        ]),
      ),
      map(([zones, devices, circuits]) =>
        buildClassicOverview(zones, devices, circuits, this.deviceProblems.findOtherDevices(devices)),
      ),
    );
  }

  /**
   * Handles one kind of change per call. If a name and a termination are both given, only the name
   * is sent.
   */
  updateRoom(roomId: number, roomData: RoomData): Observable<RoomUpdate> {
    if (roomData.roomName !== undefined) {
      // The store and the caller both get the name from the backend's answer, not the one that was
      // sent.
      return this.rest.put<Zone>('home', ['zones', roomId, 'details'], { name: roomData.roomName }).pipe(
        tap((zone) => this.store.dispatch(ZoneActions.dataUpdated({ zone }))),
        reloadAfterFailure(() => this.zoneFacade.loadStoredZone(roomId)),
        map(({ id, name }) => ({ roomId: id, roomData: { roomName: name } })),
      );
    }
    if (roomData.deviceManualControlTermination) {
      const body = { terminationCondition: roomData.deviceManualControlTermination };
      return this.rest
        .put<{ terminationCondition: OverlayTermination }>('home', ['zones', roomId, 'defaultOverlay'], body)
        .pipe(
          map(({ terminationCondition }) => ({
            roomId,
            roomData: { deviceManualControlTermination: terminationCondition },
          })),
        );
    }
    // The error arrives through the observable, so callers handle it like a failed request.
    return throwError(() => new Error('Unsupported Room Settings Update'));
  }

  updateDevice(serialNumber: string, deviceData: DeviceData): Observable<DeviceUpdate> {
    // Compared with undefined because false is a valid value that switches the lock off.
    if (deviceData.childLockEnabled === undefined) {
      return throwError(() => new Error('Unsupported Device Settings Update'));
    }
    const { childLockEnabled } = deviceData;
    // The next overview is built from the device list, so that has to know of the change as well.
    const stored = DeviceActions.propertyUpdated({
      serialNo: serialNumber,
      propertyName: 'childLockEnabled',
      propertyValue: childLockEnabled,
    });
    // The store learns of the change only after the request has succeeded. The result repeats the
    // data that was passed in.
    return this.deviceSettings.updateChildLock(serialNumber, childLockEnabled).pipe(
      tap(() => this.store.dispatch(stored)),
      reloadAfterFailure(() => this.deviceFacade.loadDeviceList()),
      map(() => ({ serialNumber, deviceData })),
    );
  }

  moveDeviceToRoom(zoneId: number, serialNo: string, force: boolean): Observable<unknown> {
    // The device is posted to its new zone, and force travels as a query parameter beside the
    // body.
    return this.rest.post('home', ['zones', zoneId, 'devices'], { serialNo }, { query: { force } });
  }

  moveDeviceToNewRoom(name: string, serialNo: string, force: boolean): Observable<unknown> {
    // Creates the zone and places the device in it with a single request. The zone type is fixed,
    // so a new room is a heating zone here.
    const body = { type: 'IMPLICIT_CONTROL', name, zoneType: 'HEATING', devices: [{ serialNo }] };
    return this.rest.post('home', ['zones'], body, { query: { force }, creates: true });
  }
}
