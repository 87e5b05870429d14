/*
 * Presents the last-resort offer with its discount and last day, and leads to the assistant's page
 * on a click. The offer is a signal, and nothing is drawn while it is empty. Closing stores the
 * key of the offer, which canShowLastResortBanner compares later; a click or a new subscription
 * stores nothing.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { assistBrand } from '../../core/skills/assist-brand';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';
import { KivoIconSorvoComponent } from '../../ui-kit/icons/inline/kivo-icon-sorvo.component';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { LastResortOffer, lastDayOf, lastResortOffer$ } from '../promotions';
import { closedLastResortOffer, offerKey } from './banner-checks';
import { BANNER_PARTS, dismissWhenSubscribed, isDismissalPrevented } from './banner-parts';

/**
 * A discount of 0 is falsy, as is a missing one, so both lead to the "another try" wording, while
 * 20 gives "20% off". The close button is hidden in homes where dismissal is prevented.
 */
@Component({
  selector: 'app-last-resort-banner',
  imports: [BANNER_PARTS, KivoIconSorvoComponent, VelinoLogoComponent],
  template: `
    @let assistName = brand()?.name;
    @if (offer(); as offer) {
      <app-banner [showCloseButton]="!preventDismissal()" (clicked)="openOffer()" (closed)="hideBanner(offer)">
        <app-banner-header>
          @if (brand()?.ai) {
            <app-velino-logo banner-icon />
          } @else {
            <kivo-icon-sorvo banner-icon aria-hidden="true" />
          }
          @if (offer.discountPercentage; as discount) {
            <ng-container i18n>Get {{ assistName }} with {{ discount }}% off</ng-container>
          } @else {
            <ng-container i18n>Give {{ assistName }} another try</ng-container>
          }
        </app-banner-header>
        <app-banner-description>
          @if (validUntil()) {
            <ng-container i18n>Valid until {{ validUntil() }}</ng-container
            ><br />
          }
          <span class="link" i18n>See the offer</span>
        </app-banner-description>
      </app-banner>
    }
  `,
  styleUrl: './banner.css',
  styles: 'kivo-icon-sorvo { font-size: 24px; }',
})
export class LastResortBannerComponent {
  private readonly banners = inject(BannerService);
  private readonly sorvo = inject(PublicSorvoService);
  private readonly closedOffer = closedLastResortOffer();
  private readonly analytics = analyticsScope('lastResortBanner');
  protected readonly brand = assistBrand();
  protected readonly preventDismissal = isDismissalPrevented();
  protected readonly offer = toSignal(lastResortOffer$());
  /**
   * Receives undefined until the offer is there. An empty result leaves out the line with the
   * date.
   */
  protected readonly validUntil = computed(() => lastDayOf(this.offer()));

  constructor() {
    dismissWhenSubscribed();
    // Stands in the constructor, so it is reported once for each banner that is made.
    this.analytics.shown();
  }

  protected openOffer(): void {
    this.analytics.clicked();
    void this.sorvo.gotoAssistRoute();
  }

  protected hideBanner(offer: LastResortOffer): void {
    this.analytics.closed();
    // Has to be built with the same offerKey as in the check, or the closed offer would not be
    // recognised. Dismissing alone leaves no record of which offer was closed.
    this.closedOffer.write(offerKey(offer));
    this.banners.dismissBanner();
  }
}
