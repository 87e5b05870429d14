/*
 * Lays a message and a "Try again" button over a faded picture of an empty graph. Both children of
 * the host are put into the same grid cell, which is what makes them overlap. The wording comes
 * from the parent through two required inputs, and a click does no more than emit `retry`, so
 * loading the prices again is up to the parent. The status role covers the two texts but not the
 * button.
 */
import { Component, input, output } from '@angular/core';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';

/** Stands in for a chart of prices that could not be loaded. */
@Component({
  selector: 'app-missing-price-data',
  imports: [ButtonComponent],
  template: `
    <svg aria-hidden="true"><use href="assets/images/tariff/empty-price-forecast-graph.svg#img" /></svg>
    <div>
      <div role="status">
        <p class="title">{{ titleText() }}</p>
        <p class="text">{{ text() }}</p>
      </div>
      <button type="button" kivoButton="secondary" i18n (click)="retry.emit()">Try again</button>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 170px;
      text-align: center;
    }
    :host > * {
      grid-area: 1 / 1;
    }
    svg {
      width: 100%;
      height: 170px;
      color: var(--color-border);
      opacity: 0.5;
    }
    :host > div {
      position: relative;
      display: grid;
      justify-items: center;
      gap: 12px;
      max-width: 20rem;
    }
    .title {
      font: var(--kvd-text-headline);
    }
    .text {
      color: var(--color-text-secondary);
    }
  `,
})
export class MissingPriceDataComponent {
  readonly titleText = input.required<string>();
  readonly text = input.required<string>();
  readonly retry = output();
}
