// Written by "npm run icons" from artwork/icons/icons/flow-temperature.svg.
import { Component } from '@angular/core';

/**
 * One path holds the thermometer and both arrows, the upper pointing right and the lower left. The
 * filled dot sits in the bulb. The scale takes 24 units to about 25.
 */
@Component({
  selector: 'kivo-icon-automated-flow-temperature-optimization',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 25 25">
    <g transform="scale(1.042)">
      <path
        fill="none"
        d="M10.4 13.3V6.1a2.5 2.5 0 0 0-5 0v7.2a4 4 0 1 0 5 0zM14.5 8.2h5.8M17.8 5.7l2.5 2.5-2.5 2.5M20.3 15.8h-5M17.5 13.3 15 15.8l2.5 2.5"
      />
      <circle cx="7.9" cy="16.4" r="1.7" stroke="none" />
    </g>
  </svg>`,
})
export class KivoIconAutomatedFlowTemperatureOptimizationComponent {}
