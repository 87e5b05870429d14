import { InjectionToken, inject } from '@angular/core';
import { Observable, distinctUntilChanged, filter, map, shareReplay } from 'rxjs';
import { isLumoHome } from './home';
import { HomeFacade } from './home.facade';

/** Whether the current home belongs to the Lumo line; nothing before a home is known. */
export const IS_LINE_LUMO = new InjectionToken<Observable<boolean>>('IS_LINE_LUMO', {
  providedIn: 'root',
  factory: () =>
    inject(HomeFacade).home$.pipe(
      filter((home) => !!home),
      map(isLumoHome),
      distinctUntilChanged(),
      shareReplay({ bufferSize: 1, refCount: false }),
    ),
});
