// Written by "npm run icons" from artwork/icons/inline/valtry-widget-monochrome.svg.
import { Component } from '@angular/core';

/**
 * The bars differ in height but all end at 33, for example 22 + 11 and 14 + 19. The dot is centred
 * over the last one: 50 + 7.5 / 2 = 53.75.
 */
@Component({
  selector: 'kivo-icon-valtry-widget-monochrome',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 65 42">
    <path fill="none" d="M4 38.5h57" />
    <rect fill="none" x="8" y="22" width="7.5" height="11" rx="3.2" />
    <rect fill="none" x="22" y="14" width="7.5" height="19" rx="3.2" />
    <rect fill="none" x="36" y="19" width="7.5" height="14" rx="3.2" />
    <rect fill="none" x="50" y="14" width="7.5" height="19" rx="3.2" />
    <circle cx="53.75" cy="6" r="3.4" stroke="none" />
  </svg>`,
})
export class KivoIconValtryWidgetMonochromeComponent {}
