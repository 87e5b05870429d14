import { chance, hours, priceAt } from '../homes/electricity.ts';
import { HOUR, iso, localDate, localInstant, localMoment } from '../homes/local-time.ts';
import type { Home, Open } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, notFound } from '../http/refusal.ts';

const segments = (times: number[], durationInMinutes: number, value: (at: number) => number) =>
  times.map((at) => ({ value: Math.round(value(at) * 100) / 100, period: { start: iso(at), durationInMinutes } }));

const quarters = (times: number[]) => times.flatMap((at) => [0, 1, 2, 3].map((quarter) => at + (quarter * HOUR) / 4));

/** Sunlight on the roof, in watts. */
function production(at: number, zone: string, peak: number): number {
  const { minutes } = localMoment(at, zone);
  const height = Math.max(0, Math.sin(((minutes / 60 - 7) / 10) * Math.PI));
  return minutes < 420 || minutes > 1020 ? 0 : Math.round(peak * 0.7 * height);
}

/** The record of one day: `now` is any moment of it. */
function dayRecord(home: Home, now: number) {
  const zone = home.details.dateTimeZone;
  const state = home.equira as Record<'spaceHeating' | 'domesticHotWater', Open> & { pvSystem?: Open };
  const day = hours(now, zone, 0, 1);
  const groups = (state.pvSystem?.['panelGroups'] ?? []) as { peakCapacityInWatts: number }[];
  const peak = groups.reduce((total, group) => total + group.peakCapacityInWatts, 0);
  const load = (name: 'spaceHeating' | 'domesticHotWater', efficiency: number) => ({
    ...state[name],
    costOfHeat: segments(quarters(day), 15, (at) => priceAt(at, zone) / efficiency),
    scheduleAndOptimizations: day.map((at) => ({
      timestamp: iso(at),
      value: priceAt(at, zone) > 32 && state[name]['loadShiftingEnabled'] ? { optimization: 'LOAD_SHIFTING' } : {},
    })),
  });
  return {
    ...state,
    spaceHeating: load('spaceHeating', 4.1),
    domesticHotWater: load('domesticHotWater', 2.9),
    ...(state.pvSystem && {
      pvSystem: { ...state.pvSystem, productionForecastInW: segments(day, 60, (at) => production(at, zone, peak)) },
    }),
    electricityPrices: segments(day, 60, (at) => priceAt(at, zone)),
    outdoorTemperatureInCelsius: segments(
      day,
      60,
      (at) => home.weather.celsius + 3 * Math.sin(((at / HOUR - 9) / 12) * Math.PI) + chance(`air ${at}`),
    ),
  };
}

/** The service that runs the heat pump when electricity is cheap. */
export function equira(api: Api): void {
  const requireState = ({ home }: Call<unknown>) => found(home.equira, 'heat pump service');

  api.get('', (call) => {
    requireState(call);
    return dayRecord(call.home, call.now);
  });
  api.get('/history', (call) => {
    requireState(call);
    const zone = call.home.details.dateTimeZone;
    const noon = Date.parse(`${call.query['date']}T11:00Z`);
    const isPast = localDate(noon, zone) < localDate(call.now, zone);
    if (!isPast || noon < localInstant(call.now, zone, -60, 0)) throw notFound('day');
    return dayRecord(call.home, noon);
  });

  api.patch('', 'record', (call) => {
    const state = requireState(call) as Record<string, Open>;
    const { spaceHeatingLoadShiftingEnabled, domesticHotWaterLoadShiftingEnabled, ...nested } = call.body;
    const enable = (load: Open, enabled: unknown) => enabled !== undefined && (load['loadShiftingEnabled'] = enabled);
    enable(state['spaceHeating'], spaceHeatingLoadShiftingEnabled);
    enable(state['domesticHotWater'], domesticHotWaterLoadShiftingEnabled);
    for (const [name, change] of Object.entries(nested))
      state[name] = name === 'tariff' ? (change as Open) : { ...state[name], ...(change as Open) };
  });
}
