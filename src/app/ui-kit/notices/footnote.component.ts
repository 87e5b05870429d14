import { Component } from '@angular/core';

/** Small print below cards. */
@Component({
  selector: 'app-footnote',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      padding-inline: 16px;
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
      overflow-wrap: break-word;
    }
  `,
})
export class FootnoteComponent {}
