// Written by "npm run icons" from artwork/icons/inline/deal-green.svg.
import { Component } from '@angular/core';

/**
 * Sets its own green and white instead of inheriting colours. The badge, an edge of twelve arcs,
 * has to come first, because later shapes are painted over it: the slanted line and two dots would
 * otherwise vanish beneath it.
 */
@Component({
  selector: 'kivo-icon-deal-green',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 40 40">
    <path
      d="M20.00 2.80A4.9 4.9 0 0 1 28.60 5.10A4.9 4.9 0 0 1 34.90 11.40A4.9 4.9 0 0 1 37.20 20.00A4.9 4.9 0 0 1 34.90 28.60A4.9 4.9 0 0 1 28.60 34.90A4.9 4.9 0 0 1 20.00 37.20A4.9 4.9 0 0 1 11.40 34.90A4.9 4.9 0 0 1 5.10 28.60A4.9 4.9 0 0 1 2.80 20.00A4.9 4.9 0 0 1 5.10 11.40A4.9 4.9 0 0 1 11.40 5.10A4.9 4.9 0 0 1 20.00 2.80z"
      fill="#29D377"
      stroke="none"
    />
    <path fill="none" d="m25.5 14.5-11 11" stroke="white" stroke-width="2.8" />
    <circle cx="15" cy="15" r="2.6" fill="white" stroke="none" />
    <circle cx="25" cy="25" r="2.6" fill="white" stroke="none" />
  </svg>`,
})
export class KivoIconDealGreenComponent {}
