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
    }
    :host(:has(kivo-panel)) {
      padding: 0;
      overflow: hidden;
    }
  `,
})
export class SingleViewComponent {}
