/*
 * Keeps one state for the host's bars and sends it whenever something it depends on changes.
 * `initialize` subscribes to the colour theme, finished navigations, device problems and the
 * return to the screen. Theme and navigation work out both bars anew from the address, a device
 * problem changes only the badge, and a return repeats what is known. Everything goes out through
 * `sendUiComponentState`, which also keeps two classes of the body in step with the state.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { currentAppPath } from '../../base/paths';
import { DeviceProblemService } from '../../core/devices/device-problem.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import type { UiComponentState } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { matchesPath } from '../../host/navigation/path-rules';
import { QueryParamService } from '../../host/navigation/query-param.service';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { PAGES_WITH_BOTTOM_BAR, PAGES_WITH_DARK_TOP, SUPPORTED_PAGES } from './host-bar-paths';

const DEFAULT_OVERLAY_WIDTH = 500;

/** Tells the host, page by page, how its tab bar and its status bar should look. */
@Injectable({ providedIn: 'root' })
export class NativeUiComponentStateService {
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly queryParamService = inject(QueryParamService);
  private readonly colorTheme = inject(ColorThemeService);
  private readonly router = inject(Router);
  private readonly appHiddenStatus = inject(AppHiddenStatusService);
  private readonly deviceProblems = inject(DeviceProblemService);
  private readonly destroyRef = inject(DestroyRef);

  private state: UiComponentState = { displaySettingsBadge: false };
  private isDark = false;
  /** Wider pages are shown beside the host's bars, not under them. */
  private overlayWidth = DEFAULT_OVERLAY_WIDTH;
  private hasWebappTabBar = false;

  initialize(): void {
    // Decided once, from the address at this moment: on an unsupported page nothing is subscribed,
    // and later navigation doesn't change that.
    if (!this.supportsBottomBarHandling()) return;
    this.hasWebappTabBar = this.compatibility.supportsWebappTabbar();
    const width = getComputedStyle(document.body).getPropertyValue('--overlay-width').trim();
    // `parseFloat` drops the unit, so `640px` gives 640. A missing property gives NaN, and that,
    // like 0, falls back to 500.
    this.overlayWidth = parseFloat(width) || DEFAULT_OVERLAY_WIDTH;

    const untilDestroyed = <T>() => takeUntilDestroyed<T>(this.destroyRef);
    this.colorTheme.isDark$.pipe(untilDestroyed()).subscribe((isDark) => {
      this.isDark = isDark;
      this.updateUiComponentState(currentAppPath());
    });
    // The address after redirects is used, since the one asked for may match other rules than the
    // page that is shown.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        untilDestroyed(),
      )
      .subscribe(({ urlAfterRedirects }) => this.updateUiComponentState(urlAfterRedirects));
    this.deviceProblems.anyDeviceHasIssues$.pipe(untilDestroyed()).subscribe((displaySettingsBadge) => {
      // Stored before sending, because the message is built from the state, and so that later full
      // messages carry it too.
      this.state.displaySettingsBadge = displaySettingsBadge;
      this.sendUiComponentState(['displaySettingsBadge']);
    });
    this.appHiddenStatus.onShown$.pipe(untilDestroyed()).subscribe(() => this.sendUiComponentState());
  }

  /** Whether this web view speaks about the host's bars at all. */
  supportsBottomBarHandling(): boolean {
    return matchesPath(currentAppPath(), SUPPORTED_PAGES);
  }

  updateUiComponentState(url: string): void {
    this.updateBottomBarState(url);
    this.updateStatusBarState(url);
    this.sendUiComponentState();
  }

  updateBottomBarState(url: string): void {
    // The host's bar is left out in demo mode, and where the web application shows a tab bar of
    // its own.
    this.state.displayBottomBar =
      !window.isDemoMode && !this.hasWebappTabBar && matchesPath(url, PAGES_WITH_BOTTOM_BAR);
  }

  updateStatusBarState(url: string): void {
    // The query is cut off first, as the rules look at how the path ends: `/settings/valtry?x=1`
    // would otherwise not match. `light` stands for the writing, so it goes with a dark
    // background.
    const isLight = this.isDark || this.hasDefaultWhiteStatusBarStyle(url.split('?', 1)[0]);
    this.state.statusBarStyle = { content: isLight ? 'light' : 'dark' };
  }

  /**
   * Geofencing is settled before the general rules. `/web-view/settings/skills/geofencing` would
   * match their pattern for `skills` even in demo mode, where it has to be dark writing.
   */
  hasDefaultWhiteStatusBarStyle(path: string): boolean {
    if (path.endsWith('/setup/geofencing')) return false;
    return path.endsWith('/geofencing') ? !window.isDemoMode : matchesPath(path, PAGES_WITH_DARK_TOP);
  }

  /** The whole state, or some fields of it to hosts that can take them alone. */
  sendUiComponentState(fields?: (keyof UiComponentState)[]): void {
    // A window that reports a width of 0 is measured by the `width` parameter. If that is missing
    // too, the width counts as 0 and the state is sent.
    const width = window.innerWidth || Number(this.queryParamService.get('width'));
    // Returning here also leaves the body's classes as they were.
    if (width > this.overlayWidth && !this.hasWebappTabBar) return;
    document.body.classList.toggle('has-bottom-bar', !!this.state.displayBottomBar);
    document.body.classList.toggle('shades-status-bar', !this.isDark && this.state.statusBarStyle?.content === 'light');
    // A host that can't take single fields gets the whole state, even if only the badge has
    // changed.
    const isPartial = fields && this.compatibility.supportsPartialNativeUiComponentState();
    const payload: UiComponentState = isPartial
      ? Object.fromEntries(fields.map((field) => [field, this.state[field]]))
      : { ...this.state };
    // Set on the payload and not on the state, so it holds for partial messages as well: a change
    // of the badge then carries two fields.
    if (this.hasWebappTabBar) payload.displayBottomBar = false;
    void this.webView.sendMessageToMobile('uiComponentState', payload);
  }
}
