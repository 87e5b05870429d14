/*
 * Holds the user id from the query and whether energy insights are shown, both set up by init().
 */
import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isNoAuth } from '../../base/start-mode';
import { HomeFacade } from '../../core/home/home.facade';
import { QueryParamService } from '../../host/navigation/query-param.service';

/** What the upselling page knows of its reader, who need not be signed in. */
@Injectable()
export class ZvUpsellingService {
  private readonly homeFacade = inject(HomeFacade);
  private readonly query = inject(QueryParamService);
  /**
   * Passed on explicitly, so that init() may also be called outside an injection context.
   */
  private readonly destroyRef = inject(DestroyRef);

  readonly showEnergyInsights = signal(true);
  userId?: string;

  init(): void {
    // Without a sign-in no home is watched and showEnergyInsights stays true.
    if (!isNoAuth())
      this.homeFacade.home$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((home) => {
        // A missing home leaves the last value in place.
        if (home) this.showEnergyInsights.set(home.isValtryEligible);
      });
    this.userId = this.query.get('user-id');
  }
}
