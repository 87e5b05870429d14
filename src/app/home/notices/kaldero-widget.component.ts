import { Component, inject } from '@angular/core';
import { WebViewService } from '../../host/bridge/web-view.service';
import { WidgetComponent } from '../../ui-kit/buttons/widget.component';
import { KALDERO_CUSTOMER_SERVICE } from './home-links';

/** The partner works in German only. */
@Component({
  selector: 'app-kaldero-widget',
  imports: [WidgetComponent],
  template: `
    <app-widget (clicked)="onKalderoWidgetClicked()">
      <img src="assets/images/kaldero/logo_widget.svg" alt="" aria-hidden="true" />
      <!-- eslint-disable-next-line @angular-eslint/template/i18n -- The partner's service has this name. -->
      <span class="b-widget__name" lang="de">Kundendienst</span>
    </app-widget>
  `,
  styles: `
    :host,
    app-widget {
      display: block;
      height: 100%;
    }
    img {
      align-self: flex-start;
      max-width: 100%;
    }
  `,
})
export class KalderoWidgetComponent {
  private readonly webView = inject(WebViewService);
  protected readonly KALDERO_URL = KALDERO_CUSTOMER_SERVICE;

  protected onKalderoWidgetClicked(): void {
    this.webView.openUrl(this.KALDERO_URL);
  }
}
