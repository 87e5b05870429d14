import { Component } from '@angular/core';

/** Bones that fill the place of a tile until it is there. */
@Component({
  selector: 'app-placeholder-widget',
  template: '<i></i><i></i>',
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      gap: 4px;
      justify-content: end;
      padding: 17px 16px 20px;
      border-radius: var(--kvd-radius-l);
      background: var(--color-background-secondary-lvl-0);
      animation: placeholder-pulse 1s ease-out infinite alternate;
    }
    i {
      width: 99px;
      height: 13px;
      border-radius: 8px;
      background: var(--color-bone);
    }
    i + i {
      width: 76px;
      height: 10px;
    }
    @keyframes placeholder-pulse {
      to {
        opacity: 0.4;
      }
    }
    @media (prefers-reduced-motion: reduce) {
      :host {
        animation: none;
      }
    }
  `,
})
export class PlaceholderTileComponent {}
