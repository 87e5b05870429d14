import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { setDateLocale, setDefaultTimeZone } from '../../base/time/date-settings';
import { HomeFacade } from '../../core/home/home.facade';
import { MetaDataService } from '../../host/bridge/meta-data.service';

/** Dates are those of the home, written in the page's language. */
@Injectable({ providedIn: 'root' })
export class DateDefaultsService {
  private readonly destroyRef = inject(DestroyRef);
  private readonly homes = inject(HomeFacade);
  private readonly metaData = inject(MetaDataService);

  initialize(): void {
    this.homes.home$
      .pipe(
        filter((home) => !!home),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((home) => setDefaultTimeZone(home.dateTimeZone));
    setDateLocale();
    this.metaData.dateAndTime$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((settings) => setDateLocale(settings?.use24HourFormat));
  }
}
