/*
 * Tells the user to open the link in the e-mail that the previous step has requested. The masked
 * address arrives in the state of the navigation that opens this page, and the text does without
 * it when there is none. Going back and retrying are the same action, since the customer number is
 * kept in the shared flow and can be sent again from the page before.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { injectLeave } from '../../host/navigation/leave';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';
import { TARIFF_LINKING_FLOW } from './tariff-linking-flow';

@Component({
  selector: 'app-tariff-linking-email-sent',
  imports: [ButtonComponent, MessagePageComponent],
  template: `
    <app-message-page
      [level]="0"
      [isEmbedded]="flow.context === 'settings'"
      i18n-titleText
      titleText="Add electricity tariff"
      leftButton="BACK"
      i18n-heading
      heading="Check your email"
      (leftBtnClick)="onBack()"
    >
      <img src="assets/images/tariff/email.svg" i18n-alt alt="email sent" width="240" height="150" />
      @if (obfuscatedEmailAddress) {
        <p i18n>
          We've sent an email to <b>{{ obfuscatedEmailAddress }}</b>, the email address associated with your Kelbrix
          customer number.
        </p>
      } @else {
        <p i18n>We've sent an email to the email address associated with your Kelbrix customer number.</p>
      }
      <p i18n>Click the link in the email to verify your access.</p>
      <p i18n>If the email is not in your inbox, please also check your spam folder.</p>
      <button kivoButton="secondary" type="button" i18n (click)="onBack()">Retry</button>
    </app-message-page>
  `,
  host: { style: 'display: block; height: 100%' },
})
export class TariffLinkingEmailSentComponent {
  /**
   * Has to be read while the component is being constructed, because the router drops the current
   * navigation once it has ended.
   */
  private readonly navigation = inject(Router).currentNavigation();

  protected readonly flow = inject(TARIFF_LINKING_FLOW);
  /**
   * The key must match the one that TariffLinkingStartComponent puts into the navigation state.
   */
  protected readonly obfuscatedEmailAddress = this.navigation?.extras.state?.['obfuscatedEmailAddress'] as
    string | undefined;
  protected readonly onBack = injectLeave();
}
