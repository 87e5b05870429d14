/*
 * Styles a native button as a square around an icon and guards it against repeated clicks. Its
 * measures take the smaller of a rem and a pixel length: with a root font of 16 px the button is
 * 40 px wide, and it stops growing at 48.
 */
import { Component } from '@angular/core';
import { dropRepeatedClicks } from './drop-repeated-clicks';

/** A button that is only an icon. It acts once between two redraws. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- a look for native buttons
  selector: 'button[kivoIconButton]',
  template: `<ng-content />`,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      flex: none;
      align-items: center;
      justify-content: center;
      /* The button grows a little with large text, and leaves the rest of the line to the words. */
      width: min(2.5rem, 48px);
      height: min(2.5rem, 48px);
      padding: min(0.5rem, 9px);
      border: 0;
      font-size: min(1.5rem, 30px);
      line-height: 1;
      background: none;
      outline: none;
    }
    :host ::ng-deep .kivo-icon {
      flex: none;
      width: min(1.5rem, 30px);
      height: min(1.5rem, 30px);
    }
    /* A disc with its own rim, so that it shows on every ground. */
    :host(:focus-visible) {
      background: radial-gradient(
        var(--color-background-button-secondary) 58%,
        var(--color-focus) 59% 65%,
        transparent 66%
      );
    }
    :host(:disabled) {
      opacity: 0.38;
      cursor: not-allowed;
    }
  `,
})
export class IconButtonComponent {
  constructor() {
    // Needs the injection context of the constructor. A click that comes before the next render is
    // stopped in the capture phase.
    dropRepeatedClicks();
  }
}
