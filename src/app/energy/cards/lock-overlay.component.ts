import { Component } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';

/** Takes the colour out of everything below it in its container. */
@Component({
  selector: 'app-grayscale-filter',
  template: '',
  styles: `
    :host {
      position: absolute;
      inset: 0;
      z-index: 1;
      background: #fff;
      mix-blend-mode: saturation;
    }
    :host-context([data-theme='dark']) {
      background: #000;
    }
  `,
})
class GrayscaleFilterComponent {}

/** A lock in the middle of its container, whose content turns grey. Touches pass through. */
@Component({
  selector: 'app-lock-overlay',
  imports: [GrayscaleFilterComponent, SvgSymbolDirective],
  template: `
    <app-grayscale-filter />
    <svg appSvgSymbol="lock-circle" appSvgSpriteFile="valtryIcons" appSvgSize="48px" aria-hidden="true"></svg>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      pointer-events: none;
    }
    svg {
      z-index: 2;
      border-radius: 50%;
      color: var(--color-navigation-inactive);
      background: var(--color-background-secondary-lvl-0);
    }
  `,
})
export class LockOverlayComponent {}
