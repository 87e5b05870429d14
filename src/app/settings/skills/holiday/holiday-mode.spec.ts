import { setDefaultTimeZone } from '../../../base/time/date-settings';
import { toDateTime } from '../../../base/time/date-time';
import { HolidayMode, HolidayPeriod, movedEnd, movedStart, switched, toRecord } from './holiday-mode';

const at = (time: string) => toDateTime(`2025-03-${time}`);
const period = (start: string, end: string) => ({ startDate: at(start), endDate: at(end) }) as HolidayMode;
const times = ({ startDate, endDate }: HolidayPeriod) => [+startDate, +endDate];

beforeEach(() => setDefaultTimeZone('Europe/Berlin'));

it.each([
  ['15T14:10', '01T08:00', '15T14:30', '22T14:30'],
  ['15T14:40', '01T08:00', '15T15:00', '22T15:00'],
  ['15T14:10', '16T08:00', '16T08:00', '20T08:00'],
])('switched on at %s with the start %s, the holiday lasts from %s to %s', (moment, held, start, end) => {
  expect(times(switched(period(held, '20T08:00'), true, at(moment)))).toEqual(times(period(start, end)));
});

it('sends UTC, keeps the hour across the change of clocks, and leaves out whether it runs', () => {
  const mode = switched({ ...period('01T08:00', '02T08:00'), active: false }, true, at('28T14:10'));
  expect(toRecord(mode)).toEqual({
    enabled: true,
    startDate: '2025-03-28T13:30:00.000Z',
    endDate: '2025-04-04T12:30:00.000Z',
  });
});

it.each([
  [movedStart, '17T08:00', '15T10:20', '17T08:00', '18T08:00'],
  [movedStart, '20T08:00', '15T10:20', '20T08:00', '22T08:00'],
  [movedEnd, '16T07:00', '15T10:20', '16T08:00', '16T08:30'],
  [movedEnd, '17T07:00', '17T10:20', '16T08:00', '17T10:30'],
])('keeps the end after the start and the present (%#)', (move, chosen, moment, start, end) => {
  expect(times(move(period('16T08:00', '18T08:00'), at(chosen), at(moment)))).toEqual(times(period(start, end)));
});
