/*
 * Registers the routes that read and change the energy data of a home in place. One loop over
 * LISTS gives bills, readings and tariffs the same four routes, and a new or replaced entry passes
 * through checked before it is stored. The settings patch creates the energy data where there is
 * none; the other routes need it to exist.
 */
import { randomUUID } from 'node:crypto';
import type { Energy, Open } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { Refusal, found, notFound } from '../http/refusal.ts';
import type { Shape } from '../http/shape.ts';

/**
 * The key becomes the path and field names the property of the energy data, which differ for
 * meterReadings and readings.
 */
const LISTS = {
  heatingBills: {
    field: 'heatingBills',
    shape: { startDate: 'string', endDate: 'string', consumption: 'number', unitPriceInCents: 'number' },
  },
  meterReadings: { field: 'readings', shape: { date: 'string', reading: 'number' } },
  tariffs: { field: 'tariffs', shape: { tariffInCents: 'number', unit: 'string', startDate: 'string' } },
} as const satisfies Record<string, { field: keyof Energy; shape: Shape }>;

const energyOf = ({ home }: Call<unknown>): Energy => found(home.energy, 'energy data');

const firstDay = (entry: Open) => String(entry['date'] ?? entry['startDate']);
/**
 * An entry without an end date stays open: 9999 sorts after a year-first date text.
 */
const lastDay = (entry: Open) => String(entry['date'] ?? entry['endDate'] ?? '9999');

/** No two entries share a day, and a meter never runs backwards. */
function checked(entry: Open, list: Open[]): Open {
  const clashes = (other: Open) => {
    // An entry wholly before the new one clashes only through a higher reading. Bills and tariffs
    // have no reading, so the comparison with NaN is false.
    if (lastDay(other) < firstDay(entry)) return Number(other['reading']) > Number(entry['reading']);
    // From here on the other entry ends on or after the first day, so starting by the last day
    // means an overlap. A later reading must not be lower: 120 is refused before a later 110.
    return firstDay(other) <= lastDay(entry) || Number(other['reading']) < Number(entry['reading']);
  };
  // Skipping the same id lets a replacement be checked without clashing with the entry it
  // replaces.
  if (lastDay(entry) < firstDay(entry) || list.some((other) => other['id'] !== entry['id'] && clashes(other)))
    throw new Refusal(422, 'entryConflict', 'The entry does not fit the others.');
  return entry;
}

/** What the residents enter about their heating: settings, readings, bills, tariffs and the reminder. */
export function energyRecords(api: Api): void {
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
      // The id comes after the spread, so an id in the body is overwritten.
      const entry = checked({ ...(call.body as Open), id: randomUUID() }, energyOf(call)[field]);
      energyOf(call)[field].push(entry);
      call.reply.code(201);
      return entry;
    });
    api.put(`/${name}/:id`, shape as Shape, (call) => {
      const list = energyOf(call)[field];
      const stored = entryOf(call);
      // A refusal is thrown before the assignment, which leaves the stored entry as it was.
      return (list[list.indexOf(stored)] = checked({ ...(call.body as Open), id: stored['id'] }, list));
    });
    api.delete(`/${name}/:id`, (call) => {
      const list = energyOf(call)[field];
      list.splice(list.indexOf(entryOf(call)), 1);
    });
  }

  api.get('/reminder', (call) => {
    const { reminder } = energyOf(call);
    // An empty object stands for a reminder that was never set.
    if (Object.keys(reminder).length === 0) throw notFound('reminder');
    return reminder;
  });
  api.put('/reminder', { 'sendInAppNotification?': 'boolean', 'frequency?': 'string' }, (call) =>
    Object.assign(energyOf(call).reminder, call.body),
  );
}
