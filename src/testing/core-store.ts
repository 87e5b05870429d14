import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Action, Selector, Store } from '@ngrx/store';
import { NEVER, firstValueFrom, identity } from 'rxjs';
import { ErrorModalService } from '../app/core/http/error-modal.service';
import { AuthService } from '../app/core/sign-in/auth.service';
import { provideCoreEffects } from '../app/shell/store/provide-core-effects';
import { provideCoreStore } from '../app/shell/store/provide-core-store';
import { TariffFeaturesApiService } from '../app/core/tariffs/tariff-features-api.service';
import { provideTestBackend } from './backend';

/** The whole store with its effects and clients, in home 7, over a backend that the test plays. */
export function provideCoreStoreForTests(): (Provider | EnvironmentProviders)[] {
  const errorModal = {
    showHttpErrorModal: vi.fn(),
    httpErrorModal: () => identity,
    retryDialogOnError: () => identity,
  };
  return [
    provideCoreStore(),
    provideCoreEffects(),
    provideTestBackend(),
    provideRouter([]),
    { provide: AuthService, useValue: { accessToken$: NEVER, getAccessToken: () => NEVER } },
    { provide: ErrorModalService, useValue: errorModal },
    // The store asks for them by itself at the start.
    { provide: TariffFeaturesApiService, useValue: { fetchTariffFeatures: () => NEVER } },
  ];
}

/** What a selector gives after these actions, without effects. */
export async function after<T>(actions: Action[], selector: Selector<object, T>): Promise<T> {
  TestBed.configureTestingModule({ providers: [provideCoreStore()] });
  const store = TestBed.inject(Store<object>);
  for (const action of actions) store.dispatch(action);
  return firstValueFrom(store.select(selector));
}

/** Takes the one request under way to this path of the home: `requestTo('GET /zones').flush([])`. */
export function requestTo(line: string): TestRequest {
  const [method, path] = line.split(' ');
  return TestBed.inject(HttpTestingController).expectOne(
    (request) => request.method === method && request.urlWithParams.endsWith(`/homes/7${path}`),
    line,
  );
}
