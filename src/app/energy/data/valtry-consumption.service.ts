import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { withLatestFrom } from 'rxjs';
import { keyedLoader } from '../../base/keyed-loader';
import { injectRenewalTimes } from '../../base/time/renewal-times';
import { now } from '../../base/time/date-time';
import { formatNow } from '../../base/time/format-date';
import { ConsumptionOverview } from '../../core/energy/consumption';
import { HomeFacade } from '../../core/home/home.facade';
import { whenNotFound } from '../../core/http/has-status';
import { quietly } from '../../base/quietly';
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
  private runningMonth = formatNow('YYYY-MM');
  /** The shown month's overview. It stays while that month is loaded again, and is empty for a month without data. */
  readonly data = this.overview.value;
  readonly isDataLoaded = computed(() => this.data() !== undefined);
  readonly hasFailed = computed(() => this.overview.status() === 'failed' && !this.isDataLoaded());

  constructor() {
    injectRenewalTimes()
      .pipe(withLatestFrom(inject(HomeFacade).hasValtry$), takeUntilDestroyed())
      .subscribe(([, hasValtry]) => {
        const before = this.runningMonth;
        this.runningMonth = formatNow('YYYY-MM');
        // Whoever looks at the running month goes on with the next one.
        if (this.selection.month() === before && before !== this.runningMonth) this.currentMonth.set(now());
        else if (hasValtry) quietly(() => this.overview.renew());
      });
  }

  isTodaysMonth(): boolean {
    return this.selection.month() === formatNow('YYYY-MM');
  }

  loadVlyData(): void {
    this.overview.reload();
  }
}
