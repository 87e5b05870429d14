import { Injectable, Injector, inject } from '@angular/core';
import { EMPTY, auditTime, catchError, combineLatest, defer, exhaustMap, filter, map, switchMap, tap } from 'rxjs';
import { lazy } from '../../base/lazy';
import { AccountService } from '../../core/account/account.service';
import { TariffFeaturesFacade } from '../../core/tariffs/tariff-features.facade';

const loadApi = lazy(async () => (await import('./tariff-linking-api.service')).TariffLinkingApiService);

/** Binds the owner's link to the supplier to their home, as soon as the access token names one. */
@Injectable({ providedIn: 'root' })
export class TariffLinkingService {
  private readonly injector = inject(Injector);
  private readonly homeId$ = inject(AccountService).homeId$;
  private readonly features = inject(TariffFeaturesFacade);
  /** Features that lag behind a binding must not start it again and again. */
  private boundHomeId = 0;

  /** A binding that has failed is tried again when the features are next fetched. */
  initialize(): void {
    const { isAccountOwner$, isAccountLinkedToHome$, featuresLoaded$ } = this.features;
    combineLatest([this.homeId$, isAccountOwner$, isAccountLinkedToHome$, featuresLoaded$])
      .pipe(
        // The flags of one answer arrive one after the other.
        auditTime(0),
        map(([homeId, isOwner, isLinked]) => (isOwner && !isLinked ? homeId : 0)),
        tap((homeId) => homeId || (this.boundHomeId = 0)),
        filter((homeId) => homeId !== this.boundHomeId),
        exhaustMap((homeId) =>
          defer(loadApi).pipe(
            catchError(() => EMPTY),
            switchMap((api) => this.injector.get(api).updateHomeIdForAccountLink(homeId)),
            tap(() => (this.boundHomeId = homeId)),
          ),
        ),
      )
      .subscribe(() => this.features.updateFeatures());
  }
}
