import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, exhaustMap, filter, map, of, switchMap } from 'rxjs';
import { WEEKDAYS } from '../../base/time/day-time-helpers';
import { hasStatus } from '../http/has-status';
import { injectQuietRetry } from '../refresh/second-chances';
import { endWithinDay } from '../schedules/block-times';
import { requestEffect } from '../store/request-effect';
import { HeatPumpApiService } from './heat-pump-api.service';
import { HeatPumpSpecificDetails, ScheduledThermalType } from './heat-pump-schedule';
import { HeatPumpActions as A } from './heat-pump.actions';
import { selectIsMissing } from './heat-pump.slice';

function withDaysEndingAt24(details: HeatPumpSpecificDetails): HeatPumpSpecificDetails {
  const schedule = { ...details.schedule };
  for (const day of WEEKDAYS)
    schedule[day] &&= schedule[day].map((block) => ({ ...block, end: endWithinDay(block.end) }));
  return { ...details, schedule };
}

const isTankFull = (error: unknown): boolean =>
  hasStatus(error, 409) &&
  (error.error as { errors?: { code?: string }[] } | null)?.errors?.[0]?.code === 'dhw.tank.alreadyFull';

const loadDetails = (type: ScheduledThermalType) => (type === 'HEATING' ? A.loadHeating() : A.loadHotWater());

/** The client orders the changes, so here all run side by side. A failed change is followed by a load, too: only its answer may have been lost. */
@Injectable()
export class HeatPumpEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(HeatPumpApiService);
  private readonly isMissing = inject(Store).selectSignal(selectIsMissing);
  private readonly retryQuietly = injectQuietRetry();

  /** A load is dropped while one runs: the running one begins again when a change has ended meanwhile. */
  readonly loadHeatPump$ = createEffect(() =>
    this.actions$.pipe(
      ofType(A.loadData),
      exhaustMap(() =>
        this.api.loadHeatPump().pipe(
          map((heatPumpDetails) => A.dataLoaded({ heatPumpDetails })),
          catchError(() => of(A.loadFailed())),
        ),
      ),
    ),
  );

  /** Nothing refreshes a heat pump that has never arrived. */
  readonly recoverHeatPump$ = createEffect(() => {
    const newLoads$ = this.actions$.pipe(ofType(A.loadData));
    return this.actions$.pipe(
      ofType(A.loadFailed),
      filter(() => this.isMissing()),
      switchMap(() => this.retryQuietly(() => this.api.loadHeatPump(), newLoads$)),
      map((heatPumpDetails) => A.dataLoaded({ heatPumpDetails })),
    );
  });

  readonly loadHeatPumpHeating$ = requestEffect({
    on: A.loadHeating,
    call: () => this.api.loadHeatPumpHeating(),
    done: (details) => A.heatingLoaded({ details: withDaysEndingAt24(details) }),
    failed: () => A.heatingLoadFailed(),
    dialog: ({ dialog }) => dialog,
  });

  readonly loadHeatPumpHotWater$ = requestEffect({
    on: A.loadHotWater,
    call: () => this.api.loadHeatPumpHotWater(),
    done: (details) => A.hotWaterLoaded({ details }),
    failed: () => A.hotWaterLoadFailed(),
    dialog: ({ dialog }) => dialog,
  });

  readonly updateHeatingSchedule$ = requestEffect({
    on: A.updateSchedule,
    sideBySide: true,
    call: ({ thermalType, schedule }) =>
      thermalType === 'HEATING'
        ? this.api.updateHeatPumpHeatingSchedule(schedule)
        : this.api.updateHeatPumpHotWaterSchedule(schedule),
    done: (_, { thermalType }) => [loadDetails(thermalType), A.scheduleUpdated()],
    failed: () => A.scheduleUpdateFailed(),
    dialog: true,
  });

  readonly updateHeatingScheduleType$ = requestEffect({
    on: A.updateHeatingScheduleType,
    sideBySide: true,
    call: ({ scheduleType }) => this.api.updateHeatPumpHeatingScheduleType(scheduleType),
    done: () => [A.loadData(), A.loadHeating()],
    failed: () => [A.loadData(), A.loadHeating()],
    dialog: true,
  });

  readonly updateScheduleDayType$ = requestEffect({
    on: A.updateScheduleDayType,
    sideBySide: true,
    call: ({ thermalType, scheduleDayType }) =>
      thermalType === 'HEATING'
        ? this.api.updateHeatingScheduleDayType(scheduleDayType)
        : this.api.updateHotWaterScheduleDayType(scheduleDayType),
    done: (_, { thermalType }) => loadDetails(thermalType),
    failed: (_, { thermalType }) => loadDetails(thermalType),
    dialog: true,
  });

  readonly boostHotWater$ = requestEffect({
    on: A.boostHotWater,
    sideBySide: true,
    call: () => this.api.boostHotWater(),
    done: () => A.loadData(),
    failed: (error) => (isTankFull(error) ? [A.hotWaterTankFull(), A.loadData()] : A.loadData()),
    dialog: (_, error) => !isTankFull(error),
  });

  readonly updateHotWaterOffState$ = requestEffect({
    on: A.updateHotWaterOffState,
    sideBySide: true,
    call: ({ isOff }) => this.api.updateHotWaterOffState(isOff),
    done: () => A.loadData(),
    failed: () => A.loadData(),
    dialog: true,
  });

  readonly updateManualControl$ = requestEffect({
    on: A.updateManualControl,
    sideBySide: true,
    call: ({ manualControl }) => this.api.updateManualControl(manualControl),
    done: () => A.loadData(),
    failed: () => A.loadData(),
    dialog: true,
  });

  readonly cancelLoadShifting$ = requestEffect({
    on: A.cancelLoadShifting,
    sideBySide: true,
    call: () => this.api.cancelLoadShifting(),
    done: () => A.loadData(),
    failed: () => A.loadData(),
    dialog: true,
  });
}
