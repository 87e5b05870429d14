// Written by "npm run icons" from artwork/icons/icons/geofencing.svg.
import { Component } from '@angular/core';

/**
 * The outline begins and ends at the tip, 12, 20.7; the filled dot marks the head of the pin.
 */
@Component({
  selector: 'kivo-icon-geofencing',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <path fill="none" d="M12 20.7c3.9-3.3 7-6.8 7-11A7 7 0 0 0 5 9.7c0 4.2 3.1 7.7 7 11z" />
    <circle cx="12" cy="9.8" r="2.2" stroke="none" />
  </svg>`,
})
export class KivoIconGeofencingComponent {}
