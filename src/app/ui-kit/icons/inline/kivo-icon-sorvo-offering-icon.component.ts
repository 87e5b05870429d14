// Written by "npm run icons" from artwork/icons/inline/sorvo-offering-icon.svg.
import { Component } from '@angular/core';

/**
 * Ids count for the whole page, not for the component, so these carry a long prefix; the same id
 * in another drawing could lend it the wrong gradient. The mask cuts everything to a circle, which
 * is why the house may run down to 48. Shapes are painted in order: sky, pale halos, house, then
 * the light within it.
 */
@Component({
  selector: 'kivo-icon-sorvo-offering-icon',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 48 48">
    <defs>
      <linearGradient id="kivo-sorvo-offer-sky" x1="0" y1="0" x2="0" y2="1">
        <stop stop-color="#D8F5E8" />
        <stop offset="1" stop-color="#73D9AF" />
      </linearGradient>
      <linearGradient id="kivo-sorvo-offer-house" x1="0" y1="0" x2="0" y2="1">
        <stop stop-color="#2CA271" />
        <stop offset="1" stop-color="#1C6647" />
      </linearGradient>
      <mask id="kivo-sorvo-offer-round"><circle cx="24" cy="24" r="24" fill="white" stroke="none" /></mask>
    </defs>
    <g mask="url(#kivo-sorvo-offer-round)" stroke="none">
      <rect width="48" height="48" fill="url(#kivo-sorvo-offer-sky)" />
      <circle cx="24" cy="30" r="24" fill="white" fill-opacity="0.35" />
      <circle cx="24" cy="30" r="17" fill="white" fill-opacity="0.45" />
      <path
        d="M13 23.4a3 3 0 0 1 1.2-2.4l8-6a3 3 0 0 1 3.6 0l8 6a3 3 0 0 1 1.2 2.4V48H13z"
        fill="url(#kivo-sorvo-offer-house)"
      />
      <circle cx="24" cy="29" r="7" fill="#FFC34D" fill-opacity="0.35" />
      <circle cx="24" cy="29" r="3.6" fill="#FFC34D" />
    </g>
  </svg>`,
})
export class KivoIconSorvoOfferingIconComponent {}
