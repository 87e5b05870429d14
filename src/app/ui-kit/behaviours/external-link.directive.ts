import { Directive, computed, inject, input } from '@angular/core';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import type { HostOs } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { HelpCenterArticleKey, HelpCenterArticleLinks } from './help-center-article-links';

/** Opens an address outside the application: through the phone app, or in a new window of the browser. */
@Directive({
  selector: '[appExternalLink]',
  host: { '[attr.href]': 'address()', '(click)': 'open($event)' },
})
export class ExternalLinkDirective {
  readonly helpCenterArticle = input<HelpCenterArticleKey>();
  readonly href = input<string | null>();

  private readonly webView = inject(WebViewService);
  private readonly appVersion = inject(AppVersionOsAndBundleService);

  protected readonly address = computed((): string | null => {
    const isLineLumo = !!window.isLineLumo;
    const key = this.helpCenterArticle();
    if (key) {
      const article = HelpCenterArticleLinks[key];
      return (isLineLumo ? article?.lineLumoLink : article?.defaultLink) ?? null;
    }
    return (isLineLumo && this.hrefLineLumo()) || this.href() || null;
  });

  protected open(event: Event): void {
    const address = this.address();
    if (!address || this.sendMessageNotSupportedForOs() === this.appVersion.os) return;
    event.preventDefault();
    event.stopPropagation();
    this.webView.openUrl(address);
  }

  // Nothing binds what follows yet.

  readonly hrefLineLumo = input<string | null>();
  /** On this system the phone app cannot open the address, so the link stays a plain one there. */
  readonly sendMessageNotSupportedForOs = input<HostOs>();
}
