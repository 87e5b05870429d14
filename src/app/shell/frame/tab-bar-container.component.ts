/*
 * Shows the tab bar or hides it after each finished navigation, by the final address and by
 * whether the host supports the bar.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { PathRule, matchesPath } from '../../host/navigation/path-rules';
import { TabBarComponent } from './tab-bar.component';

const WITHOUT_BAR: PathRule = {
  starts: [
    '/web-view/initial-setup/',
    '/web-view/equira/hp/subscription-details',
    '/web-view/settings/skills/sorvo/paywall-lvl-0',
    '/web-view/settings/skills/velino/paywall-lvl-0',
    '/web-view/valtry/zv-upselling',
  ],
};

/** Decides where the tab bar is shown. */
@Component({
  selector: 'app-tab-bar-container',
  imports: [TabBarComponent],
  template: '@if (isShown()) { <app-tab-bar /> }',
})
export class TabBarContainerComponent {
  private readonly isWebView = inject(IS_WEBVIEW);
  /**
   * Read once, when the component is created; a later change of `isDemoMode` has no effect on it.
   */
  private readonly isEnabled = inject(CompatibilityService).supportsWebappTabbar() && !window.isDemoMode;

  /**
   * Starts as false, so no bar appears until the first navigation has ended.
   */
  protected readonly isShown = toSignal(
    inject(Router).events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(({ urlAfterRedirects: url }) => this.isEnabled && !this.isHiddenOn(url)),
    ),
    { initialValue: false },
  );

  private isHiddenOn(url: string): boolean {
    // The query is cut off first, so '/x/climate-report?a=1' still ends with the name. In a
    // browser that page keeps its bar.
    return matchesPath(url, WITHOUT_BAR) || (this.isWebView && url.split('?', 1)[0].endsWith('/climate-report'));
  }
}
