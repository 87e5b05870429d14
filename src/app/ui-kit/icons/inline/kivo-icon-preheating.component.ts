// Written by "npm run icons" from artwork/icons/icons/preheating.svg.
import { Component } from '@angular/core';

/**
 * House and both waves are one unfilled path. The waves start at 9.8 and 14.2, evenly about the
 * middle line at 12.
 */
@Component({
  selector: 'kivo-icon-preheating',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <path
      fill="none"
      d="M4 10.4a2 2 0 0 1 .8-1.6l6-4.4a2 2 0 0 1 2.4 0l6 4.4a2 2 0 0 1 .8 1.6v7.1a2.5 2.5 0 0 1-2.5 2.5h-11A2.5 2.5 0 0 1 4 17.5zM9.8 10.4c-1.1 1.35 -1.1 1.65 0 3s1.1 1.65 0 3M14.2 10.4c-1.1 1.35 -1.1 1.65 0 3s1.1 1.65 0 3"
    />
  </svg>`,
})
export class KivoIconPreheatingComponent {}
