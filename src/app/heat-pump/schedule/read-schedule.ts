import { WEEKDAYS } from '../../base/time/day-time-helpers';
import {
  HeatPumpSchedule,
  HeatPumpScheduleCapabilities,
  HeatPumpSetpoint,
  HeatPumpSetpointCapability,
} from '../../core/heat-pump/heat-pump-schedule';
import { UiSchedule, UiScheduleBlockContent, byWeekday, toDisplayBlocks } from '../../schedules';

/** With "TARGET" all main blocks share one temperature, with "CUSTOM" each has its own. */
export type MainTemperatureType = 'TARGET' | 'CUSTOM';

export interface DefaultTemperature extends HeatPumpSetpointCapability {
  value: number;
}

const SETPOINT_TYPES = ['TARGET', 'CUSTOM', 'FALLBACK'];
/** In room-guided mode a block counts as warm from this temperature on. */
const WARM_FROM = 19;

export function hasUsableCapabilities(caps: HeatPumpScheduleCapabilities): boolean {
  const { targetSetpointValue: target, customSetpointValue: custom, fallbackSetpointValue: fallback } = caps;
  if (target.supported && custom.supported) return false;
  return [target, custom, fallback].every(({ valueType }) => !valueType || valueType === 'TEMPERATURE_C');
}

/** Whether these screens can edit the schedule. The heat pump's own panel can make others. */
export const validateData = (schedule: HeatPumpSchedule, caps: HeatPumpScheduleCapabilities): boolean =>
  hasUsableCapabilities(caps) &&
  WEEKDAYS.every((weekday) => {
    const types = (schedule[weekday] ?? []).map(({ setpoint }) => setpoint.setpointType);
    const mainBlocks = types.filter((type) => type !== 'FALLBACK').length;
    return types.every((type) => SETPOINT_TYPES.includes(type)) && mainBlocks <= caps.maxNonFallbackBlocksPerDay;
  });

export const mainTypeOf = (caps: HeatPumpScheduleCapabilities): MainTemperatureType =>
  caps.targetSetpointValue.supported ? 'TARGET' : 'CUSTOM';

export function targetOf(schedule: HeatPumpSchedule, caps: HeatPumpScheduleCapabilities): DefaultTemperature | null {
  const capability = caps.targetSetpointValue;
  // After a reset for another kind of heat pump the schedule has no target yet.
  return capability.supported
    ? { ...capability, value: Number(schedule.targetSetpointValue?.value ?? capability.min) }
    : null;
}

/** Without one, the heat pump stands by between the main blocks. */
export function fallbackOf(schedule: HeatPumpSchedule, caps: HeatPumpScheduleCapabilities): DefaultTemperature | null {
  const capability = caps.fallbackSetpointValue;
  const isTemperature = capability.supported && capability.valueType === 'TEMPERATURE_C' && capability.max !== 0;
  return isTemperature ? { ...capability, value: Number(schedule.fallbackSetpointValue.value) } : null;
}

export function toUiSchedule(
  schedule: HeatPumpSchedule,
  caps: HeatPumpScheduleCapabilities,
  isRoomGuided: boolean,
): UiSchedule {
  const shared = { TARGET: targetOf(schedule, caps), FALLBACK: fallbackOf(schedule, caps) };
  const contentOf = ({ setpointType: type, setpointValue }: HeatPumpSetpoint): UiScheduleBlockContent => {
    const own = setpointValue && { value: Number(setpointValue.value), step: caps.customSetpointValue.step };
    const temperature = type === 'CUSTOM' ? own : shared[type];
    if (temperature) return { type: 'TEMPERATURE', value: temperature.value, precision: temperature.step };
    return { type: type === 'FALLBACK' ? 'STAND_BY' : 'ON' };
  };
  return byWeekday((weekday) =>
    toDisplayBlocks(schedule[weekday] ?? [], ({ start, setpoint }) => {
      const content = contentOf(setpoint);
      const isMain = isRoomGuided
        ? Number(setpoint.setpointValue?.value ?? content.value) >= WARM_FROM
        : setpoint.setpointType === mainTypeOf(caps);
      return { id: start, isMain, content };
    }),
  );
}
