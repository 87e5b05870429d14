// Written by "npm run icons" from artwork/icons/icons/check-sign.svg.
import { Component } from '@angular/core';

@Component({
  selector: 'kivo-icon-checkmark',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 16 16">
    <g transform="scale(0.667)"><path fill="none" d="m5.5 12.5 4.5 4.5 8.5-10" /></g>
  </svg>`,
})
export class KivoIconCheckmarkComponent {}
