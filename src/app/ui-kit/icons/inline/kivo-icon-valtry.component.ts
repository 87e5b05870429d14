// Written by "npm run icons" from artwork/icons/inline/valtry.svg.
import { Component } from '@angular/core';

/**
 * The bars grow to the right but all end at 14: 10 + 4, 7.8 + 6.2 and 5.6 + 8.4. The white disc
 * must lie beneath the tint to keep it pale.
 */
@Component({
  selector: 'kivo-icon-valtry',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 20 20">
    <circle cx="10" cy="10" r="10" fill="#3CD984" stroke="none" />
    <circle cx="10" cy="10" r="7.8" fill="white" stroke="none" />
    <circle cx="10" cy="10" r="7.8" fill="#25BE6B" fill-opacity="0.1" stroke="none" />
    <rect x="5.6" y="10" width="2.2" height="4" rx="1.1" fill="#2CA271" stroke="none" />
    <rect x="8.9" y="7.8" width="2.2" height="6.2" rx="1.1" fill="#21A85F" stroke="none" />
    <rect x="12.2" y="5.6" width="2.2" height="8.4" rx="1.1" fill="#187B46" stroke="none" />
  </svg>`,
})
export class KivoIconValtryComponent {}
