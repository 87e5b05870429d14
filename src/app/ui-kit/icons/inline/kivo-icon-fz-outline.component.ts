// Written by "npm run icons" from artwork/icons/deviceIcons/fz-outline.svg.
import { Component } from '@angular/core';

/**
 * The dividing line runs from 4 to 20, the full width of the frame, and the filled dot sits above
 * it.
 */
@Component({
  selector: 'kivo-icon-fz-outline',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="4" y="5.5" width="16" height="13" rx="3.5" />
    <path fill="none" d="M4 14.5h16" />
    <circle cx="12" cy="10" r="1.8" stroke="none" />
  </svg>`,
})
export class KivoIconFzOutlineComponent {}
