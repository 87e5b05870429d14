import { Injectable, computed, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Observable, catchError, filter, map, of, switchMap, take } from 'rxjs';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { whileBusy } from '../../../base/streams';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { OverviewLoader } from '../../rooms-and-devices/overview-loader';

/** The device that a device page shows, for that page, its blocks and the pages below it. */
@Injectable()
export class ShownDevice {
  private readonly facade = inject(RoomsAndDevicesFacade);
  private readonly deviceFacade = inject(DeviceFacade);
  private readonly loader = inject(OverviewLoader);
  private readonly reporting = inject(KibanaReportingService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly wanted$ = inject(ActivatedRoute).params.pipe(map((params): string => params['deviceSerialNumber']));
  private readonly wanted = toSignal(this.wanted$, { requireSync: true });
  private readonly devices = toSignal(this.facade.deviceList$, { initialValue: [] });
  private readonly entries = toSignal(this.deviceFacade.devices$);
  /** The shown device's number. It lags behind the address while the next device loads, and stays when that fails. */
  private readonly serialNumber = signal<string | undefined>(undefined);

  readonly isSwitching = signal(false);
  readonly device = computed(() => this.find(this.serialNumber()));
  /** Classic homes only. */
  readonly entry = computed(() => this.entries()?.find(({ device }) => device.serialNo === this.serialNumber()));
  readonly room = computed(() =>
    this.loader
      .overview()
      ?.roomsAndDevices.find(({ devices }) => devices.some(({ serialNumber }) => serialNumber === this.serialNumber())),
  );
  /** The serial number in the address, while the loaded overview does not have it. */
  readonly missing = computed(() =>
    this.loader.overview() && !this.loader.loading() && !this.find(this.wanted()) ? this.wanted() : undefined,
  );

  /** The address of the device's own page. */
  readonly path = computed(() => this.paths.deviceSettingsPath(this.serialNumber()!));

  constructor() {
    this.wanted$
      .pipe(
        switchMap((serialNumber) =>
          this.facade.getDeviceBySerialNumber(serialNumber).pipe(
            filter(Boolean),
            take(1),
            switchMap(() => this.prepare(serialNumber)),
            filter(Boolean),
            map(() => serialNumber),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((serialNumber) => this.serialNumber.set(serialNumber));
  }

  /** Opens a page below that of the device. */
  open(page: string, meta?: { context: 'installation' }): Promise<boolean> {
    return this.stackRouter.pushRouteIfActive([this.path(), page], {}, meta);
  }

  private find(wanted: string | undefined) {
    return this.devices().find(({ serialNumber }) => serialNumber === wanted);
  }

  /** A device that follows another one directly is loaded afresh. Tells whether it can be shown. */
  private prepare(next: string): Observable<boolean> {
    const previous = untracked(this.serialNumber);
    if (!previous || previous === next) return of(true);
    this.reporting.reportAsInfo(
      `Directly navigated from one device to another. Previous device: ${previous}, new device: ${next}`,
    );
    return this.deviceFacade.loadDevice(next).pipe(
      switchMap(() => this.facade.loadOverview(true)),
      catchError(() => of(false)),
      whileBusy({ next: (isBusy) => this.isSwitching.set(isBusy) }),
    );
  }
}
