import { DestroyRef, Directive, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Observable, catchError, filter, map, merge, of, pairwise, switchMap, take, timeout } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { hasSorvo } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { homeHasSorvo } from '../../core/skills/home-skills';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { injectLeave } from '../../host/navigation/leave';
import { heldOrLoadedSkill } from '../promotions';
import { AssistPaywallFacade } from './store/assist-paywall.facade';
import { PurchaseStateType } from './store/assist-paywall.slice';

const WAIT_FOR_SKILL_MS = 10_000;

export const isInSettings = (router: Router): boolean => router.url.includes('settings/skills');

/** A paywall that leaves by itself once the home has what was bought. */
@Directive()
export abstract class AssistPaywallPanelBase implements OnInit {
  protected abstract readonly CLASS_NAME: string;
  protected abstract readonly ANALYTICS_CATEGORY: string;

  private readonly assistPaywallFacade = inject(AssistPaywallFacade);
  private readonly homeFacade = inject(HomeFacade);
  private readonly skills = inject(SkillsFacade);
  private readonly reporting = inject(KibanaReportingService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly analytics = analyticsScope(() => this.ANALYTICS_CATEGORY);
  private readonly leave = injectLeave();

  protected readonly isBusy = this.assistPaywallFacade.isBusy;
  protected readonly homeHasHeatPumpAndNoRooms = toSignal(this.homeFacade.hasHeatPumpAndNoRooms$);
  /**
   * The phone may have loaded this page anew while its store was selling. So the plans wait until this is known, but not
   * for a backend that keeps silent.
   */
  protected readonly isSubscribed = toSignal(
    this.homeFacade.firstHomeOrFailure$.pipe(
      switchMap((home) => (home && hasSorvo(home) ? heldOrLoadedSkill(this.skills) : of(null))),
      map((skill) => skill?.status === 'ACTIVE'),
      timeout({ first: WAIT_FOR_SKILL_MS, with: () => of(false) }),
    ),
  );
  private readonly isSubscribed$ = toObservable(this.isSubscribed).pipe(filter(Boolean));

  ngOnInit(): void {
    this.analytics.shown();

    const hasSorvo$ = homeHasSorvo(this.homeFacade);
    // Another phone or web view may have bought the subscription, or the store's answer got lost.
    const becomesSubscribed$ = hasSorvo$.pipe(
      pairwise(),
      filter(([before, now]) => !before && now),
    );
    merge(this.subscriptionSuccess(hasSorvo$), becomesSubscribed$, this.isSubscribed$)
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.navigateBackOrClose());
  }

  protected abstract navigateBackOrClose(): unknown;

  protected close(): void {
    this.analytics.clicked('close');
    this.leave();
  }

  /** Emits when the home has what was bought or restored, or has kept us waiting for too long. */
  private subscriptionSuccess(hasSorvo$: Observable<boolean>): Observable<unknown> {
    const { purchaseState$, restorePurchaseSuccess$ } = this.assistPaywallFacade;
    return merge(
      purchaseState$.pipe(map((state) => state?.type === PurchaseStateType.SUCCESS)),
      restorePurchaseSuccess$,
    ).pipe(
      filter(Boolean),
      take(1),
      switchMap(() => hasSorvo$.pipe(filter(Boolean), timeout(WAIT_FOR_SKILL_MS))),
      catchError(() => {
        this.reporting.reportAsWarning(`${this.CLASS_NAME}: Closed without refreshed state`);
        return of(undefined);
      }),
    );
  }
}
