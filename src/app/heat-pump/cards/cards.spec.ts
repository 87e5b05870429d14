/*
 * Tests the two heat pump cards through their rendered text and their HTTP requests. Time is
 * faked, so polling is driven by hand and the current month is fixed. Each test answers the
 * requests itself, in the order in which the card makes them.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { HeatPumpEfficiencyCardComponent, HeatPumpStateCardComponent } from '..';

const BROKEN = { status: 500, statusText: 'broken' };

/**
 * Runs change detection before reading, so the text reflects the last response. White space is
 * collapsed, because line breaks in a template would otherwise break the comparison.
 */
const texts = (selector: string): string[] => {
  TestBed.tick();
  return [...document.querySelectorAll(selector)].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
};

beforeEach(() => {
  // The fixed date makes the efficiency card ask for month 2025-03. Faking must start before a
  // card is created, or its timer would be a real one.
  vi.useFakeTimers({ now: new Date('2025-03-15T09:20:00Z') });
  TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] });
});

describe('the state card', () => {
  // Moves the clock first and then takes the request this caused. An advance of 0 releases the
  // first request.
  const poll = (afterMs: number) => (vi.advanceTimersByTime(afterMs), requestTo('GET /heatPump/state'));
  // Active modes, consumption and spinner go into one list, so each comparison also proves that no
  // spinner is left.
  const shown = () => [...texts('.is-active .label'), ...texts('.consumption b'), ...texts('app-loading-spinner')];

  // Zero is a real reading and shows as 0 W, while null shows as dashes. Defrosting marks neither
  // mode as active.
  it.each([
    ['HEATING', 840, ['Room heating', '840 W']],
    ['DOMESTIC_HOT_WATER', 0, ['Hot water', '0 W']],
    ['HEATING_AND_DOMESTIC_HOT_WATER', null, ['Room heating', 'Hot water', '-- W']],
    ['DEFROST', 120, ['120 W']],
  ])('shows %s at %s W', (operationState, currentElectricityConsumptionInWatts, expected) => {
    TestBed.createComponent(HeatPumpStateCardComponent);
    poll(0).flush({ operationState, currentElectricityConsumptionInWatts });
    expect(shown()).toEqual(expected);
  });

  it('asks every minute, also after a failure, but not while the page is hidden or the card is gone', () => {
    const expectNoRequestFor = (ms: number) => {
      vi.advanceTimersByTime(ms);
      TestBed.inject(HttpTestingController).expectNone(({ url }) => url.endsWith('/heatPump/state'));
    };
    const card = TestBed.createComponent(HeatPumpStateCardComponent);
    poll(0).flush({ currentElectricityConsumptionInWatts: 840 });
    poll(60_000).flush(null, BROKEN);
    // The failed request leaves the last reading on screen.
    expect(shown()).toEqual(['840 W']);

    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    // Three minutes would hold three polls, and none may be sent.
    expectNoRequestFor(180_000);
    hidden.mockReturnValue(false);
    // Polling resumes within a minute once the page is visible again.
    poll(60_000).flush({ currentElectricityConsumptionInWatts: 900 });
    expect(shown()).toEqual(['900 W']);
    card.destroy();
    expectNoRequestFor(60_000);
  });
});

describe('the efficiency card', () => {
  // The request goes out only after a tick, once the answer about the heating curve has been
  // processed.
  const efficiency = () => (TestBed.tick(), requestTo('GET /heatPump?month=2025-03'));

  function open(available: boolean): void {
    TestBed.createComponent(HeatPumpEfficiencyCardComponent);
    requestTo('GET /settings/heatPump').flush({ heatingCurve: { available } });
  }

  // A heating value of 2.6 brings a hint and 3 does not; for hot water 1.8 does and 2 does not.
  // The button needs both a heating hint and an available curve. A missing value shows as dashes
  // and gives no hint, so the last row has no button.
  it.each([
    [3, 2, true, ['3.0', '2.0']],
    [2.6, 2.8, true, ['2.6', '2.8', 'room heating', 'Heating Optimization']],
    [2.6, 1.8, false, ['2.6', '1.8', 'room heating', 'hot water']],
    [null, 1.8, true, ['--', '1.8', 'hot water']],
  ])('with COPs of %s and %s (curve available: %s) shows %j', (heatingCop, hotWaterCop, available, expected) => {
    open(available);
    efficiency().flush({ heatingCop, hotWaterCop });
    expect(texts('dd, b, button')).toEqual(expected);
  });

  it('loads again after a failure, and leads to the heating optimization', () => {
    // The router is replaced, so the press is recorded without a real navigation.
    const push = vi.spyOn(TestBed.inject(StackRouter), 'pushRouteIfActive').mockResolvedValue(true);
    const pressButton = () => (TestBed.tick(), document.querySelector('button')!.click());
    open(true);
    efficiency().flush(null, BROKEN);
    // The same helper presses whichever button is on screen: first the retry after the failure,
    // later the one leading to the optimization.
    pressButton();
    efficiency().flush({ heatingCop: 2.6 });
    pressButton();
    expect(push).toHaveBeenCalledWith(['/main/home/tendra/heat-pump-settings/heating-optimization']);
  });
});
