// Written by "npm run icons" from artwork/icons/icons/no-data.svg.
import { Component } from '@angular/core';

/**
 * Base line, three ticks and cross are one path, so without an inherited stroke nothing shows.
 */
@Component({
  selector: 'kivo-icon-no-data',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24" width="24" height="24">
    <path fill="none" d="M4.5 19h15M7.5 15.5v-2M12 15.5v-2M16.5 15.5v-2M10 5.5l4 4M14 5.5l-4 4" />
  </svg>`,
})
export class KivoIconNoDataComponent {}
