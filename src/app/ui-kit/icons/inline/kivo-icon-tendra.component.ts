// Written by "npm run icons" from artwork/icons/inline/tendra.svg.
import { Component } from '@angular/core';

/**
 * Draws the monochrome icon's line unscaled; the line inherits its stroke, while the dot has its
 * own green.
 */
@Component({
  selector: 'kivo-icon-tendra',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 25 24">
    <path fill="none" d="M3.5 12.5h3.2l2.3-6 4 11.5 2.2-5.5h1" />
    <circle cx="19.2" cy="12.5" r="2.6" fill="#31B67F" stroke="none" />
  </svg>`,
})
export class KivoIconTendraComponent {}
