import {
  HeatPumpSchedule,
  HeatPumpScheduleBlock,
  HeatPumpSetpoint,
  HeatPumpSetpointValue,
} from '../../core/heat-pump/heat-pump-schedule';
import { byWeekday } from '../../schedules';

export const celsius = (value: number): HeatPumpSetpointValue => ({
  value: value.toFixed(1),
  valueType: 'TEMPERATURE_C',
});

export const fallbackBlock = (start: string, end: string): HeatPumpScheduleBlock => ({
  start,
  end,
  setpoint: { setpointType: 'FALLBACK' },
});

const day = (setpoint: HeatPumpSetpoint): HeatPumpScheduleBlock[] => [
  fallbackBlock('00:00', '06:00'),
  { start: '06:00', end: '22:00', setpoint },
  fallbackBlock('22:00', '24:00'),
];

const DEFAULT_TARGET_DAY = day({ setpointType: 'TARGET' });
const DEFAULT_CUSTOM_DAY = day({ setpointType: 'CUSTOM', setpointValue: celsius(20) });

const week = (target: number | null, fallback: number, blocks: HeatPumpScheduleBlock[]): HeatPumpSchedule => ({
  targetSetpointValue: target === null ? null : celsius(target),
  fallbackSetpointValue: celsius(fallback),
  ...byWeekday(() => blocks),
});

export const DEFAULT_HEATING_TARGET_SCHEDULE = week(20, 15, DEFAULT_TARGET_DAY);
export const DEFAULT_HEATING_CUSTOM_SCHEDULE = week(null, 15, DEFAULT_CUSTOM_DAY);
export const DEFAULT_HOT_WATER_SCHEDULE = week(50, 0, DEFAULT_TARGET_DAY);
