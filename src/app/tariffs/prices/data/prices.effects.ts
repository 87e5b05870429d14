import { Injectable, inject } from '@angular/core';
import { Actions, OnInitEffects, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { EMPTY, filter, map, switchMap, tap } from 'rxjs';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import { hasStatus } from '../../../core/http/has-status';
import { requestEffect } from '../../../core/store/request-effect';
import { tariffErrorText } from '../../../core/tariffs/tariff-error-text';
import { TariffFeaturesFacade } from '../../../core/tariffs/tariff-features.facade';
import { ElectricityPricesApiService } from './electricity-prices-api.service';
import { PricesActions, isUpdateNeeded, selectTariffElectricityPricesState } from './prices.slice';

const CLASS_NAME = 'PricesEffects';

function updateFailed(error: unknown): Action {
  if (hasStatus(error, 403)) return PricesActions.userNotPermittedToAccessTariffFeatures();
  AppLogger.warn(CLASS_NAME, 'price range update failed', error)();
  return PricesActions.priceRangeUpdateFailed({ error: tariffErrorText(error) });
}

@Injectable()
export class PricesEffects implements OnInitEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ElectricityPricesApiService);
  private readonly features = inject(TariffFeaturesFacade);
  private readonly state = inject(Store).selectSignal(selectTariffElectricityPricesState);

  readonly fetchElectricityPricesPermission$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PricesActions.initializedEffectsModule),
      tap(() => AppLogger.log(CLASS_NAME, 'fetch energy prices permission')()),
      switchMap(() => this.features.canAccessElectricityPrices$),
      map((canAccessEnergyPrices) => PricesActions.energyPricesPermissionLoaded({ canAccessEnergyPrices })),
    ),
  );

  readonly triggerElectricityPricesUpdate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PricesActions.clockTicked),
      tap(() => AppLogger.log(CLASS_NAME, 'check if price range update is needed')()),
      filter(({ now }) => isUpdateNeeded(this.state(), now)),
      map(() => PricesActions.triggerPriceRangeUpdate()),
    ),
  );

  readonly updateElectricityPrices$ = requestEffect({
    on: [PricesActions.triggerPriceRangeUpdate, PricesActions.energyPricesPermissionLoaded],
    call: () => {
      AppLogger.log(CLASS_NAME, 'trigger price range update')();
      return this.state().kind === 'NoAccess' ? EMPTY : this.api.fetchPriceRangeData();
    },
    done: (range) =>
      range?.AT && range['DE-LU']
        ? PricesActions.updatedPriceRange({ priceRange: { AT: range.AT, 'DE-LU': range['DE-LU'] } })
        : updateFailed({ message: 'Price range not available' }),
    failed: updateFailed,
  });

  ngrxOnInitEffects(): Action {
    return PricesActions.initializedEffectsModule();
  }
}
