/*
 * Checks the guard's answer when the tab remembers active stacks but none can be restored, on an
 * address that starts none. The navigation type and the last reload origin decide: a plain opening
 * passes, a reload after an update leads to the home, and another reload passes with a report.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { CompatibilityService } from '../bridge/compatibility.service';
import { stackRouterActivationGuard } from './stack-router-activation.guard';
import { wasActivated } from './stack-storage';

describe('a page without stacks in a web view that had some', () => {
  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['navigate', undefined, 'true', 0],
    ['navigate', 'APP_UPDATE', 'true', 0],
    ['reload', undefined, 'true', 1],
    ['reload', 'APP_UPDATE', '/web-view/home', 0],
  ])('loaded by %s after %s gives %s and %i reports', (type, origin, answer, reports) => {
    const reportAsError = vi.fn();
    // No StackRouter is provided, so the token's own factory serves, which never restores. The
    // guard therefore does not get as far as supportsBackButtonHandling, which this double lacks.
    TestBed.configureTestingModule({
      providers: [
        { provide: KibanaReportingService, useValue: { reportAsError } },
        { provide: CompatibilityService, useValue: { supportsOneWebView: () => true } },
      ],
    });
    vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type } as PerformanceNavigationTiming]);
    vi.spyOn(ReloadService, 'getLastReloadOrigin').mockReturnValue(origin);
    sessionStorage.clear();
    wasActivated.set(true);

    const state = { url: '/web-view/settings/people' } as RouterStateSnapshot;
    const result = TestBed.runInInjectionContext(() => stackRouterActivationGuard({} as ActivatedRouteSnapshot, state));
    // The answer is either true or a UrlTree, and String makes both comparable with the table.
    expect([String(result), reportAsError.mock.calls.length]).toEqual([answer, reports]);
  });
});
