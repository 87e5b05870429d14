import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Resolve, RouterStateSnapshot } from '@angular/router';
import { Observable, catchError, of, switchMap, take, tap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { DeviceListEntry } from './device';
import { DeviceFacade } from './device.facade';

/** Gets the device list before a route opens. The route opens without one, too. */
@Injectable({ providedIn: 'root' })
export class DeviceListResolver implements Resolve<DeviceListEntry[]> {
  private static readonly CLASS_NAME = 'DeviceListResolver';
  private readonly deviceFacade = inject(DeviceFacade);

  resolve({ data }: ActivatedRouteSnapshot, _state?: RouterStateSnapshot): Observable<DeviceListEntry[]> {
    if (!data['useExistingData']) return this.loadDeviceList();
    return this.deviceFacade.devices$.pipe(
      take(1),
      switchMap((devices) => (devices ? of(devices) : this.loadDeviceList())),
    );
  }

  loadDeviceList(): Observable<DeviceListEntry[]> {
    return this.deviceFacade.loadDeviceList().pipe(
      tap((devices) => {
        const serialNumbers = devices.map(({ device }) => device.serialNo);
        const text = devices.length
          ? [`Listing all ${devices.length} devices:`, ...serialNumbers].join('\n')
          : 'No devices found';
        AppLogger.log(DeviceListResolver.CLASS_NAME, text)();
      }),
      catchError(() => of([])),
    );
  }
}
