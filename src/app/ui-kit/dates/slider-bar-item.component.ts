/*
 * A button that fills exactly one width of the flex row it stands in, so that a row of them can be
 * moved entry by entry. Its text scales with the container's width and ends in an ellipsis where
 * it still does not fit.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'app-slider-bar-item',
  template: `<button type="button" [disabled]="disabled()"><ng-content /></button>`,
  styles: `
    :host {
      flex: 0 0 100%;
      min-width: 0;
    }

    button {
      width: 100%;
      height: 40px;
      overflow: hidden;
      border-radius: var(--kvd-radius-full);
      /* With large text the year still fits beside the longest month. */
      font-size: min(0.9375rem, 30px, 11.5cqi);
      font-weight: 600;
      white-space: nowrap;
      text-overflow: ellipsis;
      color: var(--color-accent);
    }

    button:focus-visible {
      outline-offset: -2px;
    }
  `,
})
export class SliderBarItemComponent {
  readonly disabled = input(false);
}
