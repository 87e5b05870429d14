/*
 * Starts the services that run with the page, then follows three streams: open panels, the current
 * home and the router's events. Panels set the two flags for the background, the home sets the
 * product line on window, and router events feed the logs, the reports and the note on a failed
 * start. The constructor sets up the first two streams and ngOnInit() the third, which hands
 * finished navigations to afterNavigation().
 */
import { Component, DestroyRef, ElementRef, OnInit, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Event, NavigationEnd, NavigationError, NavigationStart, Router, RouterOutlet } from '@angular/router';
import { asyncScheduler, filter, observeOn } from 'rxjs';
import { AppLogger } from '../base/diagnostics/app-logger';
import { KibanaReportingService } from '../base/diagnostics/kibana-reporting.service';
import { NavigationLog } from '../base/diagnostics/navigation-log';
import { IS_WEBVIEW } from '../base/is-webview';
import { asText, storedItem } from '../base/stored-item';
import { isLumoHome } from '../core/home/home';
import { HomeFacade } from '../core/home/home.facade';
import { PeriodicRefreshService } from '../core/refresh/periodic-refresh.service';
import { TokenStorageService } from '../core/sign-in/token-storage.service';
import { AnalyticsService } from '../host/analytics/analytics.service';
import { ActivePage } from '../host/navigation/active-page';
import { TariffLinkingService } from '../tariffs/linking/tariff-linking.service';
import { keepFocus } from '../ui-kit/behaviours/keep-focus';
import { PanelAnimationService } from '../ui-kit/panel/panel-animation.service';
import { PanelStateService } from '../ui-kit/panel/panel-state.service';
import { ColorThemeService } from '../ui-kit/theme/color-theme.service';
import { GlobalErrorHandler } from './errors/global-error-handler';
import { KibanaLogSenderService } from './errors/kibana-log-sender.service';
import { DateDefaultsService } from './start/date-defaults.service';
import { LoadingScreenComponent } from './start/loading-screen.component';
import { LoadingScreenService } from './start/loading-screen.service';
import { STARTED_WITH_PAGE } from './start/page-part';
import { UnpublishedFeaturesService } from '../background/developer-mode/unpublished-features.service';

const unsupportedBrowser = storedItem('local', 'unsupportedBrowser', asText);

/** The top of the screen tree. Starts what runs as long as the page lives, and watches the router. */
@Component({
  selector: 'app-root',
  imports: [LoadingScreenComponent, RouterOutlet],
  templateUrl: './app.component.html',
  styleUrl: './app.component.css',
})
export class AppComponent implements OnInit {
  private readonly loadingScreen = inject(LoadingScreenService);
  private readonly panelState = inject(PanelStateService);
  private readonly router = inject(Router);
  private readonly reporting = inject(KibanaReportingService);
  private readonly panelAnimation = inject(PanelAnimationService);
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly homes = inject(HomeFacade);
  private readonly analytics = inject(AnalyticsService);
  private readonly tokenStorage = inject(TokenStorageService);
  /**
   * Keeps the report of a missing token to one for as long as this component lives.
   */
  private lostTokenReported = false;

  protected readonly ariaHideBackground = signal(false);
  protected readonly blurBackground = signal(false);
  /**
   * The initial value stands until the stream emits, so the signal is never undefined.
   */
  protected readonly isLoading = toSignal(this.loadingScreen.isLoading$, { initialValue: false });

  constructor() {
    const unpublished = inject(UnpublishedFeaturesService);
    unpublished.initialize();
    inject(KibanaLogSenderService).initialize();
    this.loadingScreen.activate();
    inject(ColorThemeService).initialize();
    inject(DateDefaultsService).initialize();
    const refresh = inject(PeriodicRefreshService);
    if (!unpublished.isAutoRefreshOff) refresh.initialize();
    inject(TariffLinkingService).initialize();
    // Injected only so that it gets created; optional gives null where nothing provides it.
    inject(STARTED_WITH_PAGE, { optional: true });
    // keepFocus() begins at once, and the function it returns runs when the component is
    // destroyed.
    inject(DestroyRef).onDestroy(keepFocus(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement));
    // This call and the next use takeUntilDestroyed() without an argument, which needs the
    // injection context, so they belong in the constructor.
    this.followPanels();
    this.followProductLine();
  }

  ngOnInit(): void {
    this.router.events.subscribe((event) => this.watch(event));
  }

  /**
   * asyncScheduler moves each value to a later task, so the signals are not written in the middle
   * of the work that opens or closes a panel.
   */
  private followPanels(): void {
    this.panelState
      .getOpenPanelObservable()
      .pipe(observeOn(asyncScheduler), takeUntilDestroyed())
      .subscribe((isOpen) => {
        this.ariaHideBackground.set(isOpen);
        // The width is asked for when the panel state arrives; resizing the window while a panel
        // is open does not run this line again.
        this.blurBackground.set(isOpen && !this.panelAnimation.onANarrowScreen());
      });
  }

  private followProductLine(): void {
    this.homes.home$
      .pipe(
        filter((home) => !!home),
        takeUntilDestroyed(),
      )
      .subscribe((home) => {
        const isLineLumo = isLumoHome(home);
        // Read before it is overwritten below. While it is undefined no line has been set, so the
        // first home is no switch; true followed by false is reported, true followed by true is
        // not.
        const known = window.isLineLumo;
        if (known !== undefined && known !== isLineLumo)
          this.reporting.reportAsInfo(`Switching isLineLumo flag from ${known} to ${isLineLumo}`);
        window.isLineLumo = isLineLumo;
      });
  }

  private watch(event: Event): void {
    NavigationLog.logRouterEvent(event);
    // The slash at the end belongs to the test: '/main/home' is reported, '/main' alone is not.
    if (this.isWebView && event instanceof NavigationStart && event.url.startsWith('/main/'))
      this.reporting.reportAsError(
        `[WebView]: Invalid navigation to main WebApp. ${location.pathname} -> ${event.url}`,
      );
    // A new attempt forgets the page that failed before. If it fails too, the next line notes its
    // own address.
    if (event instanceof NavigationStart) GlobalErrorHandler.failedPage = undefined;
    if (event instanceof NavigationError) GlobalErrorHandler.failedPage = event.url;
    // When the first page fails, there is none to go back to, so the note on the failed start shows.
    if (event instanceof NavigationError && !this.router.navigated) window.startFailed?.();
    // After a redirect the address asked for and the page shown differ, and the checks that follow
    // concern the page shown.
    if (event instanceof NavigationEnd) this.afterNavigation(event.urlAfterRedirects);
  }

  private afterNavigation(url: string): void {
    // Whoever went back from a page that failed to start has one now.
    document.getElementById('start_failed')?.setAttribute('hidden', '');
    this.analytics.trackEvent('page_view', undefined, { page_path: ActivePage.name });
    AppLogger.log('AppComponent', `NavigationEnd, Target: ${url}`)();
    NavigationLog.log(url);
    // The page checks its browser beside the start of the application.
    const unsupported = unsupportedBrowser.get();
    if (unsupported) this.reporting.reportAsWarning(`Unsupported browser: ${unsupported}`);
    // Removed right after the report, so that one entry gives one warning and later navigations
    // stay silent.
    unsupportedBrowser.remove();
    // The pattern fixes only the beginning, so '/web-view/settings/rooms' counts as well. The
    // token is looked up last, on these pages and only until its absence has been reported.
    if (this.lostTokenReported || !/^\/web-view\/(home|settings|more)/.test(url) || this.tokenStorage.hasToken())
      return;
    this.lostTokenReported = true;
    this.reporting.reportAsWarning('WebView navigation to home/settings/more without stored token');
  }
}
