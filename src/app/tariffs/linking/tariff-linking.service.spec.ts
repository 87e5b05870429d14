/*
 * Plays sequences of home ids and feature answers to TariffLinkingService and checks which homes
 * it binds and how often it fetches the features again. The store and its reducer are real, while
 * the account and the linking API are replaced. Each step is given time to pass through the
 * service before the next one.
 */
import { TestBed } from '@angular/core/testing';
import { Store, provideStore } from '@ngrx/store';
import { BehaviorSubject, EMPTY, of } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { TariffFeatures } from '../../core/tariffs/tariff-features';
import { TariffFeaturesActions } from '../../core/tariffs/tariff-features.actions';
import { TariffFeaturesFacade } from '../../core/tariffs/tariff-features.facade';
import { tariffFeaturesFeature } from '../../core/tariffs/tariff-features.slice';
import { TariffLinkingApiService } from './tariff-linking-api.service';
import { TariffLinkingService } from './tariff-linking.service';

/** A number is the home of a new access token, a word the next answer about the features. */
type Step = number | 'nothing' | 'unbound' | 'bound';

// The columns are the name, the steps, whether the API succeeds, the home ids sent and the number
// of feature updates. In the fourth row "unbound" binds 7, "bound" resets the remembered home to
// 0, and the last "unbound" therefore binds 7 again: two calls, two updates.
it.each<[string, Step[], boolean, number[], number]>([
  ['waits for a token that names a home', [0, 'unbound', 7], true, [7], 1],
  ['leaves others and bound links alone', [7, 'nothing', 'bound', 'nothing'], true, [], 0],
  ['binds once, also when the features lag', [7, 'unbound', 'unbound'], true, [7], 1],
  ['binds the link that follows a deleted one', [7, 'unbound', 'bound', 'nothing', 'unbound'], true, [7, 7], 2],
  ['tries again with the next features after a failure', [7, 'unbound', 'unbound'], false, [7, 7], 0],
])('%s', async (_, steps, succeeds, patched, updates) => {
  const homeId$ = new BehaviorSubject(0);
  // Mirrors the real method, which emits on success and completes empty on failure.
  const updateHomeIdForAccountLink = vi.fn((_homeId: number) => (succeeds ? of(null) : EMPTY));
  TestBed.configureTestingModule({
    providers: [
      provideStore({ [tariffFeaturesFeature.name]: tariffFeaturesFeature.reducer }),
      { provide: AccountService, useValue: { homeId$ } },
      { provide: TariffLinkingApiService, useValue: { updateHomeIdForAccountLink } },
    ],
  });
  const updateFeatures = vi.spyOn(TestBed.inject(TariffFeaturesFacade), 'updateFeatures');
  TestBed.inject(TariffLinkingService).initialize();

  for (const step of steps) {
    const features = { isAccountOwner: step !== 'nothing', isAccountLinkedToHome: step === 'bound' } as TariffFeatures;
    if (typeof step === 'number') homeId$.next(step);
    else TestBed.inject(Store).dispatch(TariffFeaturesActions.updatedTariffFeatures({ features }));
    // The pause lets the service's auditTime(0) fire, which starts the lazy import of the API.
    // Only then is there an import to wait for.
    await new Promise((resolve) => setTimeout(resolve, 5));
    await vi.dynamicImportSettled();
  }
  expect(updateHomeIdForAccountLink.mock.calls.flat()).toEqual(patched);
  expect(updateFeatures).toHaveBeenCalledTimes(updates);
});
