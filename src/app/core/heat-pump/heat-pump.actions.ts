import { createAction, props } from '@ngrx/store';
import { ScheduleDayType } from '../schedules/schedule';
import { HeatPumpDetails, HeatPumpManualControl } from './heat-pump';
import {
  HeatPumpSchedule,
  HeatPumpScheduleType,
  HeatPumpSpecificDetails,
  ScheduledThermalType,
} from './heat-pump-schedule';

/** A failed load of a schedule opens the error dialog where it asks for that. */
export const HeatPumpActions = {
  loadData: createAction('[Heat Pump] Load Data'),
  dataLoaded: createAction('[Heat Pump] Data Loaded', props<{ heatPumpDetails: HeatPumpDetails }>()),
  loadFailed: createAction('[Heat Pump] Load Failed'),
  loadHeating: createAction('[Heat Pump] Load Heating Data', (dialog = false) => ({ dialog })),
  heatingLoaded: createAction('[Heat Pump] Heating Data Loaded', props<{ details: HeatPumpSpecificDetails }>()),
  heatingLoadFailed: createAction('[Heat Pump] Heating Data Load Failed'),
  loadHotWater: createAction('[Heat Pump] Load Hot Water Data', (dialog = false) => ({ dialog })),
  hotWaterLoaded: createAction('[Heat Pump] Hot Water Data Loaded', props<{ details: HeatPumpSpecificDetails }>()),
  hotWaterLoadFailed: createAction('[Heat Pump] Hot Water Data Load Failed'),
  // Despite their texts, the next three actions serve the schedule of the hot water, too.
  updateSchedule: createAction(
    '[Heat Pump] Heating-Schedule Update Data',
    props<{ thermalType: ScheduledThermalType; schedule: HeatPumpSchedule }>(),
  ),
  scheduleUpdated: createAction('[Heat Pump] Heating-Schedule Data Updated'),
  scheduleUpdateFailed: createAction('[Heat Pump] Heating-Schedule Data Updated Failed'),
  updateHeatingScheduleType: createAction(
    '[Heat Pump] Update Heating Schedule Type',
    props<{ scheduleType: HeatPumpScheduleType }>(),
  ),
  updateScheduleDayType: createAction(
    '[Heat Pump] Update Schedule Day Type',
    props<{ thermalType: ScheduledThermalType; scheduleDayType: ScheduleDayType }>(),
  ),
  boostHotWater: createAction('[Heat Pump] Boost Hot Water'),
  hotWaterTankFull: createAction('[Heat Pump] Hot Water Tank Full'),
  updateHotWaterOffState: createAction('[Heat Pump] Update Hot Water Off State', props<{ isOff: boolean }>()),
  updateManualControl: createAction(
    '[Heat Pump] Update Manual Control',
    props<{ manualControl: HeatPumpManualControl | null }>(),
  ),
  cancelLoadShifting: createAction('[Heat Pump] Cancel Load Shifting'),
};
