import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { tookOver } from './took-over';

it.each([
  ['off,boost', 'off,schedule,boost', [false, true, true]],
  ['off,schedule,boost', 'off,boost', [false, true]],
  ['off,boost', 'off,boost,home', [false, false, false]],
  ['', 'off,boost', [false, false]],
])('after "%s" the places of "%s" are new for a moment: %j', (before, now, expected) => {
  vi.useFakeTimers();
  const actions = signal(before);
  const isNew = TestBed.runInInjectionContext(() => tookOver(actions));
  const areNew = () => now.split(',').map((_, place) => isNew(place));
  TestBed.tick();
  actions.set(now);
  TestBed.tick();
  expect(areNew()).toEqual(expected);
  vi.advanceTimersByTime(400);
  expect(areNew()).not.toContain(true);
});
