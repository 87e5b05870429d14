import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { Subscription, filter, interval, startWith } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { DataRefreshService } from './data-refresh.service';
import { REFRESHERS, inFixedOrder } from './refreshers';
import { injectNewConnections } from './second-chances';

/** The one ticker behind all data that changes on its own. It rests while the page is hidden. */
@Injectable({ providedIn: 'root' })
export class PeriodicRefreshService {
  private readonly CLASS_NAME = 'PeriodicRefreshService';
  private refreshers = inFixedOrder(inject(REFRESHERS, { optional: true }) ?? []);
  private readonly hiddenStatus = inject(AppHiddenStatusService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly newConnections$ = injectNewConnections();
  private isListening = false;
  private ticker?: Subscription;

  constructor() {
    this.destroyRef.onDestroy(() => this.stopRefreshing());
  }

  initialize(): void {
    for (const refresher of this.refreshers) refresher.initialize();
    if (this.isListening) return;
    this.isListening = true;
    this.followVisibility();
    this.followNavigation();
  }

  /** For a refresher whose code comes after the start, with its facade. */
  add(refresher: DataRefreshService): void {
    this.refreshers = inFixedOrder([...this.refreshers, refresher]);
    if (this.isListening) refresher.initialize();
  }

  startRefreshing(): void {
    this.ticker ??= interval(1000)
      .pipe(startWith(0))
      .subscribe(() => {
        for (const refresher of this.refreshers) refresher.checkForRefresh();
      });
  }

  stopRefreshing(): void {
    this.ticker?.unsubscribe();
    this.ticker = undefined;
  }

  private followVisibility(): void {
    this.hiddenStatus.isAppHidden$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((isHidden) => {
      if (isHidden) {
        AppLogger.log(this.CLASS_NAME, 'WebApp hidden -> Stopping periodic refresh.')();
        return this.stopRefreshing();
      }
      AppLogger.log(this.CLASS_NAME, 'WebApp visible -> Starting periodic refresh.')();
      this.tryAgain();
      this.startRefreshing();
    });
    this.newConnections$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.tryAgain());
  }

  private followNavigation(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ urlAfterRedirects }) => {
        for (const refresher of this.refreshers) {
          if (!refresher.isInitialized) continue;
          if (refresher.checkUrl(urlAfterRedirects)) refresher.activate();
          else refresher.deactivate();
        }
      });
  }

  /** Gives another chance to refreshers that gave up. */
  private tryAgain(): void {
    for (const refresher of this.refreshers) refresher.tryAgain();
  }
}
