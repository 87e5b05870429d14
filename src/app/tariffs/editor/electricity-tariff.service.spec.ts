/*
 * Checks how ElectricityTariffService brings together the tariff that Equira reports, the unsaved
 * edits and the outcome of a save. EquiraHpService is replaced by an object whose state$ the tests
 * push to, so each step runs synchronously and its result can be read on the next line.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, defer, of } from 'rxjs';
import { EquiraTariff } from '../../core/equira/equira';
import { EquiraHpService } from '../../core/equira/equira-hp.service';
import { ElectricityTariffService } from './electricity-tariff.service';
import { flatSchedule } from './price-schedule';

/**
 * The other five days stay at 1, so two weeks differ only in the prices given for Monday and
 * Tuesday.
 */
const week = (...[monday, tuesday]: number[]): EquiraTariff => ({
  type: 'STATIC_TIME_OF_USE',
  schedule: { ...flatSchedule(1), monday: flatSchedule(monday).monday, tuesday: flatSchedule(tuesday).tuesday },
});
const flat = (price: number): EquiraTariff => ({ type: 'FLAT', schedule: flatSchedule(price) });

it('follows the stored tariff, but not while there are unsaved edits', () => {
  const state$ = new BehaviorSubject({ tariff: flat(28) });
  let whileSaving = () => {};
  // The defer delays this until the service subscribes, so whileSaving can change the edits after
  // the save began and before the new state arrives.
  const updateTariff = (tariff: EquiraTariff) => defer(() => (whileSaving(), state$.next({ tariff }), of(true)));
  TestBed.configureTestingModule({ providers: [{ provide: EquiraHpService, useValue: { state$, updateTariff } }] });
  const service = TestBed.inject(ElectricityTariffService);
  const priceAfter = (stored: number) => {
    state$.next({ tariff: flat(stored) });
    return service.editedTariff()?.flatPrice;
  };

  expect(priceAfter(29)).toBe('29');
  service.updateFlatPriceState('31,50');
  expect(priceAfter(30)).toBe('31,50');
  // The text is still the one that was sent, so the save counts as complete and resets the edits.
  // Only then does the stored 32 come through.
  service.updateTariff(flat(31.5)).subscribe();
  expect(priceAfter(32)).toBe('32');

  const isDone = vi.fn();
  whileSaving = () => service.updateFlatPriceState('34');
  service.updateTariff(flat(33)).subscribe(isDone);
  // 34 was typed while 33 was being saved. The edits no longer match what was sent, so the service
  // answers false and keeps them.
  expect([service.editedTariff()?.flatPrice, isDone.mock.lastCall]).toEqual(['34', [false]]);
  service.resetState();

  service.updateTariffTypeState('STATIC_TIME_OF_USE');
  service.updateTariffScheduleState('monday', flatSchedule(5).monday);
  priceAfter(33);
  expect(service.editedTariff()).toMatchObject({ type: 'STATIC_TIME_OF_USE', schedule: { monday: [{ value: 5 }] } });
  service.resetState();
  expect(service.editedTariff()).toMatchObject({ type: 'FLAT', flatPrice: '33' });
});

it('changes one day of the week without undoing what was changed elsewhere in another', () => {
  const state$ = new BehaviorSubject({ tariff: week(10, 20) });
  const updateTariff = vi.fn(() => of(true));
  const updateState = () => defer(() => (state$.next({ tariff: week(10, 22) }), state$));
  const useValue = { state$, updateState, updateTariff };
  TestBed.configureTestingModule({ providers: [{ provide: EquiraHpService, useValue }] });
  const service = TestBed.inject(ElectricityTariffService);
  service.updateTariffScheduleState('monday', flatSchedule(11).monday);
  state$.next({ tariff: week(10, 21) });
  service.updateTariff(week(11, 20)).subscribe();
  // Monday goes from 10 to 11 by the edit. Tuesday still has the 20 from which the edits started,
  // so the 22 that was just read takes its place.
  expect(updateTariff).toHaveBeenCalledExactlyOnceWith(week(11, 22));
});

it('takes a price back that was stored although its answer was lost', () => {
  const state$ = new BehaviorSubject({ tariff: week(10, 20) });
  // The state takes the tariff although the answer is false, so the service keeps the edits and
  // remembers the week as an attempt.
  const updateTariff = vi.fn((tariff: EquiraTariff) => (state$.next({ tariff }), of(false)));
  const useValue = { state$, updateState: () => state$, updateTariff };
  TestBed.configureTestingModule({ providers: [{ provide: EquiraHpService, useValue }] });
  const service = TestBed.inject(ElectricityTariffService);
  for (const [monday, tuesday] of [
    [12, 20],
    [10, 25],
  ]) {
    service.updateTariffScheduleState('monday', flatSchedule(monday).monday);
    service.updateTariffScheduleState('tuesday', flatSchedule(tuesday).tuesday);
    service.updateTariff(week(monday, tuesday)).subscribe();
    // In the second round Monday is back at its first price of 10 while 12 is stored. That 12 came
    // from the first attempt and must not pass for a change made elsewhere.
    expect(updateTariff).toHaveBeenLastCalledWith(week(monday, tuesday));
  }
});
