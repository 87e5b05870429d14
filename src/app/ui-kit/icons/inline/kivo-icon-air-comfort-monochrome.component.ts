// Written by "npm run icons" from artwork/icons/inline/air-comfort-monochrome.svg.
import { Component } from '@angular/core';

@Component({
  selector: 'kivo-icon-air-comfort-monochrome',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 76 67">
    <path
      fill="none"
      d="M20 49V31.5a6 6 0 0 1 2.4-4.8l12-9a6 6 0 0 1 7.2 0l12 9A6 6 0 0 1 56 31.5V49a6 6 0 0 1-6 6H26a6 6 0 0 1-6-6z"
    />
    <path fill="none" d="M28 36h12.5a4 4 0 1 0-3.9-5M28 43.5h18a3.8 3.8 0 1 1-3.7 4.6" />
    <circle cx="30.5" cy="49" r="2.6" stroke="none" />
  </svg>`,
})
export class KivoIconAirComfortMonochromeComponent {}
