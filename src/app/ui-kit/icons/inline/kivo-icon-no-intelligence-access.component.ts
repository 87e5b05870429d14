// Written by "npm run icons" from artwork/icons/icons/no-intelligence-access.svg.
import { Component } from '@angular/core';

/**
 * Has the same star as kivo-icon-ai, but with a cross at the lower right in place of the dot, and
 * no filled shape.
 */
@Component({
  selector: 'kivo-icon-no-intelligence-access',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24" width="24" height="24">
    <path
      fill="none"
      d="M10.5 3.8c.9 4.7 2.5 6.3 7.2 7.2-4.7.9-6.3 2.5-7.2 7.2-.9-4.7-2.5-6.3-7.2-7.2 4.7-.9 6.3-2.5 7.2-7.2zM16.8 16.6l3.6 3.6M20.4 16.6l-3.6 3.6"
    />
  </svg>`,
})
export class KivoIconNoIntelligenceAccessComponent {}
