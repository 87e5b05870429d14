import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, switchMap } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { keyedLoader } from '../../base/keyed-loader';
import { formatNow } from '../../base/time/format-date';
import { ConsumptionOverview } from '../../core/energy/consumption';
import { HomeFacade } from '../../core/home/home.facade';
import { whenNotFound } from '../../core/http/has-status';
import { ValtryDateSelectionService } from './valtry-date-selection.service';
import { ValtryInsightsService } from './valtry-insights.service';

/** The overview of the shown month, for one Valtry panel. It follows the month by itself. */
@Injectable()
export class ValtryConsumptionService {
  private readonly insights = inject(ValtryInsightsService);
  private readonly selection = inject(ValtryDateSelectionService);
  private readonly overview = keyedLoader({
    key: this.selection.month,
    load: (month) => this.insights.fetchConsumptionOverview(month).pipe(whenNotFound<ConsumptionOverview>({})),
  });

  readonly currentMonth = this.selection.currentMonth;
  /** Never another month's. It stays while the same month is loaded again, and is empty for a month without data. */
  readonly data = this.overview.value;
  readonly isDataLoaded = computed(() => this.data() !== undefined);
  readonly hasFailed = computed(() => this.overview.status() === 'failed' && !this.isDataLoaded());

  constructor() {
    const { onShown$ } = inject(AppHiddenStatusService);
    inject(HomeFacade)
      .hasValtry$.pipe(
        switchMap((hasValtry) => (hasValtry ? onShown$ : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.loadVlyData());
  }

  isTodaysMonth(): boolean {
    return this.selection.month() === formatNow('YYYY-MM');
  }

  loadVlyData(): void {
    this.overview.reload();
  }
}
