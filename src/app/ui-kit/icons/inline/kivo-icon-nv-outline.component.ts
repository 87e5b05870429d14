// Written by "npm run icons" from artwork/icons/deviceIcons/nv-outline.svg.
import { Component } from '@angular/core';

/**
 * The stem starts at 18.5, exactly the lower edge of the frame (3.5 + 15). The two short ticks lie
 * evenly about 12.
 */
@Component({
  selector: 'kivo-icon-nv-outline',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="7" y="3.5" width="10" height="15" rx="3.8" />
    <path fill="none" d="M12 18.5v2.5M10.8 14.2v1M13.2 14.2v1" />
    <circle cx="12" cy="8" r="1.7" stroke="none" />
  </svg>`,
})
export class KivoIconNvOutlineComponent {}
