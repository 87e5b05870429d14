/*
 * Checks where HomeSetupGuard leads a visit, with stubs for the token, the home, the phone app and
 * the consent. The start helper sets up one kind of user and returns a function that visits
 * addresses. All visits through that function meet the same guard instance, so a test can see what
 * the guard remembers from one visit to the next.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, Router, RouterStateSnapshot, provideRouter } from '@angular/router';
import { NEVER, of } from 'rxjs';
import { KibanaReportingService } from '../base/diagnostics/kibana-reporting.service';
import { IS_WEBVIEW } from '../base/is-webview';
import { AnalyticsConsentService } from '../background/consent/analytics-consent.service';
import { AuthService } from '../core/sign-in/auth.service';
import { TokenStorageService } from '../core/sign-in/token-storage.service';
import { CompatibilityService } from '../host/bridge/compatibility.service';
import { HomeSetupGuard } from './home-setup.guard';

/**
 * Shared by the tests in this file, so start clears its calls before each use.
 */
const reporting = { reportAsWarning: vi.fn() };

/** Gives a function that tells where a visit to the address leads: true, or another address. */
function start({ isWebView = false, homeId = 0, isDecided$ = of(true) } = {}): (url: string) => Promise<unknown> {
  // Services that are still at work for another test must not change it.
  Object.defineProperty(window, 'isWebView', { configurable: true, get: () => isWebView, set: () => undefined });
  reporting.reportAsWarning.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      { provide: IS_WEBVIEW, useValue: isWebView },
      { provide: AuthService, useValue: {} },
      { provide: KibanaReportingService, useValue: reporting },
      { provide: TokenStorageService, useValue: { hasToken: () => true, getHomeId: () => homeId } },
      {
        provide: CompatibilityService,
        useValue: { supportsAnalyticsConsentAfterAccountCreation: () => isWebView },
      },
      { provide: AnalyticsConsentService, useValue: { isAnalyticsConsentDecided: () => isDecided$ } },
    ],
  });
  const guard = TestBed.inject(HomeSetupGuard);
  return async (url) => {
    const result = await guard.canActivateChild({} as ActivatedRouteSnapshot, { url } as RouterStateSnapshot);
    // A redirect comes back as a UrlTree object and is turned into text for comparison; a plain
    // true passes through unchanged.
    return typeof result === 'object' ? TestBed.inject(Router).serializeUrl(result as never) : result;
  };
}

// A home id of 0 stands for no home. Consent counts as decided here by default, so only the home,
// the address and the kind of client matter. An invitation link opens even for a user who has a
// home.
it.each([
  { isWebView: false, homeId: 7, url: '/home-setup/start', leadsTo: '/main/home' },
  { isWebView: true, homeId: 7, url: '/start', leadsTo: '/web-view/initial-setup/mobile-app/device-selection' },
  { isWebView: false, homeId: 7, url: '/home-setup/join-home?token=a', leadsTo: true },
  { isWebView: false, homeId: 0, url: '/home-setup/start', leadsTo: true },
])('leads home $homeId from $url to $leadsTo', async ({ url, leadsTo, ...user }) => {
  expect(await start(user)(url)).toBe(leadsTo);
});

// The order of visits matters. The first is redirected and remembered, the consent page itself
// opens without a warning, and the next visit passes although consent is still undecided, at the
// price of one warning.
it('sends an undecided user of the phone app to the consent page once', async () => {
  const visit = start({ isWebView: true, isDecided$: of(false) });
  const consentPage = '/web-view/initial-setup/home/consent/analytics';
  expect(await visit('/start')).toBe(`${consentPage}?redirect=%2Fstart`);
  expect(await visit(consentPage)).toBe(true);
  expect(reporting.reportAsWarning).not.toHaveBeenCalled();
  expect(await visit('/start')).toBe(true);
  expect(reporting.reportAsWarning).toHaveBeenCalledTimes(1);
});

it('does not wait for ever for a phone that does not know the consent', async () => {
  // Has to come before the visit, so that the guard's timer is a fake one.
  vi.useFakeTimers();
  const visited = start({ isWebView: true, isDecided$: NEVER })('/start');
  // Just as long as the guard's wait for the consent, after which it goes on as if the user had
  // decided.
  await vi.advanceTimersByTimeAsync(5000);
  expect(await visited).toBe(true);
});
