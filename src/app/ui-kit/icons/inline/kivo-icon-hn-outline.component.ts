// Written by "npm run icons" from artwork/icons/deviceIcons/hn-outline.svg.
import { Component } from '@angular/core';

/**
 * The line at 15 spans the frame from 5 to 19, with the filled dot centred in the larger part
 * above.
 */
@Component({
  selector: 'kivo-icon-hn-outline',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="5" y="4" width="14" height="16" rx="3.5" />
    <path fill="none" d="M5 15h14" />
    <circle cx="12" cy="9.4" r="1.8" stroke="none" />
  </svg>`,
})
export class KivoIconHnOutlineComponent {}
