// Written by "npm run icons" from artwork/icons/inline/air-comfort-monochrome.svg.
import { Component } from '@angular/core';

/**
 * The view box is 76 by 67, so a square host leaves bands above and below by default. House and
 * air curls are lines; the dot alone is filled.
 */
@Component({
  selector: 'kivo-icon-air-comfort-monochrome',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 76 67">
    <path
      fill="none"
      d="M15 29.2a7 7 0 0 1 2.8-5.6l16-12a7 7 0 0 1 8.4 0l16 12a7 7 0 0 1 2.8 5.6V50a8 8 0 0 1-8 8H23a8 8 0 0 1-8-8z"
    />
    <path fill="none" d="M25 34h15.5a4.8 4.8 0 1 0-4.7-6M25 42.5h21.5a4.5 4.5 0 1 1-4.4 5.5" />
    <circle cx="28.5" cy="49.7" r="3" stroke="none" />
  </svg>`,
})
export class KivoIconAirComfortMonochromeComponent {}
