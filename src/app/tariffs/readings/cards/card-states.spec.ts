/*
 * Checks which cards come out for a day or a month, given metering points with and without
 * readings. `cardsOf` shortens the resulting state to a line of text, so that each case fits in
 * one row with its period, its points and the expected cards. The clock is frozen and the time
 * zone fixed, because the result depends on the current month and on where a day begins in the
 * home.
 */
import { setDefaultTimeZone } from '../../../base/time/date-settings';
import { MeteringPoint, MeteringPointReadings } from '../data/energy-readings';
import { reduceToEnergyReadingsCardState } from './card-states';

const point = (more: Partial<MeteringPoint> = {}): MeteringPoint => ({
  designation: 'A',
  feedIn: false,
  fixedPrice: false,
  startDelivery: '2024-01-01',
  ...more,
});
const empty = (more?: Partial<MeteringPoint>): MeteringPointReadings => ({
  type: 'DATA_NOT_AVAILABLE',
  meteringPoint: point(more),
});
const span = { fromInstant: '', toInstant: '' };
/**
 * The defaults only stand in for an omitted or undefined argument, so a null that is passed on
 * purpose stays null and marks a gap in the quantity or in the price.
 */
const ofMonth = (more?: Partial<MeteringPoint>, quantity: number | null = 1, price: number | null = 1) =>
  ({
    type: 'DATA_FOR_MONTH_BY_DAY_AVAILABLE',
    meteringPoint: point(more),
    readingsInKWh: { byDay: [{ ...span, quantity }], totalMonthly: 1 },
    dailyAchievedAveragePricesPerKWhInCents: [{ ...span, achievedAveragePricePerKWhInCents: price }],
  }) satisfies MeteringPointReadings;

/** The type of the single state with the point that it names, or the designations of the cards; "!" marks a gap. */
function cardsOf(period: string, meteringPoints: MeteringPointReadings[]): string {
  // The length tells the period: "2025-01" has 7 characters and is a month, "2025-01-10" has 10
  // and is a day.
  const cards = reduceToEnergyReadingsCardState(
    period.length > 7
      ? { type: 'DAILY_READINGS_REDUCER_INPUT', day: period, meteringPoints }
      : { type: 'MONTHLY_READINGS_REDUCER_INPUT', month: period, meteringPoints },
  );
  if (cards.type === 'SINGLE_STATE')
    return (
      cards.state.type +
      ('meteringPointDetails' in cards.state ? ` ${cards.state.meteringPointDetails.designation}` : '')
    );
  // A card without readings has no `isDataIncomplete`, hence the check with `in` before it is
  // read.
  return cards.states
    .map(
      (card) =>
        card.meteringPointDetails.designation + ('isDataIncomplete' in card && card.isDataIncomplete ? '!' : ''),
    )
    .join(' ');
}

describe('the cards of the energy readings', () => {
  beforeEach(() => {
    setDefaultTimeZone('Europe/Berlin');
    // March has begun in the home, but not in UTC.
    vi.useFakeTimers({ now: new Date('2025-02-28T23:30Z') });
  });
  afterEach(() => {
    setDefaultTimeZone(undefined);
    vi.useRealTimers();
  });

  // Keeps the default designation, so this point is the "A" in the expected texts.
  const ended = empty({ endDelivery: '2025-01-10' });
  const later = (designation: string, startDelivery: string) => empty({ designation, startDelivery });

  // The last day of supply still counts: an end on 10 January keeps the card for that day and for
  // all of January, but not for the 11th. An end at 23:30 UTC on the 10th is already the 11th in
  // Berlin, so that day still has its card. The same null quantity is a gap in February but not in
  // March, the running month, and for feed-in it is no gap at all.
  it.each([
    ['2025-01', [], 'NO_DATA_NO_METERING_POINTS'],
    ['2025-01', [ended], 'A'],
    ['2025-01-10', [ended], 'A'],
    ['2025-01-11', [ended], 'NO_DATA_ALL_SUPPLY_HAS_ENDED'],
    ['2025-01-11', [empty({ endDelivery: '2025-01-10T23:30:00Z' })], 'A'],
    ['2025-02', [ended, later('B', '2025-03-01')], 'NO_DATA_ALL_SUPPLY_STARTS_IN_FUTURE B'],
    ['2025-01', [later('B', '2025-03-01'), later('C', '2025-02-15')], 'NO_DATA_ALL_SUPPLY_STARTS_IN_FUTURE C'],
    ['2025-02', [ended, later('B', '2025-03-01'), later('C', '2025-02-15'), later('D', '')], 'C D'],
    [
      '2025-02',
      [
        ofMonth({ designation: 'B' }),
        empty({ designation: '1' }),
        ofMonth({ designation: '2', feedIn: true }),
        ofMonth(),
      ],
      'A B 2 1',
    ],
    ['2025-02', [ofMonth({}, null)], 'A!'],
    ['2025-02', [ofMonth({}, 1, null)], 'A!'],
    ['2025-02', [ofMonth({ feedIn: true }, null)], 'A'],
    ['2025-03', [ofMonth({}, null)], 'A'],
  ])('case %#, shown for %s', (period, meteringPoints, expected) => {
    expect(cardsOf(period, meteringPoints)).toBe(expected);
  });

  // A normal day needs 24 prices, 30 March 2025 only 23 and 27 October 2024 as many as 25, so 24
  // prices leave a gap there. An empty list counts as incomplete, whereas an undefined one means
  // that prices are not checked; a null quantity marks a gap even then.
  it.each([
    ['2025-01-15', '+01:00', 24, 1, 'A'],
    ['2025-01-15', '+01:00', 23, 1, 'A!'],
    ['2025-01-15', '+01:00', 0, 1, 'A!'],
    ['2025-01-15', '+01:00', undefined, 1, 'A'],
    ['2025-01-15', '+01:00', undefined, null, 'A!'],
    ['2025-03-30', '+01:00', 23, 1, 'A'],
    ['2024-10-27', '+02:00', 24, 1, 'A!'],
  ])('%s%s with %s prices and a quantity of %s is %s', (day, offset, count, quantity, expected) => {
    // Starts at midnight in the home by means of the offset and replaces the `fromInstant` that
    // the spread brings along.
    const prices = Array.from({ length: count ?? 0 }, (_, hour) => ({
      ...span,
      fromInstant: new Date(Date.parse(`${day}T00:00${offset}`) + hour * 3_600_000).toISOString(),
      pricePerKWhInCents: 20,
    }));
    const entry: MeteringPointReadings = {
      type: 'DATA_FOR_DAY_BY_HOUR_AVAILABLE',
      meteringPoint: point(),
      readingsInKWh: { byHour: [{ ...span, quantity }], totalDaily: 1 },
      pricesPerKWhInCents: count === undefined ? undefined : prices,
    };
    expect(cardsOf(day, [entry])).toBe(expected);
  });
});
