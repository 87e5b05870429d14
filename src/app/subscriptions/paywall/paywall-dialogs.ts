/*
 * Tells the user that a restore found nothing or that a purchase failed. The paywall's overlay
 * opens the first dialog when a restore reports false and the second when the purchase state turns
 * to failed. Both close through the injected `DialogRef` and hand back no result. The first words
 * its text by operating system, the second by the error code it reads from the facade.
 */
import { DialogRef } from '@angular/cdk/dialog';
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { STORE_LISTINGS } from '../../base/store-listings';
import { assistDisplayName } from '../../core/skills/home-skills';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { DIALOG_V2_SLOTS } from '../../ui-kit/dialog/dialog-v2-slots';
import { AssistPaywallFacade } from './store/assist-paywall.facade';

/**
 * On a system that is neither iOS nor Android the body is left out, and only the header and the
 * button remain.
 */
@Component({
  selector: 'app-no-subscription-dialog',
  imports: [ButtonComponent, ...DIALOG_V2_SLOTS],
  template: `
    <app-dialog-v2-header i18n>No subscriptions found</app-dialog-v2-header>
    @if (webView.isOperatingSystem('IOS')) {
      <app-dialog-v2-body i18n
        >There was no active {{ assistName() }} subscription found for this Apple account.</app-dialog-v2-body
      >
    } @else if (webView.isOperatingSystem('ANDROID')) {
      <app-dialog-v2-body i18n
        >There was no active {{ assistName() }} subscription found for this Google Play account.</app-dialog-v2-body
      >
    }
    <app-dialog-v2-footer>
      <button type="button" kivoButton i18n (click)="dialog.close()">OK</button>
    </app-dialog-v2-footer>
  `,
})
export class NoSubscriptionDialogComponent {
  /**
   * Comes from the dialog that hosts this component, which therefore cannot be created where no
   * `DialogRef` is provided.
   */
  protected readonly dialog = inject(DialogRef);
  protected readonly webView = inject(WebViewService);
  protected readonly assistName = assistDisplayName();
}

/**
 * Only the code `purchaseDisabled` leads to the App Store. A failure with another code, or with
 * none, gets the general text.
 */
@Component({
  selector: 'app-subscription-error-dialog',
  imports: [ButtonComponent, ...DIALOG_V2_SLOTS],
  template: `
    <app-dialog-v2-header i18n>Something went wrong with your purchase</app-dialog-v2-header>
    @if (purchaseState()?.errorCode === 'purchaseDisabled') {
      <app-dialog-v2-body>
        <p i18n>This In-App Purchase cannot be bought via the beta version of the kivo&#8288;° app.</p>
        <p i18n>Please install the latest version from App Store to make the purchase.</p>
        <p i18n>Afterwards you can update to our beta version via TestFlight again.</p>
      </app-dialog-v2-body>
      <app-dialog-v2-footer stacking="vertical">
        <button type="button" kivoButton i18n (click)="openAppStore()">Open App Store</button>
        <button type="button" kivoButton="secondary" i18n (click)="dialog.close()">Close</button>
      </app-dialog-v2-footer>
    } @else {
      <app-dialog-v2-body i18n>Please try again or check your payment details.</app-dialog-v2-body>
      <app-dialog-v2-footer>
        <button type="button" kivoButton i18n (click)="dialog.close()">Close</button>
      </app-dialog-v2-footer>
    }
  `,
  styles: 'p + p { margin-top: 1.3em; } button + button { margin-top: 8px; }',
})
export class SubscriptionErrorDialogComponent {
  private readonly webView = inject(WebViewService);
  protected readonly dialog = inject(DialogRef);
  /**
   * The opener passes no error along, so the dialog follows the facade's state itself. The signal
   * is undefined until the first emission, hence the `?.` in the template, and the text would
   * change if the state did while the dialog is open.
   */
  protected readonly purchaseState = toSignal(inject(AssistPaywallFacade).purchaseState$);

  /**
   * Reached only from the branch about the beta version, whose text speaks of the App Store, so
   * the iOS listing is used without asking for the system.
   */
  protected openAppStore(): void {
    this.webView.openUrl(STORE_LISTINGS.IOS);
    // Closed right after the request to open the store, so the dialog is not left standing when
    // the user comes back.
    this.dialog.close();
  }
}
