/*
 * Follows one day, the one chosen on the slider or else the latest, and turns its readings into
 * the state of the cards. A change of day replaces the running stream of the facade with one for
 * the new day. The same stream feeds the lower bound of the slider.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { filter, map, share, switchMap, take } from 'rxjs';
import { DateTime } from '../../../base/time/date-time';
import { dayOf } from '../../../base/time/home-clock';
import { AnalyticsService } from '../../../host/analytics/analytics.service';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';
import { DateSliderComponent } from '../../../ui-kit/dates/date-slider.component';
import { reduceToEnergyReadingsCardState } from '../cards/card-states';
import { EnergyReadingsCardsComponent } from '../cards/energy-readings-cards.component';
import { earliestStartOf } from '../data/energy-readings';
import { DailyEnergyReadingsFacade } from '../data/readings.facades';

/** The readings of a day, hour by hour. It opens on the latest day that has any. */
@Component({
  selector: 'app-daily-energy-readings-view',
  imports: [DateSliderComponent, EnergyReadingsCardsComponent, SkeletonBoneComponent],
  templateUrl: './daily-energy-readings-view.component.html',
  styleUrl: './daily-energy-readings-view.component.css',
})
export class DailyEnergyReadingsViewComponent {
  protected readonly facade = inject(DailyEnergyReadingsFacade);

  /** Null while the backend has no day at all. */
  protected readonly maxDate = toSignal(this.facade.getLatestDate$());
  private readonly chosenDate = signal<string | undefined>(undefined);
  /**
   * With a latest day of 2025-05-10 and no choice, this is 2025-05-10. Once 2025-05-03 is chosen,
   * the choice wins, even if the latest day changes later.
   */
  protected readonly selectedDate = computed(() => this.chosenDate() ?? this.maxDate());

  /**
   * No day, no request. switchMap drops the stream of the former day, so a late answer cannot
   * appear under the new one. The two signals below share one subscription to the facade.
   */
  private readonly readings$ = toObservable(this.selectedDate).pipe(
    filter(Boolean),
    switchMap((day) =>
      this.facade.getEnergyReadingsPerDate$(day).pipe(map((meteringPoints) => ({ meteringPoints, day }))),
    ),
    share(),
  );
  protected readonly cardState = toSignal(
    this.readings$.pipe(
      map((readings) => reduceToEnergyReadingsCardState({ type: 'DAILY_READINGS_REDUCER_INPUT', ...readings })),
    ),
  );
  /**
   * Fixed by the first answer that has a start; later days do not move it.
   */
  protected readonly minDate = toSignal(
    this.readings$.pipe(
      map(({ meteringPoints }) => earliestStartOf(meteringPoints)),
      filter(Boolean),
      take(1),
    ),
    { initialValue: null },
  );
  /**
   * requireSync makes creation fail unless the facade emits a status at once on subscribing.
   */
  protected readonly loadingStatus = toSignal(this.facade.getLoadingStatus$(), { requireSync: true });
  protected readonly meteringPointMetaData = toSignal(this.facade.getMeteringPointMetaData$());

  constructor() {
    inject(AnalyticsService).trackEvent('loaded', 'valtry', { event_label: 'showTariffEnergyConsumption' });
  }

  protected dateChanged(date: DateTime): void {
    this.chosenDate.set(dayOf(date));
  }
}
