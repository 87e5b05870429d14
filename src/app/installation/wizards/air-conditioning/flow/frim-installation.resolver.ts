/*
 * Looks up an installation in the home's list before the route opens, and answers null instead of
 * failing, so that the caller decides what to show.
 */
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Observable, catchError, map, of } from 'rxjs';
import { FrimInstallation } from '../../../../core/devices/frim-installation';
import { HomeService } from '../../../../core/home/home.service';

/** The installation of the device that the address names by its full or its short serial number. */
@Injectable()
export class FrimInstallationResolver implements Resolve<FrimInstallation | null> {
  private readonly homeService = inject(HomeService);

  resolve({ paramMap }: ActivatedRouteSnapshot): Observable<FrimInstallation | null> {
    const serial = paramMap.get('deviceSerialNumber');
    // Saves the request when the address has no serial number.
    if (!serial) return of(null);
    // The first installation with a matching device wins. No match turns from undefined into null,
    // and an error anywhere above catchError becomes null too, so navigation goes on.
    return this.homeService.loadInstallations().pipe(
      map((installations) =>
        installations.find(({ devices }) =>
          devices?.some(({ serialNo, shortSerialNo }) => serialNo === serial || shortSerialNo === serial),
        ),
      ),
      map((installation) => (installation as FrimInstallation | undefined) ?? null),
      catchError(() => of(null)),
    );
  }
}
