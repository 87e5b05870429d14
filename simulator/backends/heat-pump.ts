/*
 * Shows and controls the heat pump stored with a home. Reads work out the view at the time of the
 * call: blocks finds the scheduled setpoint, heatingView weighs it against manual control, load
 * shifting and standby, and details adds the hot water. The operation state is then derived from
 * those details. Writes just change fields of the stored pump, so their effect shows at the next
 * read.
 */
import { isDeepStrictEqual } from 'node:util';
import { HOUR, iso, localInstant, localMoment, minutesOf, WEEKDAYS } from '../homes/local-time.ts';
import { secondsLeft } from '../homes/manual-control.ts';
import type { HeatPump, HeatPumpBlock, HeatPumpSchedule, Home, Setpoint } from '../homes/model.ts';
import { currentSetting } from '../homes/settle.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { listOf, oneOf, orNull } from '../http/shape.ts';

const FULL_TANK = 55;
/**
 * In degrees Celsius. The range is reported as a capability, and its maximum also caps the wishes
 * of the rooms.
 */
const HEATING_RANGE = { min: 10, max: 25, step: 0.5 };
const TIMETABLE = { active: oneOf('ONE_DAY', 'THREE_DAY', 'SEVEN_DAY') } as const;
const BLOCK = {
  start: 'string',
  end: 'string',
  setpoint: { setpointType: oneOf('TARGET', 'CUSTOM', 'FALLBACK') },
} as const;
/**
 * The day lists are generated from WEEKDAYS under lower-case names, the same names blocksOf reads.
 * The cast mentions two of them for the type checker only; the object holds one list for each
 * weekday.
 */
const SCHEDULE = {
  targetSetpointValue: orNull({ value: 'string', valueType: 'string' }),
  fallbackSetpointValue: { value: 'string', valueType: 'string' },
  ...(Object.fromEntries(WEEKDAYS.map((day) => [day.toLowerCase(), listOf(BLOCK)])) as Record<
    'monday' | 'sunday',
    ReturnType<typeof listOf<typeof BLOCK>>
  >),
} as const;

/**
 * The remainder lets callers pass the weekday plus one: after the last day, index 7 becomes 0.
 */
const blocksOf = (schedule: HeatPumpSchedule, weekday: number): HeatPumpBlock[] =>
  schedule[WEEKDAYS[weekday % 7].toLowerCase()] as HeatPumpBlock[];

/**
 * Fills in the value a block leaves open. Its own value wins, then the one the schedule shares for
 * that type; CUSTOM has no shared value. Null turns into undefined, which JSON leaves out.
 */
function withValue(schedule: HeatPumpSchedule, setpoint: Setpoint): Setpoint {
  const shared = { TARGET: schedule.targetSetpointValue, FALLBACK: schedule.fallbackSetpointValue, CUSTOM: null };
  return { ...setpoint, setpointValue: setpoint.setpointValue ?? shared[setpoint.setpointType] ?? undefined };
}

/** The block in force and the one after it. */
function blocks(schedule: HeatPumpSchedule, now: number, zone: string) {
  const { weekday, minutes } = localMoment(now, zone);
  const today = blocksOf(schedule, weekday);
  // The blocks must be sorted by start and the first must begin at midnight; an index of -1 would
  // leave no block to read below.
  const index = today.findLastIndex(({ start }) => minutesOf(start) <= minutes);
  // A day with a single block has no second, so the first stands in for it.
  const [first, second = first] = blocksOf(schedule, weekday + 1);
  // A block that goes on over midnight is no change.
  const tomorrow = isDeepStrictEqual(first.setpoint, today[index].setpoint) ? second : first;
  // With blocks at 00:00, 06:00 and 22:00, at 07:30 the next one is 22:00 today, day 0. At 23:00
  // none is left, so it comes from tomorrow, day 1; if the midnight block has the same setpoint as
  // the current one, the 06:00 block is reported instead.
  const [next, day] = today[index + 1] ? [today[index + 1], 0] : [tomorrow, 1];
  return {
    current: withValue(schedule, today[index].setpoint),
    next: {
      nextBlockSetpoint: withValue(schedule, next.setpoint),
      nextBlockStartTime: iso(localInstant(now, zone, day, minutesOf(next.start))),
    },
  };
}

/**
 * Control without an end has only a type; the remaining time and the expiry appear together or not
 * at all.
 */
const termination = (type: string, until: string | null, now: number) => ({
  type,
  ...(until && { remainingTimeInSeconds: secondsLeft(until, now), projectedExpiry: until }),
});

/** What the heating aims at without manual control: the warmest room's wish when the rooms guide it. */
function plannedTemperature(home: Home, { heating }: HeatPump, now: number): number {
  const zone = home.details.dateTimeZone;
  const rooms = heating.roomGuidedModeActive ? Object.values(home.rooms) : [];
  // The schedule decides when the rooms do not guide, and also when there are no rooms, where the
  // maximum below would be minus infinity. Zero means that nothing is to be heated.
  if (!rooms.length) return Number(blocks(heating.schedule, now, zone).current.setpointValue?.value ?? 0);
  // A room without a target temperature counts as 0, so it cannot raise the maximum. Wishes of 21,
  // 0 and 26 give 26, which is then capped at 25.
  const wishes = rooms.map((room) => currentSetting(home, room, localMoment(now, zone)).temperature ?? 0);
  return Math.min(Math.max(...wishes), HEATING_RANGE.max);
}

/**
 * Settles which influence wins. Manual control replaces the planned temperature entirely, even
 * when its own temperature is null, and the flags below follow from that choice.
 */
function heatingView(home: Home, pump: HeatPump, now: number) {
  const { heating } = pump;
  const { manualControl, loadShiftingUntil } = heating;
  const temperature = manualControl ? manualControl.temperature : plannedTemperature(home, pump, now);
  // Manual control interrupts both the load shifting and the standby.
  const loadShiftingActive = !manualControl && !!loadShiftingUntil;
  // A plan without a temperature counts as standby even when the stored flag is off.
  const standbyActive = !manualControl && (heating.standbyActive || !temperature);
  // Heat flows only with a target, with nothing interrupting it, and with the pump in heating
  // mode. The connection is checked separately, where the activity is reported.
  const heats = !!temperature && !loadShiftingActive && !standbyActive && pump.spaceOperationMode === 'HEATING';
  return {
    available: heating.available,
    setting: {
      power: manualControl?.power ?? (temperature ? 'ON' : 'OFF'),
      temperature: temperature ? { value: temperature } : null,
    },
    capabilities: { temperatureRangeInCelsius: HEATING_RANGE },
    ...(manualControl && { manualControlTermination: termination(manualControl.type, manualControl.until, now) }),
    loadShiftingActive,
    ...(loadShiftingUntil && { loadShiftingTermination: termination('TIMER', loadShiftingUntil, now) }),
    standbyActive,
    roomGuidedModeActive: heating.roomGuidedModeActive,
    roomFeedbackMode: heating.roomFeedbackMode,
    showRoomGuidedModeNotification: heating.showRoomGuidedModeNotification,
    ...blocks(heating.schedule, now, home.details.dateTimeZone).next,
    heatingActivityInPercent: heats && pump.connected ? 45 : 0,
  };
}

function details(home: Home, pump: HeatPump, now: number) {
  const water = pump.domesticHotWater;
  const waterBlocks = blocks(water.schedule, now, home.details.dateTimeZone);
  // A tank without a reading keeps its empty value, because the rounding runs only on a number
  // other than zero; 48.27 becomes 48.3.
  return {
    connection: { state: pump.connected ? 'CONNECTED' : 'DISCONNECTED' },
    spaceOperationMode: pump.spaceOperationMode,
    supportsCalculatingEnergyEfficiency: pump.supportsCalculatingEnergyEfficiency,
    heating: heatingView(home, pump, now),
    domesticHotWater: {
      available: water.available,
      boostActive: !!water.boostUntil,
      manualOffActive: water.manualOffActive,
      currentBlockSetpoint: waterBlocks.current,
      ...waterBlocks.next,
      currentTemperatureInCelsius: water.tankTemperature && Math.round(water.tankTemperature * 10) / 10,
      heatingActivityInPercent: water.boostUntil ? 100 : 0,
    },
  };
}

/**
 * Works on the finished details rather than the stored pump, so the state always agrees with the
 * activity shown there. For hot water only a boost counts, not the schedule.
 */
function operationState({ heating, domesticHotWater }: ReturnType<typeof details>): string {
  const heats = heating.heatingActivityInPercent > 0;
  if (domesticHotWater.boostActive) return heats ? 'HEATING_AND_DOMESTIC_HOT_WATER' : 'DOMESTIC_HOT_WATER';
  return heats ? 'HEATING' : 'IDLE';
}

/** The heat pump of a Lumo home. */
export function heatPump(api: Api): void {
  const pumpOf = ({ home }: Call<unknown>): HeatPump => found(home.heatPump, 'heat pump');

  api.get('/heatPump', (call) => details(call.home, pumpOf(call), call.now));
  api.get('/heatPump/state', (call) => ({
    connectionState: pumpOf(call).connected ? 'CONNECTED' : 'DISCONNECTED',
    operationState: operationState(details(call.home, pumpOf(call), call.now)),
    currentElectricityConsumptionInWatts: pumpOf(call).electricityConsumptionInWatts,
  }));

  for (const name of ['heating', 'domesticHotWater'] as const) {
    const path = `/heatPump/${name}`;
    api.get(path, (call) => {
      const { schedule, capabilities, scheduleDayType } = pumpOf(call)[name];
      // This flag is stored with the heating alone, so it is read from there and sent only for the
      // heating.
      const { automaticScheduleAvailable } = pumpOf(call).heating;
      return {
        schedule,
        capabilities,
        scheduleDayType,
        ...(name === 'heating' && { automaticScheduleAvailable }),
      };
    });
    // The body replaces the whole schedule, so days are not merged with the old ones.
    api.put(`${path}/schedule`, SCHEDULE, (call) => {
      pumpOf(call)[name].schedule = call.body as unknown as HeatPumpSchedule;
    });
    api.patch(`${path}/scheduleDayType`, TIMETABLE, (call) => {
      pumpOf(call)[name].scheduleDayType = call.body;
    });
  }

  api.put('/heatPump/heating/schedule/type', { scheduleType: oneOf('AUTOMATIC', 'MANUAL') }, (call) => {
    // The automatic schedule and the room guided mode are one flag. Setting it makes
    // plannedTemperature follow the rooms instead of the blocks.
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
      // All three ends are worked out and the type picks one. A timer of 1800 seconds ends
      // 1,800,000 ms from now, and one without a duration lasts an hour. The next time block comes
      // from the heating schedule, even while the rooms guide the heating.
      const until = {
        MANUAL: null,
        TIMER: iso(call.now + (termination.durationInSeconds ?? 3600) * 1000),
        NEXT_TIME_BLOCK: next.nextBlockStartTime,
      }[termination.type];
      // The temperature is optional, for instance when switching off; null then means no target.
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
    // An unknown tank temperature counts as 0 and allows the boost. From 55 on the request is
    // refused before anything changes.
    if ((water.tankTemperature ?? 0) >= FULL_TANK) throw new Refusal(409, 'dhw.tank.alreadyFull', 'The tank is full.');
    // Boost and manual off exclude each other, so each of the two routes clears the other's field.
    Object.assign(water, { boostUntil: iso(call.now + HOUR), manualOffActive: false });
  });
  api.post('/heatPump/domesticHotWater/off', 'any', (call) => {
    Object.assign(pumpOf(call).domesticHotWater, { boostUntil: null, manualOffActive: true });
  });
  // Lifting the manual off does not bring back a boost that it ended.
  api.delete('/heatPump/domesticHotWater/off', (call) => {
    pumpOf(call).domesticHotWater.manualOffActive = false;
  });

  api.get('/settings/heatPump', (call) => ({ heatingCurve: pumpOf(call).heatingCurve }));
  // The void discards what Object.assign returns, so the curve is not sent back as the answer.
  api.put(
    '/settings/heatPump/heatingCurve',
    { settingsType: oneOf('COMFORT', 'STANDARD', 'MODERATE', 'ECO', 'ECO_PLUS') },
    (call) => void Object.assign(pumpOf(call).heatingCurve, call.body),
  );
}
