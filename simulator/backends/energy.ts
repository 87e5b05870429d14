import { randomUUID } from 'node:crypto';
import { comparison, daysOf, monthAggregation, monthSeries, shiftMonth } from '../homes/consumption.ts';
import { localDate } from '../homes/local-time.ts';
import { roomsInOrder, type Energy, type Home, type Open } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, notFound } from '../http/refusal.ts';
import { listOf, type Shape } from '../http/shape.ts';

const LISTS = {
  heatingBills: {
    field: 'heatingBills',
    shape: { startDate: 'string', endDate: 'string', consumption: 'number', unitPriceInCents: 'number' },
  },
  meterReadings: { field: 'readings', shape: { date: 'string', reading: 'number' } },
  tariffs: { field: 'tariffs', shape: { tariffInCents: 'number', unit: 'string', startDate: 'string' } },
} as const satisfies Record<string, { field: keyof Energy; shape: Shape }>;

const energyOf = ({ home }: Call<unknown>): Energy => found(home.energy, 'energy data');
const todayIn = ({ home, now }: Call<unknown>) => localDate(now, home.details.dateTimeZone);

function monthOf(call: Call<unknown>): string {
  energyOf(call);
  const month = call.query['month'] ?? '';
  if (!/^\d{4}-\d\d$/.test(month) || month > todayIn(call)) throw notFound('month');
  return month;
}

function roomShares(home: Home, month: string, today: string) {
  const { startDate, endDate, totalConsumption, totalCostInCents } = monthSeries(month, today);
  const rooms = roomsInOrder(home).filter(({ type }) => type === 'HEATING');
  const weights = rooms.map(({ climate }) => Math.max(1, (climate?.temperature ?? 18) - 10));
  const whole = weights.reduce((sum, weight) => sum + weight, 0);
  const perRoom = rooms.map(({ name }, index) => ({
    name,
    consumption: Math.round((totalConsumption * weights[index]) / whole),
    costInCents: Math.round((totalCostInCents * weights[index]) / whole),
  }));
  return { startDate, endDate, perRoom };
}

/** What heating takes and costs, and what the residents enter about it. */
export function energy(api: Api): void {
  api.get('/consumptionOverview', (call) => ({
    unit: 'kWh',
    isInPreferredUnit: true,
    monthlyAggregation: monthAggregation(monthOf(call), todayIn(call)),
    energySavingsReport: { totalSavingsInPercent: 18 },
  }));
  api.get('/consumptionDetails', (call) => {
    const month = monthOf(call);
    const today = todayIn(call);
    const compared = (field: 'consumption' | 'costInCents') => ({
      comparedToMonthBefore: comparison(month, shiftMonth(month, -1), today, field),
      comparedToYearBefore: comparison(month, shiftMonth(month, -12), today, field),
    });
    const period = `${shiftMonth(month, -1)}-01`;
    return {
      graphConsumption: { unit: 'kWh', monthlyAggregation: monthAggregation(month, today) },
      consumptionComparison: { consumption: compared('consumption'), cost: compared('costInCents') },
      heatingHotWaterSplit: call.home.heatPump
        ? [
            { type: 'HEATING', percentage: 78, ...shareOf(month, today, 0.78) },
            { type: 'HOT_WATER', percentage: 22, ...shareOf(month, today, 0.22) },
          ]
        : [],
      roomBreakdown: {
        requestedMonth: roomShares(call.home, month, today),
        yearBefore: roomShares(call.home, shiftMonth(month, -12), today),
      },
      heatingInsights: {
        heatingHours: { trend: 'DECREASE', differenceInHours: 14, comparedToMonth: period },
        outsideTemperature: {
          trend: 'INCREASE',
          averageInCelsius: 6.8,
          differenceInCelsius: 1.9,
          comparedToMonth: period,
        },
        awayHours: { trend: 'SIMILAR', differenceInHours: 0, comparedToMonth: period },
      },
    };
  });

  api.post(
    '/costSimulator',
    { temperatureDeltaPerZone: listOf({ zone: 'integer', setTemperatureDelta: 'number' }) },
    (call) => {
      const month = todayIn(call).slice(0, 7);
      const perDegree = monthSeries(shiftMonth(month, -1), todayIn(call)).totalConsumption * 0.06;
      return {
        consumptionUnit: 'kWh',
        estimationPerZone: call.body.temperatureDeltaPerZone.map(({ zone, setTemperatureDelta }) => {
          const consumption = Math.round(perDegree * setTemperatureDelta * 10) / 10;
          return { zone, consumption, costInCents: Math.round(consumption * 12.1) };
        }),
      };
    },
  );

  api.get('/settings', (call) => energyOf(call).settings);
  api.patch('/settings', 'record', ({ home, body }) => {
    home.energy ??= {
      settings: {},
      heatingBills: [],
      readings: [],
      tariffs: [],
      reminder: {},
      banners: [],
      savingsAdvice: null,
    };
    return Object.assign(home.energy.settings, body);
  });

  for (const [name, { field, shape }] of Object.entries(LISTS)) {
    const entryOf = (call: Call<unknown>): Open =>
      found(
        energyOf(call)[field].find(({ id }) => id === call.params['id']),
        'entry',
      );
    api.get(`/${name}`, (call) => ({ [field]: energyOf(call)[field] }));
    api.post(`/${name}`, shape as Shape, (call) => {
      const entry = { ...(call.body as Open), id: randomUUID() };
      energyOf(call)[field].push(entry);
      call.reply.code(201);
      return entry;
    });
    api.put(`/${name}/:id`, shape as Shape, (call) => Object.assign(entryOf(call), call.body));
    api.delete(`/${name}/:id`, (call) => {
      const list = energyOf(call)[field];
      list.splice(list.indexOf(entryOf(call)), 1);
    });
  }

  api.get('/savingsAdvice', (call) => energyOf(call).savingsAdvice ?? {});
  api.post('/savingsAdvice/dismissBanner', 'any', (call) => {
    energyOf(call).savingsAdvice = null;
  });
  api.post('/readingsBannerDismissal', 'any', () => undefined);
  api.get('/banners', ({ home }) => ({ bannersToShow: home.energy?.banners ?? [] }));
  api.post('/banners/dismiss', 'any', (call) => {
    const energy = energyOf(call);
    energy.banners = energy.banners.filter((banner) => banner !== call.query['banner']);
  });
  api.get('/reminder', (call) => {
    const { reminder } = energyOf(call);
    if (Object.keys(reminder).length === 0) throw notFound('reminder');
    return reminder;
  });
  api.put('/reminder', { 'sendInAppNotification?': 'boolean', 'frequency?': 'string' }, (call) =>
    Object.assign(energyOf(call).reminder, call.body),
  );

  api.get('/heatPump', (call) => {
    found(call.home.heatPump, 'heat pump');
    const days = daysOf(monthOf(call)).filter((date) => date < todayIn(call));
    return {
      seasonalPerformanceFactor: 3.8,
      perDate: days.map((date) => ({ date, coefficientOfPerformance: 3.8 })),
    };
  });
}

function shareOf(month: string, today: string, share: number) {
  const { totalConsumption, totalCostInCents } = monthSeries(month, today);
  return { consumption: Math.round(totalConsumption * share), costInCents: Math.round(totalCostInCents * share) };
}

/** The savings report of each month, and the average that the subscription page quotes. */
export function savings(api: Api): void {
  api.get('/savings', () => ({ averageSavingsPercentage: 22 }));
  api.get('/:month', (call) => {
    const { home, params } = call;
    const { month } = params;
    const isReady = /^\d{4}-\d\d$/.test(month) && month < todayIn(call).slice(0, 7);
    if (!isReady || month < String(home.details['dateCreated']).slice(0, 7)) {
      call.reply.code(404);
      return { error: `Home ID: ${home.details.id}, year month: ${month} not available` };
    }
    return {
      yearMonth: month,
      totalSavingsInPercent: 18,
      flowTemperatureOptimization: { reduction: { value: 7 }, from: { value: 62 }, to: { value: 55 } },
      geofencing: { hours: 46, savingsInPercent: 8 },
      openWindowDetection: { times: 12, savingsInPercent: 2 },
      smartSchedule: { hours: 212, savingsInPercent: 8 },
    };
  });
}
