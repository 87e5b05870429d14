/*
 * Joins the page to the phone app around it. Activation marks the page as a web view and restores
 * or begins its session; the handshake then brings the data of the phone, which goes to the
 * metadata service and into the session record. From its construction on, the service answers the
 * host's back button and keeps the active tab the same on both sides. Requests to the host go
 * through the inherited messenger and mostly report failure as a result, and some methods do what
 * a browser would when there is no web view.
 */
import { Location } from '@angular/common';
import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Observable, ReplaySubject, Subject, distinctUntilChanged, switchMap } from 'rxjs';
import { lastTimeVisible } from '../../base/app-hidden-status.service';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { environment } from '../../base/environment';
import { currentAppPath } from '../../base/paths';
import { historyPosition } from '../navigation/pages-behind';
import { StackRouter } from '../navigation/stack-router.service';
import { followIosTextSize } from './follow-ios-text-size';
import type {
  CloseWindowPayload,
  HostOs,
  MobileMessageResult,
  NativeScreen,
  NativeScreens,
  ToHost,
} from './host-messages';
import { HostMessenger } from './host-messenger';
import { MetaDataService } from './meta-data.service';
import { WebViewSessionInfo, lastUpdateReload, refreshTokenOrigin, webViewSessionInfo } from './web-view-session';

/** Failures of these are reported; the others only reach the console. */
const messagesToLogErrorOnFailure = ['onWebAppReady', 'renewAccessToken', 'closeWindow', 'openUrl'];

/** The phone app around us, and what we ask of it. */
@Injectable({ providedIn: 'root' })
export class PhoneWebViewService extends HostMessenger {
  private readonly metaData = inject(MetaDataService);
  private readonly stackRouter = inject(StackRouter);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The signal answers synchronously, while the stream stays silent until the first activation or
   * deactivation. Both are set in one place to stay in step.
   */
  private readonly webView = signal(false);
  private readonly webViewChanges = new ReplaySubject<boolean>(1);
  readonly isWebView$: Observable<boolean> = this.webViewChanges.pipe(distinctUntilChanged());

  private readonly panelClosings = new Subject<void>();
  /** Requests to close the open panel. */
  readonly closePanel$: Observable<void> = this.panelClosings.asObservable();

  /**
   * Undefined means not decided yet. The first check sets it, and later checks return it whatever
   * address they are given.
   */
  isHomeWebView?: boolean;
  webViewId?: string;
  /** The path of the first page of this web view. Going back from it closes the web view. */
  entryUrl?: string;
  isUiReady = false;
  /**
   * One failure switches haptic feedback off for the life of this service, so that a host without
   * it is not asked again and again.
   */
  private hapticFeedbackFailed = false;

  constructor() {
    super();
    // The catch sits inside the switchMap, so a failed navigation ends only that answer and not
    // the subscription. A new press drops the answer to one still under way.
    this.listenToMobileMessage('goBack')
      .pipe(
        switchMap(() => this.answerBackButton().catch((error: unknown) => this.leaveBackButtonToHost(error))),
        takeUntilDestroyed(),
      )
      .subscribe((answer) => void this.sendMessageToMobile('goBackResponse', answer));
    this.listenToMobileMessage('onActiveBottomBarTabChanged')
      .pipe(takeUntilDestroyed())
      .subscribe(({ tab }) => {
        if (this.stackRouter.active()) void this.stackRouter.setActiveTab(tab, { triggerOrigin: 'MOBILE' });
      });
    this.stackRouter.onActiveTabItemChanged
      .pipe(takeUntilDestroyed())
      .subscribe((activeBottomBarTab) => void this.sendMessageToMobile('uiComponentState', { activeBottomBarTab }));
  }

  get isWebView(): boolean {
    return this.webView();
  }

  /**
   * The session is read first, so a reload keeps the id and entry page of the run; only a new run
   * gets a fresh id and takes the current path. The home check comes after that because it judges
   * the entry page and not the page now open.
   */
  activate(isFullScreen: boolean): void {
    this.setWebView(true);
    const session = this.getSessionData();
    this.webViewId = session?.id ?? crypto.randomUUID();
    this.entryUrl = session?.entryUrl ?? currentAppPath();
    this.checkHomeWebViewCase(this.entryUrl);
    document.body.classList.add('no-selection', 'webview');
    if (isFullScreen) document.body.classList.add('webview--full-screen');
    if (/android|sink/i.test(navigator.userAgent)) document.documentElement.classList.add('plt-android');
    if (!this.isOperatingSystem('IOS')) return;
    const textSize = followIosTextSize();
    // The subscription may be missing, hence the optional call.
    this.destroyRef.onDestroy(() => textSize?.unsubscribe());
  }

  /**
   * Only the flag changes. The id, the entry page and the classes on the body stay.
   */
  deactivate(): void {
    this.setWebView(false);
  }

  isOperatingSystem(os: HostOs | readonly HostOs[]): boolean {
    return [os].flat().includes(this.hostData.os);
  }

  /** Tells the host that the application runs, and takes what the host tells about the phone. */
  async onWebAppReady(): Promise<void> {
    // A timeout or a failed call ends here, so callers can wait for this method without handling
    // an error.
    try {
      const { payload } = await this.sendAsyncMessageToMobile('onWebAppReady', { version: this.versionText() });
      if (!payload?.metaData) return;
      AppLogger.log('WebViewService', 'Received onWebAppReady response. Payload: ', payload)();
      // The metadata must be taken over first: it writes the new system and version into the host
      // data, from which the next line fills the session record.
      this.metaData.update(payload.metaData);
      this.updateOsAndVersionSessionData();
    } catch (error) {
      // eslint-disable-next-line no-console -- The page works without this data, so nothing is reported.
      console.error(error);
    }
  }

  /** Asks the host for a fresh access token, which then arrives as if the host had pushed it. */
  async renewAccessToken(): Promise<boolean> {
    const result = await this.sendMessageToMobile('renewAccessToken');
    if (!result.success) return false;
    const accessToken = result.payload?.accessToken;
    // Feeding the token in lets one listener serve both pushed and requested tokens. A success
    // without a token still returns true, but nothing is passed on.
    if (accessToken) this.feed('onNewAccessToken', { accessToken });
    return true;
  }

  /**
   * With stacks the router pops a page. Without them the entry page closes the web view, and any
   * other page goes back in the history.
   */
  goBack(): void {
    if (this.stackRouter.active()) void this.stackRouter.popRoute();
    else if (this.isWebView && this.isOnEntryUrl()) void this.closeWindow();
    else this.stackRouter.historyBack('web-view.service#goBack');
  }

  closePanel(): void {
    this.panelClosings.next();
  }

  async closeWindow(payload?: CloseWindowPayload): Promise<void> {
    const { success } = await this.sendMessageToMobile('closeWindow', payload);
    // When the host is not there or refuses, the browser's own close is the fallback.
    if (success === false) window.close();
  }

  /** The host closes this web view and opens a screen of its own. */
  closeAndNavigate<Screen extends NativeScreen>(
    screen: Screen,
    ...[params]: undefined extends NativeScreens[Screen] ? [] : [params: NativeScreens[Screen]]
  ): void {
    void this.sendMessageToMobile('closeWindow', { navigate: { screen, params } });
  }

  openUrl(url: string): void {
    if (this.isWebView) void this.sendMessageToMobile('openUrl', { url: url.trim() });
    else window.open(url, '_blank', 'noopener');
  }

  async triggerHapticFeedback(type: 'impact' | 'selection'): Promise<void> {
    if (!this.isWebView || this.hapticFeedbackFailed) return;
    const { success } = await this.sendMessageToMobile('triggerHapticFeedback', { type });
    this.hapticFeedbackFailed = success === false;
  }

  /**
   * The flag is set in a browser too; only the message needs a host.
   */
  triggerUiReady(): void {
    this.isUiReady = true;
    if (this.isWebView) void this.sendMessageToMobile('onUiReady');
  }

  /**
   * The payload is used on iOS only, since Android is asked for all products. On any other system
   * the promise rejects.
   */
  async getStorefrontData(payload: ToHost['getStorefrontData']['payload']): Promise<MobileMessageResult> {
    if (this.isOperatingSystem('IOS')) return this.sendAsyncMessageToMobile('getStorefrontData', payload);
    if (this.isOperatingSystem('ANDROID')) return this.sendAsyncMessageToMobile('getAllStoreProducts', {});
    throw new Error('getStorefrontData not supported');
  }

  requestFailed(url: string, statusCode: number): void {
    if (this.isOperatingSystem('IOS')) void this.sendMessageToMobile('requestFailed', { url, statusCode });
  }

  /** Whether this web view is the one with the home screen. Decided once for the life of the page. */
  checkHomeWebViewCase(url: string): boolean {
    if (this.isHomeWebView !== undefined) return this.isHomeWebView;
    const path = url.split('?', 1)[0];
    const isHome = path.endsWith('/web-view/home') || /\/web-view\/(demo\/home|home\/poc)/.test(path);
    // On hosts that only support the home web view, pages below home count as home too, apart from
    // climate reports: /web-view/home/zoneV2/3/climate-report does not count by its path.
    const isBelowHome =
      this.compatibility.supportOnlyHomeWebView() &&
      path.includes('/web-view/home/') &&
      !/\/zoneV2\/\d+\/climate-report/.test(path);
    // The stored record is asked last, so a run that was once home stays home after a reload on
    // another page.
    this.isHomeWebView = isHome || isBelowHome || !!this.getSessionData()?.isHomeWebView;
    AppLogger.log('WebViewService', `Is HomeWebView: ${this.isHomeWebView}`)();
    return this.isHomeWebView;
  }

  checkSettingsWebViewCase(url = this.router.url): boolean {
    return url.split('?', 1)[0].includes('web-view/settings');
  }

  isOnEntryUrl(): boolean {
    return this.entryUrl === currentAppPath();
  }

  /**
   * Writes the whole record anew. Without the second argument, an earlier reloaded mark is gone.
   */
  storeSessionData(url: string, reloaded?: boolean): void {
    webViewSessionInfo.set({
      id: this.webViewId,
      os: this.hostData.os,
      appVersion: this.hostData.appVersionString,
      timeStamp: new Date().toISOString(),
      url,
      entryUrl: this.entryUrl,
      isHomeWebView: !!this.isHomeWebView,
      reloaded,
    });
  }

  /**
   * Keeps the other fields, unlike storing the session, which replaces them all.
   */
  updateOsAndVersionSessionData(): void {
    const { os, appVersionString: appVersion } = this.hostData;
    webViewSessionInfo.set({ ...webViewSessionInfo.get(), os, appVersion });
  }

  getSessionData(): Partial<WebViewSessionInfo> | null {
    return webViewSessionInfo.get() ?? null;
  }

  wasWebView(): boolean {
    return !!webViewSessionInfo.get();
  }

  /**
   * Undefined means no report, and a text is added to the report, even an empty one. A failed
   * onWebAppReady counts only in the home web view, and only a failed token renewal adds details.
   */
  protected override failureDetails(name: string): string | undefined {
    if (!messagesToLogErrorOnFailure.includes(name) || (name === 'onWebAppReady' && !this.isHomeWebView))
      return undefined;
    if (name !== 'renewAccessToken') return '';
    return (
      `. Last time visible: ${lastTimeVisible.get()}, last update reload: ${lastUpdateReload.get()}, ` +
      `last reload from ${ReloadService.getLastReloadOrigin()},\n          ` +
      `token refresh origin ${refreshTokenOrigin.get()}, ID: ${this.webViewId}.`
    );
  }

  private setWebView(isWebView: boolean): void {
    window.isWebView = isWebView;
    this.webView.set(isWebView);
    this.webViewChanges.next(isWebView);
  }

  /**
   * An archive names its app version. Otherwise the build time is used in local time and without
   * padding: 5 March 2025, 9:07 gives 2025.3.5.9.7.
   */
  private versionText(): string {
    if (environment.isArchive) return this.hostData.appVersionString ?? '';
    const built = new Date(environment.versionTimestamp ?? Date.now());
    return [built.getFullYear(), built.getMonth() + 1, built.getDate(), built.getHours(), built.getMinutes()].join('.');
  }

  /**
   * The host still gets an answer after an error, and is told that the page did not go back.
   */
  private leaveBackButtonToHost(error: unknown): ToHost['goBackResponse']['payload'] {
    this.reporting.reportAsError(error);
    return { didGoBack: false, hasStackNavigation: this.stackRouter.active() };
  }

  private async answerBackButton(): Promise<ToHost['goBackResponse']['payload']> {
    // Read before navigating, so the answer describes the state in which the button was pressed.
    const hasStackNavigation = this.stackRouter.active();
    let didGoBack = true;
    if (!hasStackNavigation) {
      // The length of the history says nothing: it also counts the pages that the user has come back from.
      didGoBack = historyPosition(this.location) > 0 && !/\/web-view\/home\/?$/.test(location.pathname);
      // Reached only above position 0 and away from the home page. On home the answer is false,
      // even with pages below it.
      if (didGoBack) this.stackRouter.historyBack('web-view.service#backbutton#elseIf');
    } else if (this.stackRouter.canPop()) await this.stackRouter.popRoute();
    else if (this.stackRouter.activeTab() !== 'HOME')
      await this.stackRouter.setActiveTab('HOME', { triggerOrigin: 'MOBILE' });
    else didGoBack = this.stackRouter.cancelNavigation();
    return { didGoBack, hasStackNavigation };
  }
}
