/*
 * Shows what the heat pump service does on a day and lets residents change its settings. Both
 * reads leave the plan to equiraDay and only choose the moment to ask about. The patch writes into
 * the same state that requireState looks up for each route.
 */
import { equiraDay } from '../homes/equira-day.ts';
import { localDate, localInstant, localMoment } from '../homes/local-time.ts';
import type { Open } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, notFound } from '../http/refusal.ts';
import { listOf, oneOf } from '../http/shape.ts';

const HISTORY_DAYS = 60;
/** The market names tomorrow's prices at one o'clock. */
const AUCTION_MINUTES = 13 * 60;

const CHANGE = {
  'spaceHeatingLoadShiftingEnabled?': 'boolean',
  'domesticHotWaterLoadShiftingEnabled?': 'boolean',
  'spaceHeating?': { 'maxLoadShiftingHours?': oneOf(1, 2, 3, 4, 5, 6), 'copOptimizationEnabled?': 'boolean' },
  'domesticHotWater?': { 'copOptimizationEnabled?': 'boolean' },
  'tariff?': { type: oneOf('FLAT', 'STATIC_TIME_OF_USE', 'DYNAMIC'), 'schedule?': 'record' },
  'pvSystem?': {
    usedForLoadShifting: 'boolean',
    panelGroups: listOf({ peakCapacityInWatts: 'number', azimuthInDegrees: 'number', tiltInDegrees: 'number' }),
  },
} as const;

/** The service that runs the heat pump when electricity is cheap. */
export function equira(api: Api): void {
  const requireState = ({ home }: Call<unknown>) => found(home.equira, 'heat pump service') as Record<string, Open>;

  api.get('', (call) => {
    requireState(call);
    return equiraDay(call.home, call.now, true);
  });
  api.get('/history', (call) => {
    const isDynamic = requireState(call)['tariff']['type'] === 'DYNAMIC';
    const zone = call.home.details.dateTimeZone;
    // The list starts with tomorrow and runs back to sixty days ago, 62 noons in all. Minute 720
    // is noon, well inside the local day.
    const noons = Array.from({ length: HISTORY_DAYS + 2 }, (_, back) => localInstant(call.now, zone, 1 - back, 720));
    // A missing date or one outside the list matches no noon and is refused.
    const noon = noons.find((at) => localDate(at, zone) === call.query['date']);
    if (!noon) throw notFound('day');
    // Only tomorrow under a dynamic tariff can lack prices: at 12:59 local time, 779 minutes are
    // below 780.
    const awaitsAuction = isDynamic && noon === noons[0] && localMoment(call.now, zone).minutes < AUCTION_MINUTES;
    return equiraDay(call.home, noon, !awaitsAuction);
  });

  api.patch('', CHANGE, (call) => {
    const state = requireState(call);
    const { spaceHeatingLoadShiftingEnabled, domesticHotWaterLoadShiftingEnabled, ...nested } = call.body;
    // A flag that was not sent stays as it is, while an explicit false is stored.
    const enable = (load: Open, enabled: unknown) => enabled !== undefined && (load['loadShiftingEnabled'] = enabled);
    enable(state['spaceHeating'], spaceHeatingLoadShiftingEnabled);
    enable(state['domesticHotWater'], domesticHotWaterLoadShiftingEnabled);
    // A tariff is replaced whole, so the schedule of an earlier type cannot linger. Other sections
    // are merged one level deep and keep the fields not sent, including the flags set just above.
    for (const [name, change] of Object.entries(nested))
      state[name] = name === 'tariff' ? change : { ...state[name], ...change };
  });
}
