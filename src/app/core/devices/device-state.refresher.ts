import { Injectable, inject } from '@angular/core';
import { Observable, filter, map, switchMap, take, tap } from 'rxjs';
import { currentAppPath } from '../../base/paths';
import { PathRule, matchesPath } from '../../host/navigation/path-rules';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { DataRefreshService } from '../refresh/data-refresh.service';
import { HOME_SCREEN_ONLY } from '../refresh/home-screens';
import { injectLazy } from '../store/inject-lazy';
import { CoreFacade } from './core.facade';
import { DeviceListEntry, DeviceState } from './device';
import { DeviceFacade } from './device.facade';

/** Pages of one room or device load what they need themselves. */
const DETAILS: PathRule = {
  contains: [/\/rooms-and-devices\/device\/\w+\//, /\/rooms-and-devices\/room\/\d+\//, '/add-device/'],
};
const SHOWS_DEVICES: PathRule = {
  ...HOME_SCREEN_ONLY,
  starts: ['/main/settings', '/web-view/settings'],
  unless: DETAILS,
};
const SHOWS_OVERVIEW: PathRule = { contains: ['/settings/home/rooms-and-devices'], unless: DETAILS };

/** Which devices need attention. The loads put what they bring into the store. */
@Injectable({ providedIn: 'root' })
export class DeviceStateRefreshService extends DataRefreshService<unknown[]> {
  override readonly DATA_TYPE = 'DeviceState';
  override maxAgeInMilliSeconds = 30_000;
  private readonly isLineLumo$ = inject(IS_LINE_LUMO);
  private readonly coreFacade = inject(CoreFacade);
  private readonly deviceFacade = inject(DeviceFacade);
  private readonly roomsAndDevices$ = injectLazy(
    async () => (await import('./rooms-and-devices.facade')).RoomsAndDevicesFacade,
  );
  private lastStates?: string;

  initialize(): void {
    this.isLineLumo$
      .pipe(
        switchMap((isLumo): Observable<unknown> =>
          isLumo ? this.coreFacade.deviceStates$ : this.deviceFacade.devices$,
        ),
        filter(Boolean),
        take(1),
      )
      .subscribe(() => this.dataArrived());
  }

  checkUrl(url: string): boolean {
    return matchesPath(url, SHOWS_DEVICES);
  }

  loadData(): Observable<unknown[]> {
    return this.isLineLumo$.pipe(
      take(1),
      switchMap((isLumo) => (isLumo ? this.loadLumoStates() : this.loadClassicDevices())),
    );
  }

  refreshLocalStateData(): void {
    // `loadLumoStates` and `loadClassicDevices` have put their data into the store.
  }

  /** A device that came, moved or went has made, changed or deleted rooms, too. */
  private loadClassicDevices(): Observable<unknown[]> {
    const places = (devices: readonly DeviceListEntry[] | undefined) =>
      devices?.map(({ device, zone }) => `${device.serialNo} ${zone?.discriminator}`).join();
    return this.deviceFacade.devices$.pipe(
      take(1),
      switchMap((before) =>
        this.deviceFacade.loadDeviceList().pipe(
          tap((devices) => {
            if (places(devices) !== places(before)) this.reloadOverview();
          }),
        ),
      ),
    );
  }

  private loadLumoStates(): Observable<unknown[]> {
    return this.coreFacade.refreshDeviceStates().pipe(
      tap((succeeded) => {
        if (!succeeded) throw new Error('Failed to refresh device states');
      }),
      switchMap(() => this.coreFacade.deviceStates$.pipe(take(1))),
      tap((states) => this.refreshOverview(states)),
      map(() => []),
    );
  }

  /** The overview shows the same devices with more about them. */
  private refreshOverview(states: DeviceState[] | undefined): void {
    const text = JSON.stringify(states);
    const hasChanged = this.lastStates !== undefined && this.lastStates !== text;
    this.lastStates = text;
    if (hasChanged) this.reloadOverview();
  }

  private reloadOverview(): void {
    if (matchesPath(currentAppPath(), SHOWS_OVERVIEW))
      this.roomsAndDevices$.subscribe((facade) => facade.loadOverview());
  }
}
