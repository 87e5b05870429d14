/*
 * Checks the cards of the details page by rendering them with plain inputs and reading their text,
 * classes and styles. The helper show does the rendering, while a shared trackEvent mock takes the
 * place of analytics. The date is fixed before each test, because titles and the words "last
 * month" depend on today. Clock and temperature unit are put back afterwards, as both outlive a
 * single test.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setHomeTemperatureUnit } from '../../base/temperature/temperature';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { currencyOf } from '../data/figures';
import { VlyDetailsComparisonCardComponent } from './comparison/vly-details-comparison-card.component';
import { HeatingInsightsCardsComponent } from './insights/heating-insights-cards.component';
import { RoomBreakdownCardV2Component } from './rooms/room-breakdown-card-v2.component';
import { TrendChipComponent } from '../cards/trend-chip.component';

const trackEvent = vi.fn();
/**
 * Template line breaks and indentation end up in the text, so runs of white space are reduced to
 * one space before comparing.
 */
const textOf = (element: Element) => element.textContent.replace(/\s+/g, ' ').trim();

/**
 * Renders a component and returns ways to query it. The queries run anew at each call, so they
 * also see what a later detectChanges has changed.
 */
function show<T>(component: Type<T>, inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(component);
  // Inputs are set before the first detectChanges, because reading a required input that has no
  // value throws.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  const all = (selector: string) => [...host.querySelectorAll<HTMLElement>(selector)];
  return { fixture, host, all, texts: (selector: string) => all(selector).map(textOf) };
}

beforeEach(() => {
  // The mock is shared by all tests, so calls from an earlier one must be forgotten.
  trackEvent.mockClear();
  // Only Date is faked; timers keep running for real. The last day of March also covers the step
  // back to a shorter month.
  vi.useFakeTimers({ now: new Date('2025-03-31T09:20:00Z'), toFake: ['Date'] });
  TestBed.configureTestingModule({ providers: [{ provide: AnalyticsService, useValue: { trackEvent } }] });
});
afterEach(() => {
  vi.useRealTimers();
  setHomeTemperatureUnit('celsius');
});

// The lower-case row shows that the chip accepts a trend in either case.
test.each([
  ['INCREASE', true, 'positive'],
  ['increase', false, 'negative'],
  ['DECREASE', true, 'negative'],
  ['DECREASE', false, 'positive'],
  ['SIMILAR', false, 'neutral'],
])('the chip of %s, where more is better: %s, is %s', (trend, moreIsBetter, mood) => {
  expect(show(TrendChipComponent, { data: { value: 5, trend }, moreIsBetter }).host.className).toBe(mood);
});

test('the chip writes its percentage as the language does', () => {
  const page = location.pathname;
  // The language is taken from the path, so a German address must be in place before the chip is
  // rendered. It gives a decimal comma and a space before the percent sign.
  history.replaceState(null, '', '/de/main/home');
  expect(
    show(TrendChipComponent, { data: { value: 7.5, trend: 'SIMILAR' }, showPercentage: true }).texts('span'),
  ).toEqual(['7,5 %']);
  history.replaceState(null, '', page);
});

// December 2024 is the month before the requested January, yet it is named, because last month
// counts from the fixed date in March. The unknown trend leaves the sentence empty while title and
// percentage remain.
test.each([
  ['2025-03-01', 'INCREASE', '2025-02-01', 'Your cost for the same period is', 'higher compared to last month'],
  ['2025-03-01', 'SIMILAR', '2024-02-01', 'Your cost for the same period is', 'similar to February 2024'],
  ['2025-01-01', 'DECREASE', '2024-12-01', 'Your cost is', 'lower compared to December 2024'],
  ['2024-03-01', 'UNHEARD_OF', '2024-02-01', 'Your cost is', ''],
])('compares %s, %s, with %s', (requestedMonth, trend, comparedToMonth, title, sentence) => {
  const { texts } = show(VlyDetailsComparisonCardComponent, {
    type: 'costInCents',
    requestedMonth,
    consumptionComparison: { cost: { comparedToYearBefore: { percentage: 12, trend, comparedToMonth } } },
  });
  // Matches come in document order: the title, then the chip, then the phrase.
  expect(texts('app-card-title, .rows > *')).toEqual([title, '12%', sentence]);
});

describe('the rooms', () => {
  const month = (year: number, costs: number[]) => ({
    startDate: `${year}-03-01`,
    endDate: `${year}-03-31`,
    perRoom: costs.map((costInCents, index) => ({ name: `Room ${index}`, costInCents, consumption: 0 })),
  });
  // Last year has a single room of 400 cents, so just the first room gets a second bar, and that
  // bar sets the scale unless a current cost is higher.
  const rooms = (type: string, costs: number[]) => {
    const roomBreakdown = { requestedMonth: month(2025, costs), yearBefore: month(2024, [400]) };
    const card = show(RoomBreakdownCardV2Component, { type, roomBreakdown, currency: currencyOf('GBR') });
    const lengths = card.all('app-room-breakdown-bar').map(({ style }) => style.getPropertyValue('--length'));
    return { ...card, lengths };
  };

  test('share one scale over both years, also when all are zero', () => {
    const { lengths, texts } = rooms('costInCents', [200, 50, 20]);
    // The largest value is 400, so 200 gives 50%, 400 gives 100%, 50 gives 12.5% rounded to 13%,
    // and 20 gives 5%.
    expect(lengths).toEqual(['50%', '100%', '13%', '5%']);
    expect(texts('li:first-child span')).toEqual(['01–31 Mar 2025', '£2.00', '01–31 Mar 2024', '£4.00']);
    expect(texts('button')).toEqual([]);
    // With every consumption at zero the scale is zero too, and the bars must get 0% instead of
    // NaN.
    expect(rooms('consumption', [200]).lengths).toEqual(['0%', '0%']);
  });

  test('beyond the third unfold and fold', () => {
    const { fixture, all, texts } = rooms('costInCents', [200, 50, 20, 10]);
    const toggle = () => {
      // The button is looked up again for each click. The result joins the number of rooms, the
      // new label and the third argument of the last tracked call.
      all('button')[0].click();
      fixture.detectChanges();
      return [all('li').length, ...texts('button'), trackEvent.mock.lastCall?.[2]];
    };
    // The event names the action just taken, whereas the label already offers the opposite one.
    expect(toggle()).toEqual([4, 'Show less rooms', { event_value: 'roomBreakdown_showAll' }]);
    expect(toggle()).toEqual([3, 'Show all rooms', { event_value: 'roomBreakdown_showLess' }]);
  });
});

test('words the insights in the home’s unit, and reports a card by its place', () => {
  setHomeTemperatureUnit('fahrenheit');
  const comparedToMonth = '2025-02-01';
  const { fixture, texts } = show(HeatingInsightsCardsComponent, {
    heatingInsights: {
      outsideTemperature: { trend: 'DECREASE', averageInCelsius: 5, differenceInCelsius: 2, comparedToMonth },
      awayHours: { trend: 'INCREASE', differenceInHours: 1, comparedToMonth },
    },
  });
  // An average of 5 °C is 41 °F. A difference of 2 °C is 3.6 °F, without the offset of 32.
  expect(texts('p')).toEqual([
    '41.0° on average, 3.6° colder than in February 2025',
    '1 hour more than in February 2025',
  ]);

  // Raises the carousel's output directly, without scrolling. Position 1 reports the second place
  // name although the away hours stand there, since the heating hours are absent.
  fixture.debugElement.children[0].triggerEventHandler('activeItemChange', 1);
  expect(trackEvent).toHaveBeenLastCalledWith('shown', 'valtryDetailsHeatingInsightsCards', {
    event_value: 'outsideTemperatureCard',
    event_label: 'outsideTemperature,awayHours',
  });
});
