// Written by "npm run icons" from artwork/icons/inline/sorvo.svg.
import { Component } from '@angular/core';

/**
 * The white disc leaves a green ring of 5.5 (26 − 20.5). It also has to lie beneath the faint
 * tint, which would otherwise mix with the green. The colours are its own.
 */
@Component({
  selector: 'kivo-icon-sorvo',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 52 52" width="52" height="52">
    <circle cx="26" cy="26" r="26" fill="#73D9AF" stroke="none" />
    <circle cx="26" cy="26" r="20.5" fill="white" stroke="none" />
    <circle cx="26" cy="26" r="20.5" fill="#2CA271" fill-opacity="0.1" stroke="none" />
    <path
      fill="none"
      d="M33.2 19.2c-.9-2.7-3.7-4.4-7.4-4.4-4.2 0-7.3 2.3-7.3 5.5 0 7.4 15.2 4 15.2 11.6 0 3.2-3 5.5-7.6 5.5"
      stroke="#1C6647"
      stroke-width="3.2"
    />
    <circle cx="20.2" cy="35" r="3.3" fill="#2CA271" stroke="none" />
  </svg>`,
})
export class KivoIconSorvoComponent {}
