/*
 * Checks both ways to the hidden switches, typed keys and quick taps, through real DOM events.
 * `start` silences the log and the alerts and registers the key listener.
 */
import { TestBed } from '@angular/core/testing';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { UnpublishedFeaturesService } from './unpublished-features.service';

/**
 * Two named keys, then single letters, since each keydown event carries one key.
 */
const CODE = ['PageUp', 'PageDown', ...'winchyolk'];

function start() {
  vi.spyOn(console, 'log').mockReturnValue();
  const alert = vi.spyOn(window, 'alert').mockReturnValue();
  const service = TestBed.inject(UnpublishedFeaturesService);
  service.initialize();
  return { alert, service };
}

// In the second case `PageUp` comes twice in a row. The second one fits no code, but starts a new
// attempt.
it.each([
  ['switches the logs on and off', 'div', [...CODE, ...CODE], ['Enabled Logs', 'Disabled Logs']],
  ['works after a wrong key', 'div', [...CODE.slice(0, 5), 'x', 'PageUp', ...CODE], ['Enabled Logs']],
  ['does nothing in a field', 'input', CODE, []],
])('a typed code %s', (_, focused, keys, alerts) => {
  const { alert } = start();
  const element = document.body.appendChild(document.createElement(focused));
  element.focus();
  for (const key of keys) element.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  expect(alert.mock.calls.flat()).toEqual(alerts);
  // The log switch is static and would stay on for the next case.
  AppLogger.disableLogs();
});

it('eight quick taps ask for a code, and a pause between them does not', () => {
  vi.useFakeTimers();
  const { alert, service } = start();
  const prompt = vi.spyOn(window, 'prompt').mockReturnValue('JigsawPlumbox');
  const logo = document.createElement('div');
  service.initializeManualCheatModesActivator(logo);
  const tap = (times: number) => Array.from({ length: times }, () => logo.click());
  tap(7);
  // One millisecond over the allowed pause, so the next seven taps count from zero and only one
  // more makes eight.
  vi.advanceTimersByTime(501);
  tap(7);
  expect(prompt).not.toHaveBeenCalled();
  tap(1);
  expect(prompt).toHaveBeenCalledOnce();
  const styles = () => document.head.querySelectorAll('style.dev-dark-mode').length;
  expect([styles(), alert.mock.calls.length]).toEqual([1, 0]);
  tap(8);
  expect(styles()).toBe(0);
});
