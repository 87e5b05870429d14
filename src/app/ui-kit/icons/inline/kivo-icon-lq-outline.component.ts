// Written by "npm run icons" from artwork/icons/deviceIcons/lq-outline.svg.
import { Component } from '@angular/core';

/**
 * The line at 14 splits the frame, and the dot at 8.8 is about midway between 3.5 and 14.
 */
@Component({
  selector: 'kivo-icon-lq-outline',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="3.5" y="6" width="17" height="12" rx="3" />
    <path fill="none" d="M14 6v12" />
    <circle cx="8.8" cy="12" r="1.8" stroke="none" />
  </svg>`,
})
export class KivoIconLqOutlineComponent {}
