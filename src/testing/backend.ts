import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, of } from 'rxjs';
import { AccountService } from '../app/core/account/account.service';

export const HOME = '/api/plexa/v2/homes/7';
export const LUMO_HOME = '/api/wendo/homes/7';

/** Requests of home 7 go to a backend that the test plays. */
export const provideTestBackend = (): (Provider | EnvironmentProviders)[] => [
  provideHttpClient(),
  provideHttpClientTesting(),
  { provide: AccountService, useValue: { homeId: 7, homeId$: of(7) } },
];

/** What a call sends, as `[method, address, body]`, and what it makes of the answer. */
export function exchange<T>(call$: Observable<T>, answer: unknown = null): { sent: unknown[]; received?: T } {
  let received: T | undefined;
  call$.subscribe((value) => (received = value));
  const { request, flush } = bound(TestBed.inject(HttpTestingController).expectOne(() => true));
  flush(answer);
  const sent = [request.method, request.urlWithParams, request.body];
  return { sent, received };
}

const bound = (test: ReturnType<HttpTestingController['expectOne']>) => ({
  request: test.request,
  flush: (answer: unknown): void => test.flush(answer as object),
});
