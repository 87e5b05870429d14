import { Injectable, inject } from '@angular/core';
import {
  EMPTY,
  Observable,
  ReplaySubject,
  catchError,
  defer,
  finalize,
  share,
  startWith,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { poll } from '../../base/poll';
import { HomeService } from '../home/home.service';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { Device } from './device';
import { isBridgeDevice, isGateway } from './device-models';

/** Follows a device while a screen waits for it to connect or to settle. */
@Injectable({ providedIn: 'root' })
export class DeviceWatch {
  static readonly PERIOD_MS = 1000;

  private readonly homeService = inject(HomeService);
  private readonly isLineLumo$ = inject(IS_LINE_LUMO);
  private readonly watched = new Map<string, Observable<Device | undefined>>();

  /** Nothing at first, then the device once a second. Subscribers share one poll, which ends with the last of them. */
  watch(serial: string): Observable<Device | undefined> {
    return defer(() => {
      if (!this.watched.has(serial))
        this.watched.set(
          serial,
          this.pollDevice(serial).pipe(
            startWith(undefined),
            finalize(() => this.watched.delete(serial)),
            share({ connector: () => new ReplaySubject(1) }),
          ),
        );
      return this.watched.get(serial)!;
    });
  }

  /** Asks the bridge of a classic home to accept a new device. A gateway accepts one at any time. */
  startPairingModeOnBridge(): void {
    this.homeService
      .loadDeviceList(true)
      .pipe(
        switchMap((entries) => {
          const bridge = entries.find(({ device }) => isBridgeDevice(device.deviceType))?.device;
          const isNeeded = bridge && !isGateway(bridge.deviceType) && !bridge.inPairingMode;
          return isNeeded ? this.homeService.startPairing(bridge.serialNo) : EMPTY;
        }),
        catchError(() => EMPTY),
      )
      .subscribe();
  }

  /** Only the first of a run of failures opens the error dialog. */
  private pollDevice(serial: string): Observable<Device> {
    let dialog = true;
    const load = () =>
      this.isLineLumo$.pipe(
        take(1),
        switchMap((isLumo) =>
          isLumo ? this.homeService.loadLineLumoDevice(serial, dialog) : this.homeService.loadDevice(serial, dialog),
        ),
        tap({ next: () => (dialog = true), error: () => (dialog = false) }),
      );
    return poll(load, { every: DeviceWatch.PERIOD_MS, onError: 'continue' });
  }
}
