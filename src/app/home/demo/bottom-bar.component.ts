/*
 * Draws the tab bar of the demo, in which the first tab is fixed as the current page and the
 * second one leaves the demo. Leaving either reloads the web app at its home path or hands over to
 * the phone app by a message.
 */
import { Component, inject } from '@angular/core';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { hasHost } from '../../base/is-webview';
import { TokenStorageService } from '../../core/sign-in/token-storage.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationService } from '../../host/navigation/navigation.service';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';

/** The way out of the demo. */
@Component({
  selector: 'app-bottom-bar',
  imports: [SvgSymbolDirective],
  template: `
    <nav i18n-aria-label aria-label="Demo">
      <button type="button" class="tab active" aria-current="page">
        <svg appSvgSymbol="nav-bar-home" aria-hidden="true"></svg>
        <span i18n="screen|">Home</span>
      </button>
      <button type="button" class="tab" (click)="exit()">
        <svg appSvgSymbol="nav-bar-exit" aria-hidden="true"></svg>
        <span i18n>Exit demo</span>
      </button>
    </nav>
  `,
  styleUrl: '../../../styles/tab-bar.css',
})
export class BottomBarComponent {
  private readonly tokenStorage = inject(TokenStorageService);
  private readonly webView = inject(WebViewService);

  /** The phone app shows its own start page; a browser goes on to the user's home, or to the sign-in before it. */
  protected exit(): void {
    // The message goes out only inside a host and without a refresh token. With a token, the page
    // reloads even inside a host. The path is resolved against the document's base URI, because
    // `hrefReload` is given an absolute address here.
    if (this.tokenStorage.hasRefreshToken() || !hasHost())
      ReloadService.hrefReload('EXIT_DEMO', new URL(NavigationService.HOME_WEBAPP_PATH, document.baseURI).href);
    else void this.webView.sendMessageToMobile('exitDemo');
  }
}
