import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, distinctUntilChanged, map } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { Currency, currencyOf } from './figures';

/** The home's money, as the interface language writes it. */
@Injectable({ providedIn: 'root' })
export class CurrencyService {
  private readonly home$ = inject(HomeFacade).home$;

  readonly currency = toSignal(this.getCurrency(), { requireSync: true });

  getCurrency(): Observable<Currency> {
    return this.home$.pipe(
      map((home) => home?.address?.country),
      distinctUntilChanged(),
      map((country) => currencyOf(country)),
    );
  }
}
