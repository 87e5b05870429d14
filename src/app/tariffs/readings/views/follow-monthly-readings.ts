import { computed, effect, inject, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Observable, filter, map, switchMap, take } from 'rxjs';
import { EnergyReadingsReducerInput } from '../cards/card-states';
import { MonthlyEnergyReadingsFacade } from '../data/readings.facades';

/**
 * All that the monthly view needs to show the given month ("YYYY-MM"). Nothing is loaded before there is one. Needs an
 * injection context.
 */
export function followMonthlyReadings(shownMonth: () => string | undefined) {
  const facade = inject(MonthlyEnergyReadingsFacade);
  const month = computed(shownMonth);
  const month$ = toObservable(month).pipe(filter((text) => text !== undefined));
  const loadingStatus$ = facade.getLoadingStatus$();
  const loadingStatus = toSignal(loadingStatus$);
  const latestMonth = toSignal(
    month$.pipe(
      take(1),
      switchMap(() => facade.getLatestMonth$()),
    ),
  );
  const retry = (): void => facade.resetEnergyReadings();

  // Choosing another month after a failure is an attempt of its own.
  effect(() => {
    month();
    untracked(() => loadingStatus() === 'ERROR' && retry());
  });

  const reducerInput$: Observable<EnergyReadingsReducerInput> = month$.pipe(
    switchMap((month) =>
      facade
        .getEnergyReadingsPerMonth$(month)
        .pipe(map((meteringPoints) => ({ type: 'MONTHLY_READINGS_REDUCER_INPUT' as const, meteringPoints, month }))),
    ),
  );

  return {
    reducerInput$,
    loadingStatus$,
    meteringPointMetaData$: facade.getMeteringPointMetaData$(),
    /** Readings come with a delay, so in the first days of a month there are none for it. */
    waitingForData: computed(() => {
      const latest = latestMonth();
      return latest === null || (latest !== undefined && (month() ?? '') > latest);
    }),
    /** The day on which the first supply began. */
    earliestMonth: toSignal(facade.getEarliestAvailableMonth$()),
    retry,
  };
}
