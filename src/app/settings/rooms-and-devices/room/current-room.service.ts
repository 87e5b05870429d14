import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Observable, asapScheduler, filter, map, observeOn, pairwise, switchMap } from 'rxjs';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { Installation } from '../../../core/home/home';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';

export interface AcWithInstallation {
  installationId: number;
  deviceSerialNumber: string;
}

/** The room that the address names, for all its pages. */
@Injectable()
export class CurrentRoom {
  private readonly route = inject(ActivatedRoute);
  private readonly facade = inject(RoomsAndDevicesFacade);
  private readonly zones = inject(ZoneFacade);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly id$ = this.route.params.pipe(map((params) => Number(params['zoneId'])));
  private readonly data = toSignal(this.route.data, { requireSync: true });

  readonly id = toSignal(this.id$, { requireSync: true });
  readonly path = computed(() => this.paths.roomSettingsPath(this.id()));
  /** Null until it is known, and undefined when the home has no such room. */
  readonly setting = toSignal(
    this.follow((id) => this.facade.getRoomAndDeviceSetting(id)),
    { initialValue: null },
  );
  /** Only rooms of classic homes have a zone and its settings. */
  readonly zone = toSignal(this.follow((id) => this.zones.getZoneById(id)));
  readonly zoneSettings = toSignal(this.follow((id) => this.zones.getZoneSettingsById(id).pipe(filter(Boolean))));

  /** The installation that brought the room's air-conditioning control into service. */
  readonly acWithInstallation = computed((): AcWithInstallation | undefined => {
    const room = this.setting();
    const deviceSerialNumber = room?.type === 'AIR_CONDITIONING' ? room.devices[0]?.serialNumber : undefined;
    if (!deviceSerialNumber) return undefined;
    const installations = this.data()['installations'] as Installation[] | undefined;
    const installation = installations?.find(({ devices }) => devices?.[0]?.serialNo === deviceSerialNumber);
    return installation && { installationId: installation.id, deviceSerialNumber };
  });

  constructor() {
    // Every new zone list empties the zones' settings in the store, where the open pages read and change them.
    this.follow((zoneId) =>
      this.zones.getZoneSettingsById(zoneId).pipe(
        pairwise(),
        map(([before, now]) => before && !now && { zoneId, before }),
        filter(Boolean),
      ),
    )
      .pipe(observeOn(asapScheduler), takeUntilDestroyed())
      .subscribe(({ zoneId, before }) => this.zones.storeZoneSettings(zoneId, before));
  }

  /** Opens a page below the room's own. */
  open(subPage: string): void {
    void this.stackRouter.pushRouteIfActive([`${this.path()}/${subPage}`]);
  }

  private follow<T>(source: (id: number) => Observable<T>): Observable<T> {
    return this.id$.pipe(switchMap(source));
  }
}
