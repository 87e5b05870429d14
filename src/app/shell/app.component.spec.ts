/*
 * Runs the root component with a few routes and small fakes for several services, then navigates
 * and checks what shows and what is reported. start() builds the component and empties the list of
 * reports. The tests steer it through a shared subject for the home and a function that lets the
 * slow page finish loading.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { Subject } from 'rxjs';
import { KibanaReportingService } from '../base/diagnostics/kibana-reporting.service';
import { IS_WEBVIEW } from '../base/is-webview';
import { HomeFacade } from '../core/home/home.facade';
import { PeriodicRefreshService } from '../core/refresh/periodic-refresh.service';
import { TariffLinkingService } from '../tariffs/linking/tariff-linking.service';
import { AppComponent } from './app.component';
import { KibanaLogSenderService } from './errors/kibana-log-sender.service';

@Component({ template: '' })
class PageComponent {}

/**
 * A plain Subject replays nothing, so a home has to be sent after start() to reach the component.
 */
const home$ = new Subject<{ generation?: string }>();
let reports: string[];
/**
 * Set when the router asks for the slow page, so a test has to wait for it before calling it.
 */
let loadsPage: (component: typeof PageComponent) => void;

function start(): { router: Router; element: HTMLElement } {
  reports = [];
  // The three report levels write to one list, which keeps the order of the texts but not their
  // level.
  const report = (text: string): number => reports.push(text);
  const started = { initialize: () => undefined };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'guarded', canActivate: [() => TestBed.inject(Router).parseUrl('/slow')], component: PageComponent },
        { path: 'slow', loadComponent: () => new Promise<typeof PageComponent>((resolve) => (loadsPage = resolve)) },
        { path: 'missing', loadComponent: () => Promise.reject(new Error('Loading chunk 1 failed')) },
        { path: '**', component: PageComponent },
      ]),
      { provide: IS_WEBVIEW, useValue: true },
      { provide: HomeFacade, useValue: { home$ } },
      { provide: PeriodicRefreshService, useValue: started },
      { provide: TariffLinkingService, useValue: started },
      { provide: KibanaLogSenderService, useValue: started },
      {
        provide: KibanaReportingService,
        useValue: { reportAsInfo: report, reportAsWarning: report, reportAsError: report },
      },
    ],
  });
  const app = TestBed.createComponent(AppComponent);
  app.autoDetectChanges();
  return { router: TestBed.inject(Router), element: app.nativeElement };
}

it('shows the loading screen through redirects until the first page is there, and never again', async () => {
  const { router, element } = start();
  const isLoading = (): boolean => !!element.querySelector('app-loading-screen');
  // The guard answers with another address, so one navigation is given up for the next, and the
  // loading screen has to outlast that change.
  const first = router.navigateByUrl('/guarded');
  await vi.waitFor(() => expect(loadsPage).toBeDefined());
  await vi.waitFor(() => expect(isLoading()).toBe(true));
  loadsPage(PageComponent);
  await first;
  await vi.waitFor(() => expect(isLoading()).toBe(false));
  const second = router.navigateByUrl('/other');
  expect(isLoading()).toBe(false);
  await second;
});

it('lets the page say that it could not start, but only while there is no screen', async () => {
  const { router } = start();
  const startFailed = (window.startFailed = vi.fn());
  // The page's code fails to load while router.navigated is still false, which is the condition
  // for calling window.startFailed.
  await expect(router.navigateByUrl('/missing')).rejects.toThrow();
  expect(startFailed).toHaveBeenCalledOnce();
  // This success sets router.navigated, so the same failure afterwards must not call the function
  // again.
  await router.navigateByUrl('/other');
  await expect(router.navigateByUrl('/missing')).rejects.toThrow();
  expect(startFailed).toHaveBeenCalledOnce();
  // window outlives the test, so the function is taken off again.
  delete window.startFailed;
});

it('reports what a page in the phone app should not meet', async () => {
  const { router } = start();
  // Two web view pages without a stored token give one report, because the component remembers
  // that it has reported.
  for (const url of ['/web-view/home', '/web-view/settings', '/main/home']) await router.navigateByUrl(url);
  expect(reports).toEqual([
    'WebView navigation to home/settings/more without stored token',
    '[WebView]: Invalid navigation to main WebApp. / -> /main/home',
  ]);
});

it('keeps the page-wide product line, and reports a change of it', () => {
  start();
  home$.next({ generation: 'LINE_LUMO' });
  expect([window.isLineLumo, reports]).toEqual([true, []]);
  // A home without a generation counts as another line, so the flag falls from true to false and
  // the change is reported.
  home$.next({});
  expect([window.isLineLumo, reports]).toEqual([false, ['Switching isLineLumo flag from true to false']]);
});
