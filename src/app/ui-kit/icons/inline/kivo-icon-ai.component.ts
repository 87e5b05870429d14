// Written by "npm run icons" from artwork/icons/icons/ai.svg.
import { Component } from '@angular/core';

/**
 * Scaling by 1.042 takes 24 units to about 25, the side of the view box. The star has no fill and
 * needs an inherited stroke.
 */
@Component({
  selector: 'kivo-icon-ai',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 25 25">
    <g transform="scale(1.042)">
      <path
        fill="none"
        d="M10.5 3.8c.9 4.7 2.5 6.3 7.2 7.2-4.7.9-6.3 2.5-7.2 7.2-.9-4.7-2.5-6.3-7.2-7.2 4.7-.9 6.3-2.5 7.2-7.2z"
      />
      <circle cx="18.4" cy="18.2" r="2" stroke="none" />
    </g>
  </svg>`,
})
export class KivoIconAiComponent {}
