// Written by "npm run icons" from artwork/icons/inline/sorvo-offering-icon.svg.
import { Component } from '@angular/core';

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
      <mask id="kivo-sorvo-offer-round"><rect width="48" height="48" rx="14" fill="white" /></mask>
    </defs>
    <g mask="url(#kivo-sorvo-offer-round)" stroke="none">
      <rect width="48" height="48" fill="url(#kivo-sorvo-offer-sky)" />
      <circle cx="24" cy="33" r="27" fill="white" fill-opacity="0.35" />
      <circle cx="24" cy="33" r="20" fill="white" fill-opacity="0.45" />
      <path
        d="M11.5 24.8a3.5 3.5 0 0 1 1.4-2.8l9-6.6a3.5 3.5 0 0 1 4.2 0l9 6.6a3.5 3.5 0 0 1 1.4 2.8V48h-25z"
        fill="url(#kivo-sorvo-offer-house)"
      />
      <circle cx="24" cy="31" r="8" fill="#FFC34D" fill-opacity="0.35" />
      <circle cx="24" cy="31" r="4" fill="#FFC34D" />
    </g>
  </svg>`,
})
export class KivoIconSorvoOfferingIconComponent {}
