/*
 * Draws a round badge of 24 pixels that holds either a number or a loading spinner. The host has a
 * fixed size, so a row does not shift when one replaces the other.
 */
import { Component, input } from '@angular/core';
import { LoadingSpinnerComponent } from '../../../../ui-kit/buttons/loading-spinner.component';

@Component({
  selector: 'app-number-badge',
  imports: [LoadingSpinnerComponent],
  template: `
    @if (isLoading()) {
      <app-loading-spinner />
    } @else {
      <span [class.is-success]="state() === 'SUCCESS'">{{ number() }}</span>
    }
  `,
  styles: `
    :host {
      --color: var(--color-text-secondary);
      --size: 24px;
      --thickness: 2px;

      display: grid;
      flex: none;
      place-content: center;
      width: 24px;
      height: 24px;
    }
    span {
      width: 24px;
      border-radius: 50%;
      font-size: 13px;
      font-weight: 600;
      line-height: 24px;
      text-align: center;
      color: var(--color-text-on-status);
      background: var(--color-text-secondary);
    }
    .is-success {
      background: var(--color-success);
    }
  `,
})
export class NumberBadgeComponent {
  readonly number = input.required<number>();
  /**
   * Changes the background alone: green stands for 'SUCCESS', and the number stays visible.
   */
  readonly state = input<'NEUTRAL' | 'SUCCESS'>('NEUTRAL');
  /**
   * Takes precedence over the other two inputs: while true, neither the number nor the success
   * color is shown.
   */
  readonly isLoading = input(false);
}
