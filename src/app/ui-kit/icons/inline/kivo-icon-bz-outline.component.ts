// Written by "npm run icons" from artwork/icons/deviceIcons/bz-outline.svg.
import { Component } from '@angular/core';

/**
 * The inner frame runs from 7.5 to 16.5 and so is centred on 12, like the filled dot below it.
 */
@Component({
  selector: 'kivo-icon-bz-outline',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="4" y="4" width="16" height="16" rx="4.5" />
    <rect fill="none" x="7.5" y="7.3" width="9" height="4.8" rx="1.6" />
    <circle cx="12" cy="16.2" r="1.5" stroke="none" />
  </svg>`,
})
export class KivoIconBzOutlineComponent {}
