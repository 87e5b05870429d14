/*
 * Puts the days left of a free access into one centred sentence. The last day has a sentence of
 * its own, because "ends today" drops the "in" that a number of days needs.
 */
import { Component, input } from '@angular/core';
import { assistDisplayName } from '../core/skills/home-skills';

/** When a reverse trial ends. */
@Component({
  selector: 'app-reverse-trial-content-countdown',
  template: `
    @if (daysLeft() === 0) {
      <p i18n>Your free {{ assistName() }} access ends <br /><b>today</b></p>
    } @else {
      <p i18n>
        Your free {{ assistName() }} access ends in <br /><b>{daysLeft(), plural,
          =1 {1 day}
          other {{{ daysLeft() }} days}
        }</b>
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
      text-wrap: balance;
    }
    b {
      font: var(--kvd-text-headline);
    }
  `,
})
export class FreeAccessCountdownComponent {
  /**
   * 0 gives "today", 1 gives "1 day" and 5 gives "5 days".
   */
  readonly daysLeft = input.required<number>();
  protected readonly assistName = assistDisplayName();
}
