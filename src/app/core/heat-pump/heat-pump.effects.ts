import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  Observable,
  Subject,
  catchError,
  defer,
  filter,
  finalize,
  map,
  of,
  race,
  switchMap,
  tap,
  throttle,
  timer,
} from 'rxjs';
import { WEEKDAYS } from '../../base/time/day-time-helpers';
import { hasStatus } from '../http/has-status';
import { WriteQueue } from '../http/write-queue';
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

/** The newest request of a kind wins. A failed change is followed by a load, too: only its answer may have been lost. */
@Injectable()
export class HeatPumpEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(HeatPumpApiService);
  private readonly isMissing = inject(Store).selectSignal(selectIsMissing);
  private readonly retryQuietly = injectQuietRetry();
  private readonly writes = new WriteQueue();
  private readonly changeEnded = new Subject<void>();
  private runningChanges = 0;

  readonly loadHeatPump$ = createEffect(() => {
    const loadEnded$ = this.actions$.pipe(ofType(A.dataLoaded, A.loadFailed));
    return this.actions$.pipe(
      ofType(A.loadData),
      // A load is dropped only while the one before it runs, or nothing would clear the loading flag. What was asked for
      // before a change ended may be from before the change.
      throttle(() => race(timer(100), loadEnded$, this.changeEnded)),
      switchMap(() =>
        this.api.loadHeatPump().pipe(
          map((heatPumpDetails) => A.dataLoaded({ heatPumpDetails })),
          catchError(() => of(A.loadFailed())),
        ),
      ),
    );
  });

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
    latestPer: ({ thermalType }) => thermalType,
    call: ({ thermalType, schedule }) =>
      this.write(
        thermalType === 'HEATING'
          ? this.api.updateHeatPumpHeatingSchedule(schedule)
          : this.api.updateHeatPumpHotWaterSchedule(schedule),
      ),
    done: (_, { thermalType }) => [loadDetails(thermalType), A.scheduleUpdated(), ...this.finish()],
    failed: () => [A.scheduleUpdateFailed(), ...this.finish()],
  });

  readonly updateHeatingScheduleType$ = requestEffect({
    on: A.updateHeatingScheduleType,
    call: ({ scheduleType }) => this.write(this.api.updateHeatPumpHeatingScheduleType(scheduleType)),
    done: () => [A.loadData(), A.loadHeating(), ...this.finish()],
    failed: () => [...this.finish(), A.loadData(), A.loadHeating()],
  });

  readonly updateScheduleDayType$ = requestEffect({
    on: A.updateScheduleDayType,
    latestPer: ({ thermalType }) => thermalType,
    call: ({ thermalType, scheduleDayType }) =>
      this.write(
        thermalType === 'HEATING'
          ? this.api.updateHeatingScheduleDayType(scheduleDayType)
          : this.api.updateHotWaterScheduleDayType(scheduleDayType),
      ),
    done: (_, { thermalType }) => [loadDetails(thermalType), ...this.finish()],
    failed: (_, { thermalType }) => [loadDetails(thermalType), ...this.finish()],
  });

  readonly boostHotWater$ = requestEffect({
    on: A.boostHotWater,
    call: () => this.write(this.api.boostHotWater()),
    done: () => this.reloadAndFinish(),
    failed: (error) => (isTankFull(error) ? [A.hotWaterTankFull(), ...this.finish()] : this.reloadAndFinish()),
    dialog: (_, error) => hasStatus(error, 409) && !isTankFull(error),
  });

  readonly updateHotWaterOffState$ = requestEffect({
    on: A.updateHotWaterOffState,
    call: ({ isOff }) => this.write(this.api.updateHotWaterOffState(isOff)),
    done: () => this.reloadAndFinish(),
    failed: () => this.reloadAndFinish(),
  });

  readonly updateManualControl$ = requestEffect({
    on: A.updateManualControl,
    call: ({ manualControl }) => this.write(this.api.updateManualControl(manualControl)),
    done: () => this.reloadAndFinish(),
    failed: () => this.reloadAndFinish(),
  });

  readonly cancelLoadShifting$ = requestEffect({
    on: A.cancelLoadShifting,
    call: () => this.write(this.api.cancelLoadShifting()),
    done: () => this.reloadAndFinish(),
    failed: () => this.reloadAndFinish(),
  });

  private write<T>(request$: Observable<T>): Observable<T> {
    const end = (): void => this.changeEnded.next();
    return defer(() => {
      this.runningChanges++;
      return this.writes.add(request$).pipe(
        tap({ next: end, error: end }),
        finalize(() => this.runningChanges--),
      );
    });
  }

  /** For the end of a change. While others run, the heat pump is still being changed. */
  private finish(): Action[] {
    return this.runningChanges > 1 ? [] : [A.updateFinished()];
  }

  private reloadAndFinish(): Action[] {
    return [A.loadData(), ...this.finish()];
  }
}
