import { Injectable, inject } from '@angular/core';
import { Observable, Subject, finalize, map } from 'rxjs';
import { RestClient } from '../http/rest-client.service';
import { WriteQueue } from '../queues/write-queue';
import { ScheduleDayType } from '../schedules/schedule';
import {
  HeatPumpDetails,
  HeatPumpManualControl,
  HeatPumpSettings,
  HeatPumpState,
  HeatPumpTermination,
  HeatingCurveType,
} from './heat-pump';
import { HeatPumpSchedule, HeatPumpScheduleType, HeatPumpSpecificDetails } from './heat-pump-schedule';

const HEATING = ['heatPump', 'heating'];
const HOT_WATER = ['heatPump', 'domesticHotWater'];
const SETTINGS = ['settings', 'heatPump'];
const WITH_DIALOG = { dialog: true };

/** What can be changed on its own. */
const HEATING_CONTROL = ['heating'];
const LOAD_SHIFTING = ['heating', 'load shifting'];
const HOT_WATER_CONTROL = ['hot water', 'boost'];
/** To switch on does not replace an "off" that still waits: only that ends a boost. */
const HOT_WATER_ON = ['hot water'];
const HEATING_WEEK = ['heating week'];
const HOT_WATER_WEEK = ['hot-water week'];

function stamped({ heating, ...rest }: HeatPumpDetails): HeatPumpDetails {
  const stamp = (termination?: HeatPumpTermination | null) =>
    termination && { ...termination, resolvedTimeStamp: new Date() };
  return {
    ...rest,
    heating: {
      ...heating,
      manualControlTermination: stamp(heating.manualControlTermination),
      loadShiftingTermination: stamp(heating.loadShiftingTermination),
    },
  };
}

const cleaned = ({ setting, termination }: HeatPumpManualControl): HeatPumpManualControl => ({
  setting: setting.power === 'OFF' ? { power: 'OFF' } : setting,
  termination: termination.type === 'TIMER' ? termination : { type: termination.type },
});

/** The home's heat pump. Changes open the error dialog when they fail, loads do not. */
@Injectable({ providedIn: 'root' })
export class HeatPumpApiService {
  private readonly rest = inject(RestClient);
  private readonly queue = new WriteQueue();

  readonly isChanging$ = this.queue.isWriting$;
  /** A change of a week has ended. Even after a failure it may be stored. */
  readonly weekChanged$ = new Subject<void>();

  loadHeatPump(): Observable<HeatPumpDetails> {
    return this.queue.read(this.rest.get<HeatPumpDetails>('wendoHome', ['heatPump'])).pipe(map(stamped));
  }

  loadHeatPumpState(): Observable<HeatPumpState> {
    return this.rest.get('wendoHome', ['heatPump', 'state']);
  }

  loadHeatPumpHeating(): Observable<HeatPumpSpecificDetails> {
    return this.queue.read(this.rest.get('wendoHome', HEATING), HEATING_WEEK);
  }

  loadHeatPumpHotWater(): Observable<HeatPumpSpecificDetails> {
    return this.queue.read(this.rest.get('wendoHome', HOT_WATER), HOT_WATER_WEEK);
  }

  updateHeatPumpHeatingSchedule(schedule: HeatPumpSchedule): Observable<unknown> {
    return this.changeWeek(this.rest.put('wendoHome', [...HEATING, 'schedule'], schedule), HEATING_WEEK);
  }

  updateHeatPumpHotWaterSchedule(schedule: HeatPumpSchedule): Observable<unknown> {
    return this.changeWeek(this.rest.put('wendoHome', [...HOT_WATER, 'schedule'], schedule), HOT_WATER_WEEK);
  }

  updateHeatPumpHeatingScheduleType(scheduleType: HeatPumpScheduleType): Observable<unknown> {
    const request$ = this.rest.put('wendoHome', [...HEATING, 'schedule', 'type'], { scheduleType });
    return this.changeWeek(request$, HEATING_WEEK);
  }

  updateHeatingScheduleDayType(active: ScheduleDayType): Observable<unknown> {
    return this.changeWeek(this.rest.patch('wendoHome', [...HEATING, 'scheduleDayType'], { active }), HEATING_WEEK);
  }

  updateHotWaterScheduleDayType(active: ScheduleDayType): Observable<unknown> {
    return this.changeWeek(this.rest.patch('wendoHome', [...HOT_WATER, 'scheduleDayType'], { active }), HOT_WATER_WEEK);
  }

  boostHotWater(): Observable<unknown> {
    return this.queue.replace(this.rest.post('wendoHome', [...HOT_WATER, 'boost'], {}), HOT_WATER_CONTROL);
  }

  updateHotWaterOffState(isOff: boolean): Observable<unknown> {
    const path = [...HOT_WATER, 'off'];
    const request$ = isOff ? this.rest.post('wendoHome', path, {}) : this.rest.delete('wendoHome', path);
    return this.queue.replace(request$, isOff ? HOT_WATER_CONTROL : HOT_WATER_ON);
  }

  /** Null returns the heating to its schedule. */
  updateManualControl(manualControl: HeatPumpManualControl | null): Observable<unknown> {
    const path = [...HEATING, 'manualControl'];
    const request$ = manualControl
      ? this.rest.post('wendoHome', path, cleaned(manualControl))
      : this.rest.delete('wendoHome', path);
    return this.queue.replace(request$, HEATING_CONTROL);
  }

  cancelLoadShifting(): Observable<unknown> {
    return this.queue.add(this.rest.delete('wendoHome', [...HEATING, 'loadShifting']), LOAD_SHIFTING);
  }

  acknowledgeRoomGuidedModeNotification(): Observable<unknown> {
    return this.rest.delete('wendoHome', ['heatPump', 'roomGuidedModeNotification'], WITH_DIALOG);
  }

  loadHeatPumpSettings(): Observable<HeatPumpSettings> {
    return this.rest.get('wendoHome', SETTINGS);
  }

  updateHeatingCurve(settingsType: HeatingCurveType): Observable<unknown> {
    return this.rest.put('wendoHome', [...SETTINGS, 'heatingCurve'], { settingsType }, WITH_DIALOG);
  }

  private changeWeek(request$: Observable<unknown>, week: string[]): Observable<unknown> {
    return this.queue.add(request$.pipe(finalize(() => this.weekChanged$.next())), week);
  }
}
