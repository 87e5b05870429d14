// Written by "npm run icons" from artwork/icons/icons/lightbulb.svg.
import { Component } from '@angular/core';

/**
 * Bulb and base line are one unfilled path, both centred on 12, so a single inherited stroke draws
 * them; the dot is filled.
 */
@Component({
  selector: 'kivo-icon-lightbulb-monochrome',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <path fill="none" d="M9.3 17.2c0-2.2-3.1-3.3-3.1-7.3a5.8 5.8 0 0 1 11.6 0c0 4-3.1 5.1-3.1 7.3zM10.3 20.4h3.4" />
    <circle cx="12" cy="10" r="2" stroke="none" />
  </svg>`,
})
export class KivoIconLightbulbMonochromeComponent {}
