// Written by "npm run icons" from artwork/icons/icons/tendra-widget-xl.svg.
import { Component } from '@angular/core';

/**
 * The line ends at 16.2, 0.8 short of the filled dot, whose left edge is at 17; the scale then
 * enlarges both.
 */
@Component({
  selector: 'kivo-icon-tendra-monochrome',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 25 25">
    <g transform="scale(1.042)">
      <path fill="none" d="M3.5 12.5h3.2l2.3-6 4 11.5 2.2-5.5h1" />
      <circle cx="19" cy="12.5" r="2" stroke="none" />
    </g>
  </svg>`,
})
export class KivoIconTendraMonochromeComponent {}
