import { Injectable, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { Action, ActionCreator, Store, provideState } from '@ngrx/store';
import { Observable, combineLatest, distinctUntilChanged, filter, map } from 'rxjs';
import { PeriodicRefreshService } from '../refresh/periodic-refresh.service';
import { ScheduleDayType } from '../schedules/schedule';
import { injectDispatchForResult } from '../store/dispatch-for-result';
import { joinStore } from '../store/join-store';
import { HeatPumpDetails, HeatPumpManualControl, isNevariaSync } from './heat-pump';
import {
  HeatPumpSchedule,
  HeatPumpScheduleType,
  HeatPumpSpecificDetails,
  ScheduledThermalType,
} from './heat-pump-schedule';
import { HeatPumpApiService } from './heat-pump-api.service';
import { HeatPumpActions as A } from './heat-pump.actions';
import { HeatPumpEffects } from './heat-pump.effects';
import { HeatPumpRefreshService } from './heat-pump.refresher';
import {
  heatPumpReducer,
  selectHeatPump,
  selectHeating,
  selectHotWater,
  selectIsLoading,
  selectIsMissing,
} from './heat-pump.slice';

/** The heat pump and its two schedules, for the screens that change them. */
@Injectable({ providedIn: 'root' })
export class HeatPumpFacade {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly dispatchForResult = injectDispatchForResult();

  /** Null until the first load. */
  readonly heatPump$ = this.store.select(selectHeatPump);
  /** True when the first load has failed. */
  readonly isMissing$ = this.store.select(selectIsMissing);
  readonly isLoading$ = this.store.select(selectIsLoading);
  /** Stays true from a change until the end of the reload that follows it. */
  readonly isProcessing$ = combineLatest([this.isLoading$, inject(HeatPumpApiService).isChanging$]).pipe(
    map((flags) => flags.some(Boolean)),
    distinctUntilChanged(),
  );
  readonly heatPumpHeating$ = this.store.select(selectHeating).pipe(filter(Boolean));
  readonly heatPumpHotWater$ = this.store.select(selectHotWater).pipe(filter(Boolean));
  /** The schedules as signals, for screens whose last change may outlive them. */
  readonly detailsOf: Record<ScheduledThermalType, Signal<HeatPumpSpecificDetails | undefined>>;
  readonly isInRoomGuidedMode$ = this.ofHeatPump(({ heating }) => heating.roomGuidedModeActive);
  readonly isInCoolingMode$ = this.ofHeatPump(({ spaceOperationMode }) => spaceOperationMode === 'COOLING');
  readonly isRoomFeedbackModeNevariaSync$ = this.ofHeatPump(({ heating }) => isNevariaSync(heating));

  constructor() {
    joinStore(provideState('heatPump', heatPumpReducer), provideEffects(HeatPumpEffects));
    this.detailsOf = { HEATING: toSignal(this.heatPumpHeating$), HOT_WATER: toSignal(this.heatPumpHotWater$) };
    inject(PeriodicRefreshService).add(inject(HeatPumpRefreshService));
  }

  /** One fact about the heat pump, once it is loaded and whenever the fact changes. */
  ofHeatPump<T>(read: (heatPump: HeatPumpDetails) => T): Observable<T> {
    return this.heatPump$.pipe(filter(Boolean), map(read), distinctUntilChanged());
  }

  loadHeatPump(): void {
    this.store.dispatch(A.loadData());
  }

  /** Starts at once, and answers whether the details arrived. A failure opens the error dialog only if asked to. */
  loadHeatPumpHeating(withDialog = false): Observable<boolean> {
    return this.succeeds(A.loadHeating(withDialog), A.heatingLoaded, A.heatingLoadFailed);
  }

  loadHeatPumpHotWater(withDialog = false): Observable<boolean> {
    return this.succeeds(A.loadHotWater(withDialog), A.hotWaterLoaded, A.hotWaterLoadFailed);
  }

  /** Starts at once, and answers whether the schedule was saved. Its reload is still under way then. */
  updateHeatPumpSchedule(thermalType: ScheduledThermalType, schedule: HeatPumpSchedule): Observable<boolean> {
    return this.succeeds(A.updateSchedule({ thermalType, schedule }), A.scheduleUpdated, A.scheduleUpdateFailed);
  }

  updateHeatingScheduleType(scheduleType: HeatPumpScheduleType): void {
    this.store.dispatch(A.updateHeatingScheduleType({ scheduleType }));
  }

  updateScheduleDayType(thermalType: ScheduledThermalType, scheduleDayType: ScheduleDayType): void {
    this.store.dispatch(A.updateScheduleDayType({ thermalType, scheduleDayType }));
  }

  /** Null returns the heating to its schedule. */
  updateManualControl(manualControl: HeatPumpManualControl | null): void {
    this.store.dispatch(A.updateManualControl({ manualControl }));
  }

  cancelLoadShifting(): void {
    this.store.dispatch(A.cancelLoadShifting());
  }

  updateHotWaterOffState(isOff: boolean): void {
    this.store.dispatch(A.updateHotWaterOffState({ isOff }));
  }

  boostHotWater(): void {
    this.store.dispatch(A.boostHotWater());
  }

  /** Emits each time a boost is refused because the tank is full. */
  getHotWaterTankFull(): Observable<void> {
    return this.actions$.pipe(
      ofType(A.hotWaterTankFull),
      map(() => undefined),
    );
  }

  private succeeds(request: Action, done: ActionCreator, failed: ActionCreator): Observable<boolean> {
    return this.dispatchForResult(request, [done, failed]).pipe(map((answer) => (answer as Action).type === done.type));
  }
}
