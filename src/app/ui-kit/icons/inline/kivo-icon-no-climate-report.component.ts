// Written by "npm run icons" from artwork/icons/icons/no-climate-report.svg.
import { Component } from '@angular/core';

/**
 * The three strokes of length 0.01 show as round dots only if the inherited line cap is round.
 */
@Component({
  selector: 'kivo-icon-no-climate-report',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24" width="24" height="24">
    <path fill="none" d="M4 5v11.5A2.5 2.5 0 0 0 6.5 19H20M8.5 12.5h.01M12.5 12.5h.01M16.5 12.5h.01" />
  </svg>`,
})
export class KivoIconNoClimateReportComponent {}
