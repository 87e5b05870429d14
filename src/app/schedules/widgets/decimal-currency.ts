import { inject } from '@angular/core';
import { Observable, distinctUntilChanged, map } from 'rxjs';
import { homeCurrency } from '../../base/currency';
import { HomeFacade } from '../../core/home/home.facade';

/** The unit of the home's energy prices. Call it where a class initialises its members. */
export const decimalCurrency = (kind: 'full' | 'short'): Observable<string> =>
  inject(HomeFacade).home$.pipe(
    map((home) => homeCurrency(home?.address?.country).decimal[kind]),
    distinctUntilChanged(),
  );
