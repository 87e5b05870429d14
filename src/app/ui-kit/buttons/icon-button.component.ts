import { Component } from '@angular/core';

/** A button that is only an icon. */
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
      width: 2.5rem;
      height: 2.5rem;
      padding: 0.5rem;
      border: 0;
      font-size: 1.5rem;
      line-height: 1;
      background: none;
      outline: none;
    }
    :host ::ng-deep .kivo-icon {
      flex: none;
      width: 1.5rem;
      height: 1.5rem;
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
export class IconButtonComponent {}
