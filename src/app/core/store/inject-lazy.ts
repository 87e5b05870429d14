import { Injector, ProviderToken, inject } from '@angular/core';
import { Observable, defer, map } from 'rxjs';
import { lazy } from '../../base/lazy';

/** A service whose code is fetched when it is first needed, and asked for again after a failure. */
export function injectLazy<T>(load: () => Promise<ProviderToken<T>>): Observable<T> {
  const injector = inject(Injector);
  return defer(lazy(load)).pipe(map((token) => injector.get(token)));
}
