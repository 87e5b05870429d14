/*
 * Lays out a value, its unit and a caption, with the unit's side chosen by isLeading: "£" goes
 * before 14.00, "kWh" behind 28. The caller formats the value; nothing is calculated here. A
 * surrounding component can blur the figure through --figure-filter, which leaves the caption
 * readable.
 */
import { Component, input } from '@angular/core';

/** A figure with its smaller unit before or behind it, over a caption that is its content. */
@Component({
  selector: 'app-vly-figure',
  template: `
    <span class="figure">
      @if (isLeading()) {
        <span class="unit">{{ unit() }}</span>
      }
      <span class="amount">{{ value() }}</span>
      @if (!isLeading()) {
        &ngsp;<span class="unit">{{ unit() }}</span>
      }
    </span>
    &ngsp;<span class="caption"><ng-content /></span>
  `,
  styles: `
    :host {
      display: grid;
      text-align: start;
      white-space: nowrap;
    }
    .figure {
      display: flex;
      gap: 3px;
      align-items: baseline;
      font: 400 min(1.375rem, 36px) / 1.23 var(--kvd-font);
      letter-spacing: -0.02em;
      filter: var(--figure-filter, none);
    }
    .unit {
      font: var(--kvd-text-body);
      letter-spacing: 0;
    }
    .caption {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
  `,
})
export class FigureComponent {
  readonly value = input.required<string>();
  /**
   * May stay empty, as for the dash that the graph header shows when there is no total.
   */
  readonly unit = input('');
  readonly isLeading = input(false);
}
