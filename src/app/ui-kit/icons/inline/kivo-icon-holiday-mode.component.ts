// Written by "npm run icons" from artwork/icons/icons/holiday-mode.svg.
import { Component } from '@angular/core';

/**
 * The line at height 13 breaks between 9.5 and 14.5, which leaves room for the dot from 10.2 to
 * 13.8.
 */
@Component({
  selector: 'kivo-icon-holiday-mode',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <rect fill="none" x="4" y="8" width="16" height="11.5" rx="3" />
    <path fill="none" d="M9 8V6.5A2 2 0 0 1 11 4.5h2a2 2 0 0 1 2 2V8M4 13h5.5M14.5 13H20" />
    <circle cx="12" cy="13" r="1.8" stroke="none" />
  </svg>`,
})
export class KivoIconHolidayModeComponent {}
