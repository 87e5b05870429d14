/*
 * Draws two parts of the subscription details: a row with the status, and a line with the date and
 * the plan. Both take plain values from their parent, which decides what counts as active. Neither
 * loads nor changes a subscription.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormattedDatePipe } from '../../base/time/formatted-date.pipe';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';
import { TextAiDirective } from '../../ui-kit/behaviours/text-ai.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';

/**
 * There are just two words, so whatever is not active reads as cancelled. The colour sits in a
 * custom property that the dot uses, and in the dark theme the word too. The rule for cancelled
 * has the same weight as the one for the status and must stay below it to win.
 */
@Component({
  selector: 'app-assist-subscription-status',
  imports: [ListComponent, ListItemComponent, TextAiDirective],
  template: `
    <app-list>
      <app-list-item [role]="null">
        <span primary-text i18n>Your subscription</span>
        <span item-data class="status" [class.is-cancelled]="!subscriptionActive()">
          @if (subscriptionActive()) {
            <span i18n="State of a subscription" [kivoTextAi]="velinoAvailable()">Active</span>
          } @else {
            <span i18n="State of a subscription">Cancelled</span>
          }
        </span>
      </app-list-item>
    </app-list>
  `,
  styles: `
    /* By day the two colours are too pale to read, so the dot wears them and the word a darker shade. */
    .status {
      --status: #25bc6a;

      display: flex;
      gap: 8px;
      align-items: center;
      font-weight: 600;
      color: var(--color-success);
    }
    /* The line under Velino's words would make a link of this one. */
    .status span {
      text-decoration: none;
    }
    .is-cancelled {
      --status: #ff2b00;

      color: var(--color-error);
    }
    .status::before {
      content: '';
      width: 8px;
      height: 8px;
      border-radius: 50%;
      background: var(--status);
    }
    :host-context([data-theme='dark']) .status {
      color: var(--status);
    }
  `,
})
export class SubscriptionStatusComponent {
  readonly subscriptionActive = input.required<boolean>();
  /**
   * Undefined until the first value arrives. It affects the word for an active subscription alone.
   */
  protected readonly velinoAvailable = toSignal(inject(VELINO_AVAILABLE));
}

/**
 * The whole line disappears when the pipe yields no text for the date. The plan is named only
 * beside a renewal, since a cancelled subscription has just its last day to show. The ngsp entity
 * becomes a space that Angular's removal of white space spares, so date and plan remain separate
 * words in the text.
 */
@Component({
  selector: 'app-assist-subscription-renewal-text',
  imports: [FormattedDatePipe],
  template: `
    @if (expirationDate() | formattedDate: 'LL'; as date) {
      <p class="settings-hint">
        @if (subscriptionActive()) {
          <span i18n>Renews on {{ date }}</span>
          @if (billingPeriod() === 'YEARLY') {
            &ngsp;<span i18n>Yearly plan</span>
          } @else if (billingPeriod() === 'MONTHLY') {
            &ngsp;<span i18n>Monthly plan</span>
          }
        } @else {
          <span i18n>Still active until {{ date }}</span>
        }
      </p>
    }
  `,
  styles: 'p { display: flex; flex-wrap: wrap; column-gap: 16px; justify-content: space-between; max-width: none; }',
})
export class SubscriptionRenewalTextComponent {
  readonly subscriptionActive = input.required<boolean>();
  readonly expirationDate = input<string>();
  /**
   * With a value other than YEARLY or MONTHLY, or with none, the renewal date stands alone.
   */
  readonly billingPeriod = input<string>();
}
