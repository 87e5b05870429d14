/*
 * Tests which end manual control gets by default, and what is written when a choice is stored. A
 * stub replaces the persisted storage, and the clock starts at 13:30 UTC, so that the expiry of a
 * timer can be compared as exact text: 3600 seconds lead to 14:30:00.
 */
import { TestBed } from '@angular/core/testing';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { OverlayTermination } from '../../core/zones/zone';
import { OverlayTerminationService } from './overlay-termination.service';

/**
 * The service asks only whether there is a block, so this start plays no part in the results.
 */
const block = { start: '2025-03-18T06:00:00Z' };
const timer = (seconds: number, projectedExpiry: string): OverlayTermination => ({
  typeSkillBasedApp: 'TIMER',
  durationInSeconds: seconds,
  remainingTimeInSeconds: seconds,
  projectedExpiry,
});

function setUp(stored?: string) {
  vi.useFakeTimers({ now: new Date('2024-03-05T13:30:00Z') });
  const setItem = vi.fn();
  const storage = { getItem: async () => stored, setItem };
  TestBed.configureTestingModule({ providers: [{ provide: PersistedStorageService, useValue: storage }] });
  return { service: TestBed.inject(OverlayTerminationService), setItem };
}

it.each([
  ['the next block', undefined, block, { typeSkillBasedApp: 'NEXT_TIME_BLOCK' }],
  ['an hour without a block', undefined, undefined, timer(3600, 'Tue, 05 Mar 2024 14:30:00 GMT')],
  [
    'an hour in place of a block that is gone',
    '{"7":{"typeSkillBasedApp":"NEXT_TIME_BLOCK"}}',
    undefined,
    timer(3600, 'Tue, 05 Mar 2024 14:30:00 GMT'),
  ],
  [
    'the last choice',
    '{"7":{"typeSkillBasedApp":"TIMER","durationInSeconds":5400}}',
    block,
    timer(5400, 'Tue, 05 Mar 2024 15:00:00 GMT'),
  ],
  ['the next block when nothing readable is stored', '{', block, { typeSkillBasedApp: 'NEXT_TIME_BLOCK' }],
])('ends manual control with %s', async (_, stored, next, expected) => {
  expect(await setUp(stored).service.getDefaultTermination(7, next)).toEqual(expected);
});

it('keeps what other rooms have chosen, also at the older place', async () => {
  // This goes to the browser's own local storage, while the stub has nothing stored. The service
  // must fall back to it, or room 5 would be missing from the new record.
  localStorage.setItem('lastOverlayTerminations', '{"5":{"typeSkillBasedApp":"MANUAL"}}');
  const { service, setItem } = setUp();
  await service.storeOverlayTermination(3, { typeSkillBasedApp: 'MANUAL' });
  // The second argument of the first call is the JSON text; the first is the key.
  expect(JSON.parse(setItem.mock.calls[0][1])).toEqual({
    3: { typeSkillBasedApp: 'MANUAL' },
    5: { typeSkillBasedApp: 'MANUAL' },
  });
});
