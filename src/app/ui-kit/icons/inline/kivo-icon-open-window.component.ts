// Written by "npm run icons" from artwork/icons/icons/open-window.svg.
import { Component } from '@angular/core';

/**
 * The scale of 1.25 takes 24 units to 30. Frame and opened wing meet at 11.5, and both are lines,
 * so an inherited stroke is needed.
 */
@Component({
  selector: 'kivo-icon-open-window',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 30 30">
    <g transform="scale(1.25)">
      <path fill="none" d="M11.5 5H6.5A2.5 2.5 0 0 0 4 7.5v9A2.5 2.5 0 0 0 6.5 19h5M4 12h7.5" />
      <path fill="none" d="M11.5 3.6v16.8l6.6-1.5a2.5 2.5 0 0 0 1.9-2.4V7.5a2.5 2.5 0 0 0-1.9-2.4zM11.5 12H20" />
    </g>
  </svg>`,
})
export class KivoIconOpenWindowComponent {}
