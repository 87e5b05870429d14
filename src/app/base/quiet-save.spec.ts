/*
 * Releases numbers into a quiet save on fake time and checks what reaches `sent`, and when. Each
 * case builds its own save through `setUp`, with a wait of 1500 ms and options that the case may
 * replace. Time moves only when a case advances it, so an expectation right after a call shows
 * what was sent at once.
 */
import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { QuietSaveOptions, quietSave } from './quiet-save';

function setUp(options: Partial<QuietSaveOptions<number>>) {
  vi.useFakeTimers();
  const sent: number[] = [];
  // `quietSave` injects a `DestroyRef`, so it gets an injector of its own that a case can destroy
  // as a closing screen would.
  const owner = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  const save = runInInjectionContext(owner, () =>
    quietSave<number>({
      delayMs: 1500,
      onPress: 'cancel',
      onDestroy: 'send',
      send: (value) => sent.push(value),
      ...options,
    }),
  );
  return { save, sent, owner };
}

it('sends the last of several values after the quiet time', () => {
  const { save, sent } = setUp({});
  save.release(20);
  vi.advanceTimersByTime(1000);
  // Starts the wait afresh: 21 is due at 2500, not at 1500, and 20 is gone.
  save.release(21);
  vi.advanceTimersByTime(1499);
  expect([sent, save.waiting()]).toEqual([[], true]);
  vi.advanceTimersByTime(1);
  expect([sent, save.waiting()]).toEqual([[21], false]);
});

it.each([
  ['cancel', []],
  ['hold', []],
  ['keep', [20]],
] as const)('with "%s" a new gesture leaves %j to be sent', (onPress, expected) => {
  const { save, sent } = setUp({ onPress });
  save.release(20);
  save.press();
  vi.advanceTimersByTime(1500);
  expect(sent).toEqual(expected);
});

it.each([
  ['send', [20], [20]],
  ['drop', [], []],
  ['keep', [], [20]],
] as const)('with "%s" a closed screen sends %j at once and %j in the end', (onDestroy, atOnce, inTheEnd) => {
  const { save, sent, owner } = setUp({ onDestroy });
  save.release(20);
  owner.destroy();
  expect(sent).toEqual(atOnce);
  vi.advanceTimersByTime(5000);
  expect(sent).toEqual(inTheEnd);
});

it.each(['send', 'drop', 'keep'] as const)('with "%s" a hidden page sends at once, and once', (onDestroy) => {
  const { save, sent } = setUp({ onDestroy });
  save.release(20);
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  // A phone that puts an application aside tells the page nothing more.
  document.dispatchEvent(new Event('visibilitychange'));
  expect(sent).toEqual([20]);
  // The first event has already sent the value and stopped the listening, so this one finds
  // nothing to send.
  window.dispatchEvent(new Event('pagehide'));
  // The hiding ends a gesture, whose release comes after it.
  save.release(21);
  visibility.mockRestore();
  // No time has passed since the release: on a page that is going, 21 skips the wait.
  expect(sent).toEqual([20, 21]);
  vi.advanceTimersByTime(5000);
  expect(sent).toEqual([20, 21]);
});

it('does not send what changes nothing', () => {
  const { save, sent } = setUp({ isChange: (value) => value !== 20 });
  save.release(21);
  // Going back to 20 first cancels the waiting 21 and then counts as no change, so neither is
  // sent.
  save.release(20);
  vi.advanceTimersByTime(1500);
  expect([sent, save.waiting()]).toEqual([[], false]);
});
