/*
 * Builds the record of one local day for a home, from prices and weather to the heat pump's
 * shifted set points. One list of hours is made first and both circuits read it, so an index means
 * the same hour in costs, plan and schedule. In each circuit, prices become costs of heat, the
 * costs decide when to rest, and the plan then moves the scheduled temperatures.
 */
import { chance, hours, priceAt } from './electricity.ts';
import { outsideTemperatureOn } from './heating-days.ts';
import { HOUR, WEEKDAYS, iso, localDate, localMoment, minutesOf } from './local-time.ts';
import type { HeatPumpBlock, HeatPumpSchedule, Home } from './model.ts';

type Circuit = 'spaceHeating' | 'domesticHotWater';

interface Steering {
  loadShiftingEnabled: boolean;
  maxLoadShiftingHours?: number;
  copOptimizationEnabled: boolean;
}

/** What the residents have told Equira. */
export interface EquiraSettings extends Record<Circuit, Steering> {
  tariff: { type: string; schedule?: Record<string, { start: string; end: string; value: number }[]> };
  pvSystem?: {
    usedForLoadShifting: boolean;
    panelGroups: { peakCapacityInWatts: number; azimuthInDegrees: number; tiltInDegrees: number }[];
  };
}

const FLOW_CELSIUS = { spaceHeating: 38, domesticHotWater: 55 };
/** How far Equira moves the set point. */
const SHIFT_KELVIN = { spaceHeating: 1.5, domesticHotWater: 5 };
/** Own power is not free: it could have been sold for this many cents. */
const FEED_IN_PRICE = 8;
const HEAT_PUMP_WATTS = 3500;

const segment = (at: number, durationInMinutes: number, value: number) => ({
  value: Math.round(value * 100) / 100,
  period: { start: iso(at), durationInMinutes },
});

/**
 * Takes the last block that has begun, so the blocks must be in ascending order: with starts at
 * 06:00 and 22:00, 21:59 still belongs to the first. Before the first start the result is
 * undefined.
 */
const blockAt = <B extends { start: string }>(week: Record<string, unknown>, at: number, zone: string) => {
  const { weekday, minutes } = localMoment(at, zone);
  return (week[WEEKDAYS[weekday].toLowerCase()] as B[]).findLast(({ start }) => minutesOf(start) <= minutes);
};

function scheduledAt(schedule: HeatPumpSchedule, at: number, zone: string): number | null {
  // A value in the block itself wins. Without one, TARGET takes the schedule's target, which may
  // be null, and everything else takes the fallback.
  const { setpointType = 'FALLBACK', setpointValue } = blockAt<HeatPumpBlock>(schedule, at, zone)?.setpoint ?? {};
  const value = setpointValue ?? schedule[setpointType === 'TARGET' ? 'targetSetpointValue' : 'fallbackSetpointValue'];
  return value ? Number(value.value) : null;
}

/** The watts of all panels. Summer days are longer and brighter, and panels that face west peak later. */
function production({ pvSystem }: EquiraSettings, date: string, hour: number): number {
  const summer = Math.cos(
    ((Date.parse(date) - Date.parse(`${date.slice(0, 4)}-06-21`)) / (365 * 24 * HOUR)) * 2 * Math.PI,
  );
  const brightness = (0.5 + 0.3 * summer) * (0.55 + 0.45 * chance(`${date} sun`));
  return (pvSystem?.panelGroups ?? []).reduce((watts, { peakCapacityInWatts, azimuthInDegrees }) => {
    // Panels facing south (180°) peak at 12.5, west (270°) an hour later. Output ends 8 hours from
    // the peak in late June, about 4 in late December.
    const fromPeak = (hour - 12.5 - (azimuthInDegrees - 180) / 90) / (6 + 2 * summer);
    // The floor of 0 must come before the power: a negative number to the power of 1.5 is NaN and
    // would spoil the sum.
    return watts + peakCapacityInWatts * brightness * Math.max(0, 1 - fromPeak ** 2) ** 1.5;
  }, 0);
}

/** The first of the dearest hours in a row that lie between `from` and `to`. */
function dearest(costs: number[], length: number, from: number, to: number): number {
  const sum = (first: number) => costs.slice(first, first + length).reduce((total, cost) => total + cost, 0);
  // From 4 to 12 with a length of 2, this tries 4 to 10. A length above 8 leaves that list empty,
  // and `reduce` then throws.
  const firsts = Array.from({ length: to - from - length + 1 }, (_, index) => from + index);
  return firsts.reduce((best, first) => (sum(first) > sum(best) ? first : best));
}

/** For each hour 1 (heat ahead), -1 (rest) or 0: Equira rests in the morning's and the evening's dearest hours. */
function shifts(costs: number[], length: number): number[] {
  const plan = costs.map(() => 0);
  // With a length of 2 and the dearest hours at 7 and 8, hours 5 and 6 get 1 and hours 7 and 8 get
  // -1, provided hour 8 costs over 5 % more than hour 5. The morning's rest ends before index 12
  // and the evening's heating ahead starts at 13 or later, so the two never overlap.
  for (const first of [dearest(costs, length, 4, 12), dearest(costs, length, 15, costs.length)])
    if (costs[first + Math.floor(length / 2)] > 1.05 * costs[first - 2])
      plan.fill(1, first - 2, first).fill(-1, first, first + length);
  return plan;
}

/** The record of the day on which `time` lies. Without prices it has neither costs nor a plan. */
export function equiraDay(home: Home, time: number, arePricesKnown: boolean) {
  const zone = home.details.dateTimeZone;
  const settings = home.equira as unknown as EquiraSettings;
  const { tariff, pvSystem } = settings;
  const date = localDate(time, zone);
  const day = hours(time, zone, 0, 1).map((at) => {
    const hour = localMoment(at, zone).minutes / 60;
    const fixedPrice = tariff.schedule && blockAt<{ start: string; value: number }>(tariff.schedule, at, zone)?.value;
    return {
      at,
      price: (tariff.type !== 'DYNAMIC' && fixedPrice) || priceAt(at, zone),
      celsius: outsideTemperatureOn(date) + 4 * Math.sin(((hour - 9) / 12) * Math.PI),
      watts: production(settings, date, hour + 0.5),
    };
  });
  // An empty list here also empties costs, plan and schedule, while outdoor temperatures and the
  // solar forecast still come from `day`.
  const priced = arePricesKnown && tariff.type !== 'UNKNOWN' ? day : [];

  const circuit = (name: Circuit) => {
    const { loadShiftingEnabled, maxLoadShiftingHours = 2, copOptimizationEnabled } = settings[name];
    // At 30 cents and 1750 W of own power, half the price gives way to 8 cents, which makes 19. A
    // flow of 38° at 7° outside yields about 4 kWh of heat per kWh, so heat costs about 4.7 cents.
    const costs = priced.map(({ price, celsius, watts }) => {
      const ownShare = pvSystem?.usedForLoadShifting ? Math.min(1, watts / HEAT_PUMP_WATTS) : 0;
      // Without this optimization every hour gets the day's mean, so only price and own power tell
      // the hours apart.
      const lift = FLOW_CELSIUS[name] - (copOptimizationEnabled ? celsius : outsideTemperatureOn(date));
      return (price + ownShare * (FEED_IN_PRICE - price)) / Math.min(6, (0.4 * (FLOW_CELSIUS[name] + 273)) / lift);
    });
    const plan = loadShiftingEnabled && costs.length ? shifts(costs, maxLoadShiftingHours) : [];
    const pump = home.heatPump?.[name === 'spaceHeating' ? 'heating' : name];
    const isRoomGuided = name === 'spaceHeating' && !!home.heatPump?.heating.roomGuidedModeActive;
    return {
      ...settings[name],
      costOfHeat: priced.flatMap(({ at }, index) =>
        [0, 1, 2, 3].map((n) => segment(at + (n * HOUR) / 4, 15, costs[index])),
      ),
      scheduleAndOptimizations: (pump?.available ? priced : []).map(({ at }, index) => {
        const temperature = scheduledAt(pump!.schedule, at, zone);
        // Built for every hour, but the spread below drops it where the plan has no shift or there
        // is no temperature to move.
        const optimization = {
          trend: plan[index] > 0 ? 'UP' : 'DOWN',
          temperature: temperature && temperature + plan[index] * SHIFT_KELVIN[name],
          reducesRoomTemperatures: isRoomGuided && plan[index] < 0,
        };
        return { timestamp: iso(at), value: { temperature, ...(plan[index] && temperature ? { optimization } : {}) } };
      }),
    };
  };

  const sunlit = pvSystem?.panelGroups.length ? day : [];
  return {
    ...settings,
    spaceHeating: circuit('spaceHeating'),
    domesticHotWater: circuit('domesticHotWater'),
    pvSystem: pvSystem && {
      ...pvSystem,
      productionForecastInW: sunlit.map(({ at, watts }) => segment(at, 60, Math.round(watts))),
    },
    electricityPrices: priced.map(({ at, price }) => segment(at, 60, price)),
    outdoorTemperatureInCelsius: day.map(({ at, celsius }) => segment(at, 60, celsius)),
  };
}
