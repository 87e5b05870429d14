import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, Observable, map, of, switchMap, take, tap } from 'rxjs';
import { reloadAfterFailure } from '../../base/quietly';
import { whileBusy } from '../../base/streams';
import { HomeService } from '../home/home.service';
import { RoomSettingsService } from '../rooms/room-settings.service';
import { HomeBaseService } from './home-base.service';
import {
  ClcAcDriverConfig,
  DriverType,
  MeasuringDevice,
  OpenWindowDetection,
  Zone,
  ZoneControl,
  ZoneSettings,
} from './zone';
import { ZoneActions } from './zone.actions';
import { selectZoneById, selectZoneSettingsById, selectZones } from './zone.slice';

/** The zones of a classic home and their settings. */
@Injectable({ providedIn: 'root' })
export class ZoneFacade {
  private readonly store = inject(Store);
  private readonly homeService = inject(HomeService);
  private readonly homeBaseService = inject(HomeBaseService);
  private readonly roomSettingsService = inject(RoomSettingsService);

  readonly zones$ = this.store.select(selectZones);
  /** True while one of the updates below runs. Settings pages set it, too. */
  readonly isUpdatingZone$ = new BehaviorSubject(false);

  getZoneById(zoneId: number): Observable<Zone | undefined> {
    return this.store.select(selectZoneById(zoneId));
  }

  getZoneSettingsById(zoneId: number) {
    return this.store.select(selectZoneSettingsById(zoneId));
  }

  storeZoneSettings(zoneId: number, zoneSettings: ZoneSettings): void {
    this.store.dispatch(ZoneActions.settingsDataLoaded({ zoneId, zoneSettings }));
  }

  /** A failure reaches the caller, because an empty list would look like a home without rooms. */
  loadZoneList(): Observable<Zone[]> {
    return this.homeBaseService
      .loadZoneList()
      .pipe(tap((zones) => this.store.dispatch(ZoneActions.allDataLoaded({ zones }))));
  }

  reloadZone(zoneId: number): void {
    // The zone's readers follow the store, so nobody waits for this load.
    this.loadStoredZone(zoneId).subscribe({ error: () => undefined });
  }

  updateMeasuringDevice(zoneId: number, serialNo: string): Observable<number> {
    const store = (measuringDevice: MeasuringDevice): void =>
      this.store.dispatch(ZoneActions.measuringDeviceUpdated({ zoneId, measuringDevice }));
    const withOffset = (device$: Observable<MeasuringDevice>): Observable<number> =>
      device$.pipe(
        tap(store),
        switchMap((device) => this.loadTemperatureOffset(zoneId, device.serialNo)),
      );
    return withOffset(this.roomSettingsService.updateMeasuringDevice(zoneId, serialNo)).pipe(
      reloadAfterFailure(() => withOffset(this.roomSettingsService.loadMeasuringDevice(zoneId))),
      whileBusy(this.isUpdatingZone$),
    );
  }

  updateTemperatureOffset(zoneId: number, serialNo: string, offset: number): Observable<number> {
    return this.roomSettingsService.updateTemperatureOffset(serialNo, offset).pipe(
      tap((temperatureOffset) => this.storeTemperatureOffset(zoneId, temperatureOffset)),
      reloadAfterFailure(() => this.loadTemperatureOffset(zoneId, serialNo)),
      whileBusy(this.isUpdatingZone$),
    );
  }

  updateFlarixMode(zoneId: number, flarixEnabled: boolean): Observable<unknown> {
    return this.roomSettingsService.updateFlarixMode(zoneId, flarixEnabled).pipe(
      tap(() => this.store.dispatch(ZoneActions.flarixModeUpdated({ zoneId, flarixEnabled }))),
      reloadAfterFailure(() => this.loadStoredZone(zoneId)),
      whileBusy(this.isUpdatingZone$),
    );
  }

  switchActiveDriver(zoneId: number, type: DriverType): Observable<ZoneControl> {
    return this.changeZoneControl(zoneId, this.roomSettingsService.switchActiveDriver(zoneId, type));
  }

  updateClcAcDriverConfig(zoneId: number, config: ClcAcDriverConfig): Observable<ZoneControl> {
    return this.changeZoneControl(zoneId, this.roomSettingsService.updateClcAcDriverConfig(zoneId, config));
  }

  refreshZoneControl(zoneId: number, zoneControl: ZoneControl): void {
    this.store.dispatch(ZoneActions.controlLoaded({ zoneId, zoneControl }));
  }

  /** The stored record of who controls the zone. Without one, it is loaded. */
  getZoneControl(zoneId: number): Observable<ZoneControl> {
    return this.getZoneSettingsById(zoneId).pipe(
      take(1),
      switchMap((settings) => (settings?.zoneControl ? of(settings.zoneControl) : this.loadZoneControl(zoneId))),
    );
  }

  private changeZoneControl(zoneId: number, change$: Observable<unknown>): Observable<ZoneControl> {
    return change$.pipe(
      reloadAfterFailure(() => this.loadZoneControl(zoneId)),
      switchMap(() => this.loadZoneControl(zoneId)),
      whileBusy(this.isUpdatingZone$),
    );
  }

  loadZoneControl(zoneId: number): Observable<ZoneControl> {
    return this.homeService
      .loadZoneControl(zoneId)
      .pipe(tap((zoneControl) => this.refreshZoneControl(zoneId, zoneControl)));
  }

  loadStoredZone(zoneId: number): Observable<Zone> {
    return this.homeService
      .loadZone(zoneId)
      .pipe(tap((zone) => this.store.dispatch(ZoneActions.dataUpdated({ zone }))));
  }

  private loadTemperatureOffset(zoneId: number, serialNo: string): Observable<number> {
    return this.roomSettingsService
      .loadTemperatureOffset(serialNo)
      .pipe(tap((temperatureOffset) => this.storeTemperatureOffset(zoneId, temperatureOffset)));
  }

  private storeTemperatureOffset(zoneId: number, temperatureOffset: number): void {
    this.store.dispatch(ZoneActions.temperatureOffsetUpdated({ zoneId, temperatureOffset }));
  }

  // Nothing uses what follows. It completes what is offered here.

  /** Also true without any zone. */
  readonly isAcOnlyHome$ = this.zones$.pipe(map((zones) => zones.every(({ type }) => type === 'AIR_CONDITIONING')));

  loadZone(zoneId: number): Observable<Zone> {
    return this.homeService.loadZone(zoneId).pipe(tap((zone) => this.store.dispatch(ZoneActions.dataLoaded({ zone }))));
  }

  updateZoneOwdSettings(zone: Zone, settings: Partial<OpenWindowDetection>): void {
    this.roomSettingsService
      .updateZoneOwdSettings(zone.id, settings)
      .pipe(
        reloadAfterFailure(() => this.loadStoredZone(zone.id)),
        whileBusy(this.isUpdatingZone$),
      )
      .subscribe({
        error: () => undefined,
        next: () => {
          const openWindowDetection = { supported: false, ...zone.openWindowDetection, ...settings };
          this.store.dispatch(ZoneActions.dataUpdated({ zone: { ...zone, openWindowDetection } }));
        },
      });
  }
}
