import { Injectable, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { BehaviorSubject, Observable, defer, map, share, switchMap, take, tap } from 'rxjs';
import { reloadAfterFailure } from '../../base/quietly';
import { againAfter, whileBusy } from '../../base/streams';
import { HomeService } from '../home/home.service';
import { Device, DeviceListEntry, DeviceOrientation } from './device';
import { DeviceActions } from './device.actions';
import { isRadiatorThermostat, isTemperatureSensor, isWallThermostat } from './device-models';
import { DeviceSettingsService } from './device-settings.service';
import { selectDeviceBySerialNo, selectDevices } from './device.slice';

/** The device list of a classic home. Lumo homes have an empty one. */
@Injectable({ providedIn: 'root' })
export class DeviceFacade {
  private readonly store = inject(Store);
  private readonly homeService = inject(HomeService);
  private readonly deviceSettingsService = inject(DeviceSettingsService);
  private readonly savedProperties$ = inject(Actions).pipe(ofType(DeviceActions.propertyUpdated));

  /** Absent before the first load. */
  readonly devices$ = this.store.select(selectDevices);
  readonly qnlDevices$ = this.ofFamily(isRadiatorThermostat);
  readonly bzDevices$ = this.ofFamily(isWallThermostat);
  readonly yeDevices$ = this.ofFamily(isTemperatureSensor);
  /** True while a device setting is saved. Device pages set it, too. */
  readonly isUpdatingDeviceSettings$ = new BehaviorSubject(false);
  /** Several parts of a screen ask for the list at the same time. */
  private readonly sharedLoad$ = defer(() => this.loadDeviceList()).pipe(share());

  loadDeviceList(): Observable<DeviceListEntry[]> {
    return this.homeService.loadDeviceList().pipe(
      againAfter(this.savedProperties$),
      tap((devices) => this.store.dispatch(DeviceActions.allDataLoaded({ devices }))),
    );
  }

  /** The list and its changes. When there is no list yet, or `reload` is set, it is loaded first. */
  getDeviceList(reload: boolean): Observable<DeviceListEntry[]> {
    const held$ = this.devices$.pipe(map((devices) => devices ?? []));
    return this.devices$.pipe(
      take(1),
      switchMap((devices) =>
        devices && !reload
          ? held$
          : this.sharedLoad$.pipe(
              take(1),
              switchMap(() => held$),
            ),
      ),
    );
  }

  getDeviceBySerialNo(serialNo: string): Observable<DeviceListEntry | undefined> {
    return this.store.select(selectDeviceBySerialNo(serialNo));
  }

  loadDevice(serialNo: string): Observable<Device> {
    return this.homeService
      .loadDevice(serialNo)
      .pipe(tap((device) => this.store.dispatch(DeviceActions.dataLoaded({ device }))));
  }

  updateOrientation(serialNo: string, orientation: DeviceOrientation): Observable<unknown> {
    return this.deviceSettingsService.updateOrientation(serialNo, orientation).pipe(
      tap(() => this.storeProperty(serialNo, 'orientation', orientation)),
      reloadAfterFailure(() => this.loadDeviceList()),
      whileBusy(this.isUpdatingDeviceSettings$),
    );
  }

  pairingUpdated(serialNo: string, inPairingMode: boolean): void {
    this.storeProperty(serialNo, 'inPairingMode', inPairingMode);
  }

  private storeProperty(serialNo: string, propertyName: keyof Device, propertyValue: unknown): void {
    this.store.dispatch(DeviceActions.propertyUpdated({ serialNo, propertyName, propertyValue }));
  }

  private ofFamily(belongs: (deviceType: string) => boolean): Observable<DeviceListEntry[] | undefined> {
    return this.devices$.pipe(map((devices) => devices?.filter(({ device }) => belongs(device.deviceType))));
  }
}
