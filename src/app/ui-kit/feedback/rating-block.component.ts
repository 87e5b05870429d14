/*
 * Swaps a star rating for a word of thanks as soon as a rating is given, and passes the number on.
 * The status paragraph is there from the start, empty, because screen readers announce changes
 * within such an element more reliably than one inserted with its text.
 */
import { Component, output, signal } from '@angular/core';
import { StarRatingComponent } from '../buttons/star-rating.component';

/** Asks how the installation went, once, and thanks for the answer. */
@Component({
  selector: 'app-rating-block',
  imports: [StarRatingComponent],
  template: `
    @if (!isRated()) {
      <h3 i18n>How easy was it to install kivo&#x2060;°?</h3>
      <app-star-rating
        i18n-leftLabel
        leftLabel="Very difficult"
        i18n-rightLabel
        rightLabel="Very easy"
        (ratingChange)="isRated.set(true); rated.emit($event)"
      />
    }
    <p role="status">
      @if (isRated()) {
        <ng-container i18n>Thank you for your rating!</ng-container>
      }
    </p>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: center;
      justify-items: center;
      gap: 8px;
      min-height: 128px;
      margin-top: 24px;
      color: var(--color-text-primary);
      text-align: center;
    }
    h3,
    p {
      font: var(--kvd-text-headline);
    }
  `,
})
export class RatingBlockComponent {
  readonly rated = output<number>();
  /**
   * Nothing sets this back, so asking again takes a new instance.
   */
  protected readonly isRated = signal(false);
}
