import { Injectable, inject } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState } from '@ngrx/store';
import { Observable, map } from 'rxjs';
import { joinStore } from '../../../core/store/join-store';
import { requestEffect } from '../../../core/store/request-effect';
import { ElectricityPricesApiService } from './electricity-prices-api.service';
import { PriceForecastActions, priceForecastFeature } from './price-forecast.slice';
import { BIDDING_ZONES, DailyPriceForecast, SevenDayForecastPerBiddingZone, pricesForCountry } from './prices';

const isComplete = (
  forecast: Partial<SevenDayForecastPerBiddingZone> | null,
): forecast is SevenDayForecastPerBiddingZone =>
  BIDDING_ZONES.every((zone) => (forecast?.[zone]?.prices?.length ?? 0) >= 7);

@Injectable()
class PriceForecastEffects {
  private readonly api = inject(ElectricityPricesApiService);

  readonly loadSevenDayForecast$ = requestEffect({
    on: PriceForecastActions.loadSevenDayForecast,
    call: () => this.api.fetchSevenDayForecastData(),
    done: (forecast) =>
      isComplete(forecast)
        ? PriceForecastActions.sevenDayForecastLoaded({ sevenDayForecastPerBiddingZone: forecast })
        : PriceForecastActions.loadingSevenDayForecastFailed(),
    failed: () => PriceForecastActions.loadingSevenDayForecastFailed(),
  });
}

@Injectable({ providedIn: 'root' })
export class PriceForecastFacade {
  private readonly store = inject(Store);

  readonly sevenDayForecast$ = this.store.select(priceForecastFeature.selectSevenDayForecastPerBiddingZone);
  readonly isLoading$ = this.store.select(priceForecastFeature.selectIsLoading);

  constructor() {
    joinStore(provideState(priceForecastFeature), provideEffects(PriceForecastEffects));
  }

  loadSevenDayForecast(): void {
    this.store.dispatch(PriceForecastActions.loadSevenDayForecast());
  }

  getSevenDayForecastForCountry$(country: string | null | undefined): Observable<DailyPriceForecast[] | undefined> {
    return this.sevenDayForecast$.pipe(map((forecast) => pricesForCountry(forecast, country)));
  }
}
