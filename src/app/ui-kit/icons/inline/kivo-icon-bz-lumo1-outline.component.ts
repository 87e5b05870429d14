// Written by "npm run icons" from artwork/icons/deviceIcons/bz-lumo1-outline.svg.
import { Component } from '@angular/core';

/**
 * Square, ring and dot share the centre 12, 12. The dot's radius of 1.5 leaves a clear gap inside
 * the ring of 4.2.
 */
@Component({
  selector: 'kivo-icon-bz-lumo1-outline',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="4" y="4" width="16" height="16" rx="4.5" />
    <circle fill="none" cx="12" cy="12" r="4.2" />
    <circle cx="12" cy="12" r="1.5" stroke="none" />
  </svg>`,
})
export class KivoIconBzLumo1OutlineComponent {}
