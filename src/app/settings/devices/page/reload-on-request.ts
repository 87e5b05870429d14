import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { catchError, delay, filter, forkJoin, map, of, switchMap } from 'rxjs';
import { isNonRoomDevice, isWallThermostat } from '../../../core/devices/device-models';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { HomeFacade } from '../../../core/home/home.facade';
import { StackRouter } from '../../../host/navigation/stack-router.service';

/** A flow that has changed the heating system comes back to the device with "reloadData" in the query. */
export function reloadOnRequest(): void {
  const route = inject(ActivatedRoute);
  const router = inject(Router);
  const stackRouter = inject(StackRouter);
  const devices = inject(DeviceFacade);
  const home = inject(HomeFacade);

  const reload = (serialNumber: string) =>
    isWallThermostat(serialNumber)
      ? forkJoin([devices.loadDeviceList(), home.loadHeatingCircuits()]).pipe(catchError(() => of(null)))
      : of(null);

  route.queryParams
    .pipe(
      filter((query) => !!query['reloadData']),
      // The navigation that brought the query has to end before the next one starts.
      delay(0),
      map((): string => route.snapshot.params['deviceSerialNumber']),
      switchMap((serialNumber) => reload(serialNumber).pipe(map(() => serialNumber))),
      takeUntilDestroyed(),
    )
    .subscribe((serialNumber) => {
      void stackRouter.replaceRouteIfActive([router.url.split('?', 1)[0]], { replaceUrl: true }).then((isCleared) => {
        // With the query still in the address, the page would reload for ever.
        if (isCleared && isNonRoomDevice(serialNumber)) stackRouter.reloadAndRestore('BOILER_DEVICE_NAVIGATION');
      });
    });
}
