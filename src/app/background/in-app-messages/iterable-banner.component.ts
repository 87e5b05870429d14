/*
 * Puts the oldest banner message on the screen with a close button, and renders nothing while the
 * store has none. The store's nextBanner signal drives the template and an effect that reports the
 * opening. The button and a dismiss link inside the message both end in close(). Once the consume
 * request has succeeded, the store drops the message, so a following banner appears without any
 * further call from here.
 */
import { Component, effect, inject } from '@angular/core';
import { IconButtonComponent } from '../../ui-kit/buttons/icon-button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { InAppMessage } from './in-app-message';
import { IterableIframeComponent } from './iterable-iframe.component';
import { IterableStore } from './iterable.store';

/** The oldest banner message, in the banner's place on the home screen. */
@Component({
  selector: 'app-iterable-banner',
  imports: [IconButtonComponent, IterableIframeComponent, SvgSymbolDirective],
  template: `
    @if (message(); as shown) {
      <section i18n-aria-label aria-label="Message">
        <app-iterable-iframe [message]="shown" [followDarkMode]="true" (dismiss)="close(shown)" />
        <button type="button" kivoIconButton i18n-aria-label aria-label="Close" (click)="close(shown)">
          <svg appSvgSymbol="close"></svg>
        </button>
      </section>
    }
  `,
  styles: `
    section {
      position: relative;
      overflow: hidden;
      margin-bottom: 16px;
      border-radius: var(--kvd-radius-l);
      background: var(--color-background-secondary-lvl-0);
    }
    button {
      position: absolute;
      top: 0;
      right: 0;
      color: var(--color-text-primary);
    }
  `,
})
export class IterableBannerComponent {
  private readonly store = inject(IterableStore);
  private readonly banners = inject(BannerService);
  protected readonly message = this.store.nextBanner;

  constructor() {
    // nextBanner compares messages by id, so a new fetch that brings the same banner again does
    // not count as another opening.
    effect(() => {
      const message = this.message();
      if (message) void this.store.trackInAppOpen(message.messageId);
    });
  }

  protected close({ messageId }: InAppMessage): void {
    void this.store.trackInAppMessageClose(messageId);
    // False keeps the closing time out of local storage; the pause for large messages then ends
    // with a reload.
    void this.store.trackInAppConsume(messageId, false);
    this.banners.dismissBanner();
  }
}
