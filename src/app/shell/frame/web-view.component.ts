import { Component, DestroyRef, afterNextRender, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ViewportFocusOutFix } from '../../base/viewport-focus-out-fix';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { TabBarContainerComponent } from './tab-bar-container.component';
import { ViewContainerComponent } from './view-container.component';

/** The frame of all pages inside the phone app. */
@Component({
  selector: 'app-web-view',
  imports: [RouterOutlet, TabBarContainerComponent, ViewContainerComponent],
  template: '<kivo-view-container><router-outlet /><app-tab-bar-container /></kivo-view-container>',
  host: { '[class.android-height-fix]': 'needsHeightFix' },
  styles: ':host.android-height-fix ::ng-deep .app-panel { position: fixed; inset: 0; }',
})
export class WebViewComponent {
  protected readonly needsHeightFix = !inject(CompatibilityService).supportsPanelWithoutHeightFix();

  constructor() {
    const webView = inject(WebViewService);
    afterNextRender(() => webView.triggerUiReady());
    if (!webView.isOperatingSystem('IOS')) return;
    ViewportFocusOutFix.activate();
    inject(DestroyRef).onDestroy(() => ViewportFocusOutFix.deactivate());
  }
}
