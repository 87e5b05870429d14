// Written by "npm run icons" from artwork/icons/deviceIcons/jt-outline.svg.
import { Component } from '@angular/core';

/**
 * The line at 9.2 spans the frame from 6 to 18; here the filled dot sits below it, not above.
 */
@Component({
  selector: 'kivo-icon-jt-outline',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="6" y="4" width="12" height="16" rx="5" />
    <path fill="none" d="M6 9.2h12" />
    <circle cx="12" cy="14.7" r="1.8" stroke="none" />
  </svg>`,
})
export class KivoIconJtOutlineComponent {}
