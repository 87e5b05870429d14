import { Component } from '@angular/core';

/** The scrolling middle of a panel. */
@Component({
  selector: 'kivo-panel-body',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: 1 1 0;
      flex-direction: column;
      min-height: 0;
      padding: var(--kvd-padding) var(--kvd-padding) var(--kvd-panel-body-bottom, var(--kvd-safe-padding-bottom));
      overflow: hidden auto;
      overscroll-behavior: contain;
    }
    :host(:has(.skill-settings-header)) {
      padding-top: 0;
      padding-inline: 0;
    }
  `,
})
export class PanelBodyComponent {}
