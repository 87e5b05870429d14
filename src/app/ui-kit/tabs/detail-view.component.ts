import { Component } from '@angular/core';

/** The page side of `kivo-split-view`. */
@Component({
  selector: 'kivo-detail-view',
  template: `<ng-content />`,
  styles: `
    :host {
      flex: 1 1 0;
      min-width: 0;
      height: 100%;
      padding-block: var(--kvd-safe-padding-top) var(--kvd-safe-padding-bottom);
    }
    :host(:has(kivo-panel)) {
      padding-block: 0;
    }
  `,
  host: { role: 'main' },
})
export class DetailViewComponent {}
