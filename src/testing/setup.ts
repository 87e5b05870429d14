import './environment';
import type {} from '../app/host/bridge/web-view.service';
import { afterEach, vi } from 'vitest';
import { setDateLocale, setDefaultTimeZone } from '../app/base/time/date-settings';
// Dates are loaded before a test fakes the clock: their class would extend the fake one, and fail in every later test.
import '../app/base/time/date-time';

/** Code that is loaded on demand can take longer than the usual second while the machine is busy with something else. */
const LONGEST_WAIT_MS = 20_000;
const { waitFor } = vi;
vi.waitFor = (callback, options = LONGEST_WAIT_MS) => waitFor(callback, options);

// Test files share one page, so every test leaves it as it was found.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  localStorage.clear();
  sessionStorage.clear();
  delete window.isWebView;
  delete window.isDemoMode;
  delete window.isLineLumo;
  document.body.replaceChildren();
  document.body.removeAttribute('class');
  document.documentElement.removeAttribute('class');
  history.replaceState(null, '', '/');
  setDefaultTimeZone(undefined);
  setDateLocale();
});
