/*
 * Shows one promotion text beside the logo of the home's brand and leads to the assistant's page
 * on a click. The text comes from a root service that also remembers its index, so a click can be
 * reported together with the text that was drawn. There is no handler for closing here; the banner
 * is dismissed when the home gets the subscription.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { assistBrand } from '../../core/skills/assist-brand';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';
import { WidgetComponent } from '../../ui-kit/buttons/widget.component';
import { KivoIconSorvoComponent } from '../../ui-kit/icons/inline/kivo-icon-sorvo.component';
import { AnimatedArrowIconComponent } from '../../ui-kit/media/animated-arrow-icon.component';
import { AssistPromotionBannerService } from './assist-promotion-banner.service';
import { dismissWhenSubscribed } from './banner-parts';

/** One line that stays for as long as the home has no subscription. */
@Component({
  selector: 'app-assist-promotion-banner',
  imports: [AnimatedArrowIconComponent, KivoIconSorvoComponent, VelinoLogoComponent, WidgetComponent],
  template: `
    <app-widget (clicked)="onClick()">
      <span class="row" [class.is-velino]="brand()?.ai">
        @if (brand()?.ai) {
          <app-velino-logo />
        } @else {
          <kivo-icon-sorvo aria-hidden="true" />
        }
        <span class="text">{{ text() }}</span>
        <app-animated-arrow-icon direction="right" loop />
      </span>
    </app-widget>
  `,
  styleUrl: './assist-promotion-banner.component.css',
})
export class AssistPromotionBannerComponent {
  private readonly texts = inject(AssistPromotionBannerService);
  private readonly sorvo = inject(PublicSorvoService);
  private readonly analytics = analyticsScope('assistPromotionBanner');
  protected readonly brand = assistBrand();
  /**
   * Undefined until the service's stream has emitted, so the line starts without words if the
   * brand is not known at once.
   */
  protected readonly text = toSignal(this.texts.getBannerText$());

  constructor() {
    // Has to be called during construction, because it injects a service and ties its subscription
    // to the life of this component.
    dismissWhenSubscribed();
  }

  protected onClick(): void {
    // The index is the same in every language, unlike the translated text. It counts within one
    // brand's list, so "0" is a different text for Sorvo than for Velino.
    this.analytics.clicked(String(this.texts.textIndex));
    void this.sorvo.gotoAssistRoute();
  }
}
