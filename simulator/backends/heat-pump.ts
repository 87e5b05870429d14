import { HOUR, iso, localInstant, localMoment, minutesOf, WEEKDAYS } from '../homes/local-time.ts';
import { secondsLeft } from '../homes/manual-control.ts';
import type { HeatPump, HeatPumpBlock, HeatPumpSchedule, Setpoint } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { listOf, oneOf, orNull } from '../http/shape.ts';

const FULL_TANK = 55;
const TIMETABLE = { active: oneOf('ONE_DAY', 'THREE_DAY', 'SEVEN_DAY') } as const;
const BLOCK = {
  start: 'string',
  end: 'string',
  setpoint: { setpointType: oneOf('TARGET', 'CUSTOM', 'FALLBACK') },
} as const;
const SCHEDULE = {
  targetSetpointValue: orNull({ value: 'string', valueType: 'string' }),
  fallbackSetpointValue: { value: 'string', valueType: 'string' },
  ...(Object.fromEntries(WEEKDAYS.map((day) => [day.toLowerCase(), listOf(BLOCK)])) as Record<
    'monday' | 'sunday',
    ReturnType<typeof listOf<typeof BLOCK>>
  >),
} as const;

const blocksOf = (schedule: HeatPumpSchedule, weekday: number): HeatPumpBlock[] =>
  schedule[WEEKDAYS[weekday % 7].toLowerCase()] as HeatPumpBlock[];

function withValue(schedule: HeatPumpSchedule, setpoint: Setpoint): Setpoint {
  const shared = { TARGET: schedule.targetSetpointValue, FALLBACK: schedule.fallbackSetpointValue, CUSTOM: null };
  return { ...setpoint, setpointValue: setpoint.setpointValue ?? shared[setpoint.setpointType] ?? undefined };
}

/** The block in force and the one after it. */
function blocks(schedule: HeatPumpSchedule, now: number, zone: string) {
  const { weekday, minutes } = localMoment(now, zone);
  const today = blocksOf(schedule, weekday);
  const index = today.findLastIndex(({ start }) => minutesOf(start) <= minutes);
  const [next, day] = today[index + 1] ? [today[index + 1], 0] : [blocksOf(schedule, weekday + 1)[0], 1];
  return {
    current: withValue(schedule, today[index].setpoint),
    next: {
      nextBlockSetpoint: withValue(schedule, next.setpoint),
      nextBlockStartTime: iso(localInstant(now, zone, day, minutesOf(next.start))),
    },
  };
}

const termination = (type: string, until: string | null, now: number) => ({
  type,
  ...(until && { remainingTimeInSeconds: secondsLeft(until, now), projectedExpiry: until }),
});

function details({ heating, domesticHotWater: water, ...pump }: HeatPump, now: number, zone: string) {
  const { current, next } = blocks(heating.schedule, now, zone);
  const { manualControl, loadShiftingUntil } = heating;
  const temperature = manualControl ? manualControl.temperature : Number(current.setpointValue?.value ?? 0);
  const waterBlocks = blocks(water.schedule, now, zone);
  return {
    connection: { state: pump.connected ? 'CONNECTED' : 'DISCONNECTED' },
    spaceOperationMode: pump.spaceOperationMode,
    supportsCalculatingEnergyEfficiency: pump.supportsCalculatingEnergyEfficiency,
    heating: {
      available: heating.available,
      setting: {
        power: manualControl?.power ?? (temperature ? 'ON' : 'OFF'),
        temperature: temperature === null ? null : { value: temperature },
      },
      capabilities: { temperatureRangeInCelsius: { min: 10, max: 25, step: 0.5 } },
      ...(manualControl && { manualControlTermination: termination(manualControl.type, manualControl.until, now) }),
      loadShiftingActive: !!loadShiftingUntil,
      ...(loadShiftingUntil && { loadShiftingTermination: termination('TIMER', loadShiftingUntil, now) }),
      standbyActive: heating.standbyActive,
      roomGuidedModeActive: heating.roomGuidedModeActive,
      roomFeedbackMode: heating.roomFeedbackMode,
      showRoomGuidedModeNotification: heating.showRoomGuidedModeNotification,
      ...next,
      heatingActivityInPercent: heating.standbyActive || manualControl?.power === 'OFF' ? 0 : 45,
    },
    domesticHotWater: {
      available: water.available,
      boostActive: !!water.boostUntil,
      manualOffActive: water.manualOffActive,
      currentBlockSetpoint: waterBlocks.current,
      ...waterBlocks.next,
      currentTemperatureInCelsius: water.tankTemperature,
      heatingActivityInPercent: water.boostUntil ? 100 : 0,
    },
  };
}

function operationState({ heating, domesticHotWater, electricityConsumptionInWatts: watts }: HeatPump): string {
  const heats = !heating.standbyActive && heating.manualControl?.power !== 'OFF' && watts !== 0;
  if (domesticHotWater.boostUntil) return heats ? 'HEATING_AND_DOMESTIC_HOT_WATER' : 'DOMESTIC_HOT_WATER';
  return heats ? 'HEATING' : 'IDLE';
}

/** The heat pump of a Lumo home. */
export function heatPump(api: Api): void {
  const pumpOf = ({ home }: Call<unknown>): HeatPump => found(home.heatPump, 'heat pump');

  api.get('/heatPump', (call) => details(pumpOf(call), call.now, call.home.details.dateTimeZone));
  api.get('/heatPump/state', (call) => ({
    connectionState: pumpOf(call).connected ? 'CONNECTED' : 'DISCONNECTED',
    operationState: operationState(pumpOf(call)),
    currentElectricityConsumptionInWatts: pumpOf(call).electricityConsumptionInWatts,
  }));

  for (const name of ['heating', 'domesticHotWater'] as const) {
    const path = `/heatPump/${name}`;
    api.get(path, (call) => {
      const { schedule, capabilities, scheduleDayType } = pumpOf(call)[name];
      const { automaticScheduleAvailable } = pumpOf(call).heating;
      return {
        schedule,
        capabilities,
        scheduleDayType,
        ...(name === 'heating' && { automaticScheduleAvailable }),
      };
    });
    api.put(`${path}/schedule`, SCHEDULE, (call) => {
      pumpOf(call)[name].schedule = call.body as unknown as HeatPumpSchedule;
    });
    api.patch(`${path}/scheduleDayType`, TIMETABLE, (call) => {
      pumpOf(call)[name].scheduleDayType = call.body;
    });
  }

  api.put('/heatPump/heating/schedule/type', { scheduleType: oneOf('AUTOMATIC', 'MANUAL') }, (call) => {
    pumpOf(call).heating.roomGuidedModeActive = call.body.scheduleType === 'AUTOMATIC';
  });
  api.post(
    '/heatPump/heating/manualControl',
    {
      setting: { power: oneOf('ON', 'OFF'), 'temperature?': { value: 'number' } },
      termination: { type: oneOf('MANUAL', 'TIMER', 'NEXT_TIME_BLOCK'), 'durationInSeconds?': 'number' },
    },
    (call) => {
      const { setting, termination } = call.body;
      const { heating } = pumpOf(call);
      const { next } = blocks(heating.schedule, call.now, call.home.details.dateTimeZone);
      const until = {
        MANUAL: null,
        TIMER: iso(call.now + (termination.durationInSeconds ?? 3600) * 1000),
        NEXT_TIME_BLOCK: next.nextBlockStartTime,
      }[termination.type];
      const temperature = setting.temperature?.value ?? null;
      heating.manualControl = { power: setting.power, temperature, type: termination.type, until };
    },
  );
  api.delete('/heatPump/heating/manualControl', (call) => {
    pumpOf(call).heating.manualControl = null;
  });
  api.delete('/heatPump/heating/loadShifting', (call) => {
    pumpOf(call).heating.loadShiftingUntil = null;
  });
  api.delete('/heatPump/roomGuidedModeNotification', (call) => {
    pumpOf(call).heating.showRoomGuidedModeNotification = false;
  });

  api.post('/heatPump/domesticHotWater/boost', 'any', (call) => {
    const { domesticHotWater: water } = pumpOf(call);
    if ((water.tankTemperature ?? 0) >= FULL_TANK) throw new Refusal(409, 'dhw.tank.alreadyFull', 'The tank is full.');
    Object.assign(water, { boostUntil: iso(call.now + HOUR), manualOffActive: false });
  });
  api.post('/heatPump/domesticHotWater/off', 'any', (call) => {
    Object.assign(pumpOf(call).domesticHotWater, { boostUntil: null, manualOffActive: true });
  });
  api.delete('/heatPump/domesticHotWater/off', (call) => {
    pumpOf(call).domesticHotWater.manualOffActive = false;
  });

  api.get('/settings/heatPump', (call) => ({ heatingCurve: pumpOf(call).heatingCurve }));
  api.put(
    '/settings/heatPump/heatingCurve',
    { settingsType: oneOf('COMFORT', 'STANDARD', 'MODERATE', 'ECO', 'ECO_PLUS') },
    (call) => void Object.assign(pumpOf(call).heatingCurve, call.body),
  );
}
