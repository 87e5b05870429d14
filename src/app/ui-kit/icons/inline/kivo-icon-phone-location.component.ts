// Written by "npm run icons" from artwork/icons/icons/phone-location.svg.
import { Component } from '@angular/core';

/**
 * Scaled by 1.25, 24 units become 30 in a view box 31 wide; the shift of 0.5 centres them. The pin
 * lies inside the phone's frame.
 */
@Component({
  selector: 'kivo-icon-phone-location',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 31 30">
    <g transform="translate(0.5 0) scale(1.25)">
      <rect fill="none" x="6" y="3.5" width="12" height="17" rx="3" />
      <path fill="none" d="M12 15.8c2-1.7 3.4-3.3 3.4-5.2a3.4 3.4 0 0 0-6.8 0c0 1.9 1.4 3.5 3.4 5.2z" />
      <circle cx="12" cy="10.6" r="1.3" stroke="none" />
    </g>
  </svg>`,
})
export class KivoIconPhoneLocationComponent {}
