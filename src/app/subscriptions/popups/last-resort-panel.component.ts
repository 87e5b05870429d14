/*
 * Shows the last-resort offer in the panel that the route names, with its discount, last day and a
 * picture for the brand. The route parameter is first matched against the known popup ids; the
 * result selects the picture, names the notification to dismiss and goes along with the tracked
 * events. Offer and brand are signals, so the computed values fill in once they have answered.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { assistBrand } from '../../core/skills/assist-brand';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { TextAiDirective } from '../../ui-kit/behaviours/text-ai.directive';
import { AiBackgroundRoundComponent } from '../branding/ai-background-round.component';
import { AiBackgroundComponent } from '../branding/ai-background.component';
import { LAST_RESORT_POPUPS, lastDayOf, lastResortOffer$ } from '../promotions';
import { POPUP_PARTS, promotionPopup } from './promotion-popup';
import { ReverseTrialPanelComponent } from './reverse-trial-panel.component';

/**
 * Indexed by popup id, then by brand type; the image field falls back to the sorvo entry while
 * there is no brand.
 */
const IMAGES = {
  zvLastResortOfferIntroPopup: {
    velino: 'assets/images/velino/ai-horoscope.svg',
    sorvo: 'assets/images/last-resort-trial/reactivation.svg',
  },
  zvLastResortOfferExpiringPopup: {
    velino: 'assets/images/last-resort-trial/ai-expiry.svg',
    sorvo: 'assets/images/last-resort-trial/expiry.svg',
  },
};

/** The last offer to a home that has not subscribed: once when it begins, once when it runs out. */
@Component({
  selector: 'app-last-resort-panel',
  imports: [AiBackgroundComponent, AiBackgroundRoundComponent, ExternalLinkDirective, POPUP_PARTS, TextAiDirective],
  templateUrl: './last-resort-panel.component.html',
})
export class LastResortPanelComponent {
  private readonly frame = viewChild.required(ReverseTrialPanelComponent);
  private readonly analytics = analyticsScope('lastResortPopup');
  private readonly lastResortType = inject(ActivatedRoute).snapshot.paramMap.get('lastResortType');
  /** Anybody can write an address, so only a known value may become part of the request that dismisses it. */
  protected readonly panel = LAST_RESORT_POPUPS.find((id) => id === this.lastResortType);

  /**
   * Field initialisers run from top to bottom, so panel and frame must stand above this call,
   * which receives the id at once. The frame is handed over as a signal and read when the user
   * leaves, because a required view child throws before the view exists.
   */
  protected readonly popup = promotionPopup({
    notificationId: this.panel,
    frame: this.frame,
    leadsTo: 'assist',
    track: (event) => this.analytics.track(event, this.panel),
  });

  private readonly offer = toSignal(lastResortOffer$());
  protected readonly brand = assistBrand();
  protected readonly discountPercentage = computed(() => this.offer()?.discountPercentage);
  protected readonly validUntil = computed(() => lastDayOf(this.offer()));
  /**
   * An unknown address leaves this undefined; the expiring popup without a brand gets expiry.svg.
   */
  protected readonly image = computed(() => this.panel && IMAGES[this.panel][this.brand()?.type ?? 'sorvo']);
}
