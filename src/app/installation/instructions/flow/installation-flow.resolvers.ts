import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, ResolveFn, Router } from '@angular/router';
import { EMPTY, Observable, catchError, combineLatest, of, switchMap, take, tap } from 'rxjs';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { AccountService } from '../../../core/account/account.service';
import { Device } from '../../../core/devices/device';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { HomeService } from '../../../core/home/home.service';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { Zone } from '../../../core/zones/zone';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { InstructionFacade } from '../data/instruction.facade';

/** Resolves to null for a user without a home. */
const residentAware =
  <T>(resolve: (route: ActivatedRouteSnapshot, homeId: number) => Observable<T>): ResolveFn<T | null> =>
  (route) => {
    const { homeId } = inject(AccountService);
    if (homeId) return resolve(route, homeId);
    const warning = 'No HomeId found for this resident! Resolvers will return null!';
    AppLogger.warn('AbstractResidentAwareResolverService', warning)();
    return null;
  };

export const DeviceResolver = residentAware<Device | null>(({ params, data }, homeId) => {
  const homeService = inject(HomeService);
  const reporting = inject(KibanaReportingService);
  const router = inject(Router);
  const serial: string = params['deviceSerialNumber'];

  const load$ = inject(IS_LINE_LUMO).pipe(
    take(1),
    switchMap((isLineLumo) => (isLineLumo ? homeService.loadLineLumoDevice(serial) : homeService.loadDevice(serial))),
    tap(({ deviceType, serialNo }) => AppLogger.log('DeviceResolver', `Found ${deviceType} device: ${serialNo}`)()),
    catchError(() => {
      const problem = `Could not find device ${serial} in home ${homeId}`;
      AppLogger.warn('DeviceResolver', problem)();
      reporting.reportAsError(problem);
      // The user stays on their page. Where the flow is the first page, its host leads them on to another.
      return router.navigated ? EMPTY : of(null);
    }),
  );
  if (!data['useExistingData']) return load$;
  return inject(DeviceFacade)
    .getDeviceBySerialNo(serial)
    .pipe(
      take(1),
      switchMap((entry) => (entry ? of(entry.device) : load$)),
    );
});

export const InstructionsResolver = residentAware(({ params }, homeId) => {
  AppLogger.log('InstructionsResolver', `Resolve home instructions with id: ${homeId}`)();
  return inject(InstructionFacade).loadInstructions(params['deviceSerialNumber']);
});

export const InstallationZonesResolver: ResolveFn<Zone[]> = ({ data }) => {
  const zones = inject(ZoneFacade);
  return combineLatest([inject(IS_LINE_LUMO), zones.zones$]).pipe(
    take(1),
    switchMap(([isLineLumo, held]) => {
      if (isLineLumo) return of([]);
      return data['useExistingData'] && held.length ? of(held) : zones.loadZoneList();
    }),
    catchError(() => of([])),
  );
};
