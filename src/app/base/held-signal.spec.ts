/*
 * Checks that a value which arrives during a gesture is dropped for good.
 */
import { signal } from '@angular/core';
import { heldSignal } from './held-signal';

it('ignores what arrives during a gesture, and does not catch up at its end', () => {
  const source = signal(1);
  const isInteracting = signal(false);
  const held = heldSignal(source, isInteracting);
  expect(held()).toBe(1);
  isInteracting.set(true);
  expect(held()).toBe(1);
  source.set(2);
  // This read counts: linkedSignal computes lazily, and here it notes 2 as seen while the gesture
  // still lasts.
  expect(held()).toBe(1);
  isInteracting.set(false);
  expect(held()).toBe(1);
  source.set(3);
  expect(held()).toBe(3);
});
