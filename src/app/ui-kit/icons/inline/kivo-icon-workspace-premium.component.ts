// Written by "npm run icons" from artwork/icons/icons/workspace-premium.svg.
import { Component } from '@angular/core';

/**
 * The ring reaches down to 15.1 and the ribbon starts at 14.2, so the two overlap in height and
 * read as one medal.
 */
@Component({
  selector: 'kivo-icon-workspace-premium',
  host: { class: 'kivo-icon' },
  template: `<svg viewBox="0 0 24 24">
    <circle fill="none" cx="12" cy="9.3" r="5.8" />
    <path fill="none" d="M8.5 14.2v6.3l3.5-2 3.5 2v-6.3" />
    <circle cx="12" cy="9.3" r="2.1" stroke="none" />
  </svg>`,
})
export class KivoIconWorkspacePremiumComponent {}
