// Written by "npm run icons" from artwork/icons/icons/energy-savings-leaf.svg.
import { Component } from '@angular/core';

/**
 * Leaf and stem are one path. The stem ends at 10.3, 14.2, about 2.1 from the centre of the dot,
 * whose radius is 1.9.
 */
@Component({
  selector: 'kivo-icon-energy-savings-leaf',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <path fill="none" d="M7 17.8C3.3 11.2 8.5 4.8 19.5 4.8c.7 10.5-5.5 16.2-12.5 13zM4.5 20l5.8-5.8" />
    <circle cx="11.8" cy="12.7" r="1.9" stroke="none" />
  </svg>`,
})
export class KivoIconEnergySavingsLeafComponent {}
