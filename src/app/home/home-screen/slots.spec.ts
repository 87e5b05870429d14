/*
 * Follows createSteadySlots() through its waiting time with fake timers: two tiles start as
 * undefined, one becomes known early and the other only after the tiles are shown.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { HOME_ENTRIES } from '../../core/features/feature-entries';
import { HomeTile } from '../../core/home-slots/home-slots';
import { createSteadySlots } from './slots';

it('shows the tiles together once all are known, and after two seconds the unknown ones last', () => {
  vi.useFakeTimers();
  const prices = signal<boolean | undefined>(undefined);
  const water = signal<boolean | undefined>(undefined);
  const tile = (id: HomeTile['id'], visible: HomeTile['visible']) => () => ({ id, visible }) as HomeTile;
  // A hidden tile is as well known as a visible one; only undefined holds the others back.
  const tiles = [tile('valtry', signal(true)), tile('assist', signal(false)), tile('hourly-prices', prices)];
  TestBed.configureTestingModule({
    providers: [{ provide: HOME_ENTRIES, useValue: of({ tiles: [...tiles, tile('domestic-hot-water', water)] }) }],
  });
  const order = ['hourly-prices', 'domestic-hot-water', 'assist', 'valtry'];
  const open = () => TestBed.runInInjectionContext(() => createSteadySlots((all) => all.tiles, order));
  const shown = (slots: ReturnType<typeof open>): string[] => slots().map(({ id }) => id);

  const first = open();
  expect(shown(first)).toEqual([]);
  water.set(true);
  vi.advanceTimersByTime(1900);
  // The prices are still undefined, and 1900 ms is below the limit of 2000 ms.
  expect(shown(first)).toEqual([]);
  vi.advanceTimersByTime(100);
  expect(shown(first)).toEqual(['domestic-hot-water', 'valtry']);
  prices.set(true);
  // First in the order, yet last here: the prices were unknown when the limit passed, and they
  // keep that place in these slots.
  expect(shown(first)).toEqual(['domestic-hot-water', 'valtry', 'hourly-prices']);
  // Whoever comes back finds all of them known.
  expect(shown(open())).toEqual(['hourly-prices', 'domestic-hot-water', 'valtry']);
});
