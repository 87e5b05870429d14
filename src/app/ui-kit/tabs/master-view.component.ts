import { Component } from '@angular/core';

/** The menu side of `kivo-split-view`. */
@Component({
  selector: 'kivo-master-view',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      min-width: 0;
      height: 100%;
      padding-bottom: var(--kvd-safe-padding-bottom);
      overflow: hidden auto;
      scroll-padding-bottom: var(--kvd-safe-padding-bottom);
    }
    :host(:has(kivo-panel)) {
      padding-bottom: 0;
    }
  `,
  host: { role: 'complementary' },
})
export class MasterViewComponent {}
