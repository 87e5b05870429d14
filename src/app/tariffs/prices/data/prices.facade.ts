import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, filter, map, skip, startWith } from 'rxjs';
import { injectClockTicks } from '../../../base/time/clock-ticks';
import { now } from '../../../base/time/date-time';
import { HomeFacade } from '../../../core/home/home.facade';
import { joinStore } from '../../../core/store/join-store';
import { TariffFeaturesFacade } from '../../../core/tariffs/tariff-features.facade';
import { BIDDING_ZONES, pricesForCountry, withoutUnknownKinds } from './prices';
import { PricesEffects } from './prices.effects';
import { PricesActions, pricesFeature, selectTariffElectricityPricesState } from './prices.slice';

/** The hourly prices of the home's bidding zone. From its creation on it keeps them up to date. */
@Injectable({ providedIn: 'root' })
export class PricesFacade {
  private readonly store = inject(Store);
  private readonly features = inject(TariffFeaturesFacade);
  private readonly hasAccess = toSignal(this.features.canAccessElectricityPrices$);
  private readonly state$ = this.store.select(selectTariffElectricityPricesState);

  private readonly priceRange$ = this.state$.pipe(
    map((state) => (state.kind === 'AccessAllowed' ? state.priceRange : null)),
    filter((range) => !!range),
    distinctUntilChanged((a, b) => BIDDING_ZONES.every((zone) => a[zone].pricesHash === b[zone].pricesHash)),
  );

  /** A phone that wakes up must not show the price of an hour that is over. */
  readonly clockTick$ = injectClockTicks().pipe(startWith(0), map(now));

  readonly prices$ = combineLatest([this.priceRange$, inject(HomeFacade).home$]).pipe(
    map(([range, home]) => pricesForCountry(range, home?.address?.country)),
    filter((prices) => !!prices),
    distinctUntilChanged(),
    map(withoutUnknownKinds),
  );

  readonly isUnavailable$ = this.state$.pipe(map(({ kind }) => kind === 'DataFetchingError' || kind === 'NoAccess'));

  constructor() {
    joinStore(provideState(pricesFeature), provideEffects(PricesEffects));
    this.clockTick$
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((time) => this.store.dispatch(PricesActions.clockTicked({ now: new Date(+time).toISOString() })));
  }

  /** Without access it asks for the access again, because a failed request for it reads as no access. */
  tryAgain(): void {
    if (this.hasAccess())
      this.store.dispatch(PricesActions.energyPricesPermissionLoaded({ canAccessEnergyPrices: true }));
    else this.features.updateFeatures();
  }
}
