import { DestroyRef, Directive, OnInit, computed, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter, ignoreElements, interval, merge, take, tap, timeout } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { HomeFacade } from '../../core/home/home.facade';
import { homeHasSorvo } from '../../core/skills/home-skills';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { injectLeave } from '../../host/navigation/leave';
import { AssistPaywallFacade } from './store/assist-paywall.facade';
import { PurchaseStateType } from './store/assist-paywall.slice';

const WAIT_FOR_SKILL_MS = 10_000;
const ASK_AGAIN_MS = 3000;

export const isInSettings = (router: Router): boolean => router.url.includes('settings/skills');

/** A paywall that leaves by itself once the home has what was bought. */
@Directive()
export abstract class AssistPaywallPanelBase implements OnInit {
  protected abstract readonly CLASS_NAME: string;
  protected abstract readonly ANALYTICS_CATEGORY: string;

  private readonly assistPaywallFacade = inject(AssistPaywallFacade);
  private readonly homeFacade = inject(HomeFacade);
  private readonly reporting = inject(KibanaReportingService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly analytics = analyticsScope(() => this.ANALYTICS_CATEGORY);
  private readonly leave = injectLeave();

  private readonly purchaseState = toSignal(this.assistPaywallFacade.purchaseState$);
  private readonly purchaseSuccess = computed(() => this.purchaseState()?.type === PurchaseStateType.SUCCESS);
  private readonly restorePurchaseSuccess = toSignal(this.assistPaywallFacade.restorePurchaseSuccess$);

  protected readonly isBusy = this.assistPaywallFacade.isBusy;
  protected readonly homeHasHeatPumpAndNoRooms = toSignal(this.homeFacade.hasHeatPumpAndNoRooms$);

  constructor() {
    effect(() => {
      if (this.purchaseSuccess() || this.restorePurchaseSuccess()) untracked(() => this.subscriptionSuccess());
    });
  }

  ngOnInit(): void {
    this.analytics.shown();
  }

  protected abstract navigateBackOrClose(): unknown;

  protected close(): void {
    this.analytics.clicked('close');
    this.leave();
  }

  /** The reload that follows a purchase may come before the backend has heard from the store, so it is repeated. */
  private subscriptionSuccess(): void {
    const askAgain$ = interval(ASK_AGAIN_MS).pipe(
      tap(() => this.homeFacade.refreshHome()),
      ignoreElements(),
    );
    merge(homeHasSorvo(this.homeFacade).pipe(filter(Boolean)), askAgain$)
      .pipe(take(1), timeout(WAIT_FOR_SKILL_MS), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.navigateBackOrClose(),
        error: () => {
          this.reporting.reportAsWarning(`${this.CLASS_NAME}: Closed without refreshed state`);
          this.navigateBackOrClose();
        },
      });
  }
}
