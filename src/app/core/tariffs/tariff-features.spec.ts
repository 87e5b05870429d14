/*
 * Runs the store, reducer and effects against a test backend and follows what a subscriber to the
 * price flag receives through load, reload, failure and retry.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { provideTestBackend } from '../../../testing/backend';
import { PublicTariffAPI } from './public-tariff-api.service';
import { TariffFeaturesEffects } from './tariff-features.effects';
import { tariffFeaturesFeature } from './tariff-features.slice';

afterEach(() => vi.useRealTimers());

it('asks at the start what the account may see, and hides all of it while nobody answers', () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      provideTestBackend(),
      provideStore(),
      provideState(tariffFeaturesFeature),
      provideEffects(TariffFeaturesEffects),
    ],
  });
  const tariffs = TestBed.inject(PublicTariffAPI);
  const backend = TestBed.inject(HttpTestingController);
  const prices: boolean[] = [];
  tariffs.canAccessElectricityPrices$.subscribe((canAccess) => prices.push(canAccess));
  // expectOne fails unless exactly one such request is open, so each call also proves that the
  // step before it sent one.
  const answer = () => backend.expectOne('/api/tariff/api/features');
  const first = answer();
  expect(prices).toEqual([]);
  first.flush({ canAccessEnergyPrices: true });
  tariffs.updateFeatures();
  answer().flush({ canAccessEnergyPrices: true });
  tariffs.updateFeatures();
  answer().flush(null, { status: 500, statusText: 'Broken' });
  // The second true is missing because the facade drops repeated values; the 500 then turns the
  // flag to false.
  expect(prices).toEqual([true, false]);
  // The wait brings the quiet retry, whose success sets the flag again without a new trigger.
  vi.advanceTimersByTime(15_000);
  answer().flush({ canAccessEnergyPrices: true });
  expect(prices).toEqual([true, false, true]);
});
