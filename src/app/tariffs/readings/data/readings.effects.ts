/*
 * Fetches readings for the daily and the monthly slice and turns the answers into their actions.
 * Both effect classes hand their slice to loadReadingsEffect, which listens for the two load
 * actions and answers with a loaded or a failed one. The period of the action decides what is
 * fetched and which loaded action follows.
 */
import { Injectable, inject } from '@angular/core';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import { requestEffect } from '../../../core/store/request-effect';
import { tariffErrorText } from '../../../core/tariffs/tariff-error-text';
import { mapApiResponse } from './energy-readings';
import { EnergyReadingsApiService, PERIOD_FIELDS } from './energy-readings-api.service';
import { ReadingsSlice, dailyEnergyReadingsFeature, monthlyEnergyReadingsFeature } from './readings.slice';

/** Missing in a load of the latest readings. */
const periodOf = (action: { type: string; period?: string }): string | undefined => action.period;

/**
 * Must run in an injection context, which the field initialisers below provide. The list in
 * overruledBy names periodLoaded because the facade dispatches it itself to end a running load.
 */
function loadReadingsEffect({ interval, actions }: ReadingsSlice, className: string) {
  const api = inject(EnergyReadingsApiService);
  const field = PERIOD_FIELDS[interval];
  return requestEffect({
    on: [actions.loadLatest, actions.loadPeriod],
    overruledBy: [actions.reset, actions.periodLoaded],
    call: (action) => {
      const period = periodOf(action);
      const line = period ? `fetch energy readings for ${field}: ${period}` : 'fetch latest energy readings';
      AppLogger.log(className, line)();
      return api.fetchEnergyReadings(interval, period);
    },
    // Without a period the answer names the day or month itself. A missing or empty one becomes
    // null, which the state takes to mean that the backend has no readings.
    done: (response, action) => {
      const period = periodOf(action);
      const meteringPoints = mapApiResponse(response, interval);
      // An answer is stored under the period that was asked for, which would otherwise be asked for again and again.
      return period
        ? actions.periodLoaded({ period, meteringPoints })
        : actions.latestLoaded({ period: response[field] || null, meteringPoints });
    },
    failed: (error, action) => {
      AppLogger.warn(className, 'fetch energy readings failed', error)();
      return actions.loadFailed({ period: periodOf(action), error: tariffErrorText(error) });
    },
  });
}

@Injectable()
export class DailyEnergyReadingsEffects {
  readonly loadDailyEnergyReadings$ = loadReadingsEffect(dailyEnergyReadingsFeature, 'DailyEnergyReadingsEffects');
}

@Injectable()
export class MonthlyEnergyReadingsEffects {
  readonly loadMonthlyEnergyReadings$ = loadReadingsEffect(
    monthlyEnergyReadingsFeature,
    'MonthlyEnergyReadingsEffects',
  );
}
