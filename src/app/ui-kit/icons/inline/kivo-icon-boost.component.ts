// Written by "npm run icons" from artwork/icons/icons/boost.svg.
import { Component } from '@angular/core';

/**
 * The scale of 1.333 takes 24 units to about 32, the side of the view box. The flame is a line,
 * the dot a filled area.
 */
@Component({
  selector: 'kivo-icon-boost',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 32 32">
    <g transform="scale(1.333)">
      <path
        fill="none"
        d="M12.3 3.5c.2 3.6 5.7 5.7 5.7 10.9A6 6 0 0 1 12 20.5a6 6 0 0 1-6-6.1c0-2.3 1.2-3.9 2.5-5.1.2 1.2.7 2 1.5 2.4.1-3.2.5-5.9 2.3-8.2z"
      />
      <circle cx="12" cy="15.8" r="2" stroke="none" />
    </g>
  </svg>`,
})
export class KivoIconBoostComponent {}
