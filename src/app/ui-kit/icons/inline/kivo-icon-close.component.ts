// Written by "npm run icons" from artwork/icons/icons/close.svg.
import { Component } from '@angular/core';

@Component({
  selector: 'kivo-icon-close',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24"><path fill="none" d="m6.5 6.5 11 11M17.5 6.5l-11 11" /></svg>`,
})
export class KivoIconCloseComponent {}
