// Written by "npm run icons" from artwork/icons/icons/person-add.svg.
import { Component } from '@angular/core';

/**
 * The head is filled and the shoulders are an open line; the plus crosses at 18.5, 10.5.
 */
@Component({
  selector: 'kivo-icon-person-add',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <path fill="none" d="M3.5 19.5a6.2 6.2 0 0 1 12.4 0M18.5 7.7v5.6M15.7 10.5h5.6" />
    <circle cx="9.7" cy="8.4" r="3.2" stroke="none" />
  </svg>`,
})
export class KivoIconPersonAddComponent {}
