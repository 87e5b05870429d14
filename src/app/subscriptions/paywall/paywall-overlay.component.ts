import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { assistBrand } from '../../core/skills/assist-brand';
import { AssistPaywallOffer } from '../../core/skills/skills';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { DialogService } from '../../ui-kit/dialog/dialog.service';
import { phoneAppOnly } from '../../ui-kit/dialog/phone-app-only';
import { PanelFooterComponent } from '../../ui-kit/panel/panel-footer.component';
import { offerKind } from './offers/offer-rules';
import { PaywallOffersComponent } from './offers/paywall-offers.component';
import { NoSubscriptionDialogComponent, SubscriptionErrorDialogComponent } from './paywall-dialogs';
import { AssistPaywallFacade } from './store/assist-paywall.facade';
import { PurchaseStateType } from './store/assist-paywall.slice';

/** The foot of the paywall: the plans, and the buttons that buy or restore one. */
@Component({
  selector: 'app-zv-paywall-overlay',
  imports: [ButtonComponent, PanelFooterComponent, PaywallOffersComponent],
  templateUrl: './paywall-overlay.component.html',
  styleUrl: './paywall-overlay.component.css',
})
export class PaywallOverlayComponent {
  protected readonly facade = inject(AssistPaywallFacade);
  protected readonly isWebView = inject(IS_WEBVIEW);
  protected readonly brand = assistBrand();

  /** The offers come again after each refresh of the home. Unchanged offers must not undo the user's choice. */
  protected readonly offers = toSignal(this.facade.paywallOffers$, {
    equal: (a, b) => JSON.stringify(a) === JSON.stringify(b),
  });
  protected readonly offersLoading = toSignal(this.facade.offersLoading$, { requireSync: true });
  protected readonly offersLoadingFailed = toSignal(this.facade.offersLoadingFailed$);
  protected readonly isFreeTrial = computed(() => offerKind(this.offers()) === 'FREE_TRIAL');
  protected readonly isBlocked = computed(() => this.facade.isBusy() || this.offersLoading());
  protected readonly selectedOffer = signal<AssistPaywallOffer | null>(null);

  // The buttons are disabled one redraw late, which a double tap can beat.
  protected readonly purchase = phoneAppOnly(() => {
    const offer = this.selectedOffer();
    if (offer && !this.isBlocked()) this.facade.triggerPurchase(offer);
  });
  protected readonly restore = phoneAppOnly(() => {
    if (!this.isBlocked()) this.facade.triggerRestorePurchase();
  });

  constructor() {
    const dialogs = inject(DialogService);
    // The first values are those of an earlier visit, whose dialogs the user has seen.
    this.facade.restorePurchaseSuccess$.pipe(skip(1), takeUntilDestroyed()).subscribe((success) => {
      if (success === false) dialogs.open(NoSubscriptionDialogComponent);
    });
    this.facade.purchaseState$.pipe(skip(1), takeUntilDestroyed()).subscribe((state) => {
      if (state?.type === PurchaseStateType.FAILED) dialogs.open(SubscriptionErrorDialogComponent);
    });
  }
}
