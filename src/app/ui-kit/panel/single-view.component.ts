import { Component } from '@angular/core';

/** A page of full height that scrolls. */
@Component({
  selector: 'kivo-single-view',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      height: 100%;
      padding: var(--kvd-safe-padding-top) var(--kvd-padding) var(--kvd-safe-padding-bottom);
      overflow: hidden auto;
      /* What gets the focus is scrolled clear of the status bar and the tab bar. */
      scroll-padding-block: var(--kvd-safe-padding-top) var(--kvd-safe-padding-bottom);
    }
    :host(:has(kivo-panel)) {
      padding: 0;
      overflow: hidden;
    }
  `,
})
export class SingleViewComponent {}
