import { InjectionToken, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, distinctUntilChanged, filter, map, shareReplay } from 'rxjs';
import { Home, isLumoHome } from './home';

/** Whether the current home belongs to the Lumo line; nothing before a home is known. */
export const IS_LINE_LUMO = new InjectionToken<Observable<boolean>>('IS_LINE_LUMO', {
  providedIn: 'root',
  factory: () =>
    inject<Store<{ home?: { home?: Home } }>>(Store)
      .select((state) => state.home?.home)
      .pipe(filter(Boolean), map(isLumoHome), distinctUntilChanged(), shareReplay({ bufferSize: 1, refCount: false })),
});
