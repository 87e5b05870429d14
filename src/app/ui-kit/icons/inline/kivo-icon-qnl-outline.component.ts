// Written by "npm run icons" from artwork/icons/deviceIcons/qnl-outline.svg.
import { Component } from '@angular/core';

/**
 * The side piece starts at 16.5, the right edge of the frame (3.5 + 13), and the inner line spans
 * its full height from 6.8 to 17.2.
 */
@Component({
  selector: 'kivo-icon-qnl-outline',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="3.5" y="6.8" width="13" height="10.4" rx="3.6" />
    <path fill="none" d="M16.5 9.5h1.5a2 2 0 0 1 2 2v1a2 2 0 0 1-2 2h-1.5M12.8 6.8v10.4" />
    <circle cx="8.3" cy="12" r="1.7" stroke="none" />
  </svg>`,
})
export class KivoIconQnlOutlineComponent {}
