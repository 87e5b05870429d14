// Written by "npm run icons" from artwork/icons/icons/climate-report-button-flat.svg.
import { Component } from '@angular/core';

/**
 * Scaled by 0.875, 24 units become 21 in a view box 22 wide; the shift of 0.5 leaves half a unit
 * free on either side.
 */
@Component({
  selector: 'kivo-icon-climate-report-button-flat',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 22 21">
    <g transform="translate(0.5 0) scale(0.875)">
      <path fill="none" d="M4 5v11.5A2.5 2.5 0 0 0 6.5 19H20" />
      <path fill="none" d="M8 14.5c2.6 0 2.4-5 5-5 1.5 0 1.7 1 3 .6" />
      <circle cx="18" cy="8.3" r="2" stroke="none" />
    </g>
  </svg>`,
})
export class KivoIconClimateReportButtonFlatComponent {}
