/*
 * Turns tariff actions into requests and the answers back into actions for the reducer. Once the
 * effects are registered, the start action becomes a trigger and the trigger becomes a request. A
 * success carries the features to the store. A failure carries a text there and also starts the
 * quiet retry, which ends in the same success action.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, OnInitEffects, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { map, switchMap, tap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { injectQuietRetry } from '../refresh/second-chances';
import { requestEffect } from '../store/request-effect';
import { tariffErrorText } from './tariff-error-text';
import { TariffFeaturesApiService } from './tariff-features-api.service';
import { TariffFeaturesActions } from './tariff-features.actions';

const CLASS_NAME = 'TariffFeaturesEffects';

/** Asks once per page load, without any screen, what the account may see. */
@Injectable()
export class TariffFeaturesEffects implements OnInitEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(TariffFeaturesApiService);
  private readonly retryQuietly = injectQuietRetry();

  readonly triggerFeaturesUpdate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TariffFeaturesActions.initializedEffectsModule),
      tap(() => AppLogger.log(CLASS_NAME, 'trigger update of features')()),
      map(() => TariffFeaturesActions.triggerUpdateOfFeatures()),
    ),
  );

  readonly updateFeatures$ = requestEffect({
    on: TariffFeaturesActions.triggerUpdateOfFeatures,
    call: () => {
      AppLogger.log(CLASS_NAME, 'update features')();
      return this.api.fetchTariffFeatures();
    },
    done: (features) => TariffFeaturesActions.updatedTariffFeatures({ features }),
    failed: (error) => {
      AppLogger.warn(CLASS_NAME, 'features update failed', error)();
      return TariffFeaturesActions.updateOfFeaturesFailed({ error: tariffErrorText(error) });
    },
  });

  /** Without an answer, the home screen would lack its prices until the page is loaded anew. */
  readonly recoverFeatures$ = createEffect(() => {
    // The retry calls the API directly and dispatches no trigger, so this stream carries loads
    // asked for elsewhere, not the retry's own attempts.
    const newLoads$ = this.actions$.pipe(ofType(TariffFeaturesActions.triggerUpdateOfFeatures));
    // switchMap drops a running retry when another failure arrives, so two of them do not run side
    // by side.
    return this.actions$.pipe(
      ofType(TariffFeaturesActions.updateOfFeaturesFailed),
      switchMap(() => this.retryQuietly(() => this.api.fetchTariffFeatures(), newLoads$)),
      map((features) => TariffFeaturesActions.updatedTariffFeatures({ features })),
    );
  });

  /**
   * NgRx dispatches the returned action once these effects are registered, which sets off the
   * first load.
   */
  ngrxOnInitEffects(): Action {
    return TariffFeaturesActions.initializedEffectsModule();
  }
}
