import { Component } from '@angular/core';

/** Buttons that float over the end of a Velino panel. The panel's body must keep room for them. */
@Component({
  selector: 'app-velino-panel-footer',
  template: `<ng-content />`,
  styles: `
    :host {
      position: absolute;
      inset: auto 0 0;
      z-index: 1;
      display: flex;
      flex-direction: column;
      gap: 8px;
      padding: 16px 16px var(--kvd-safe-padding-bottom);
      text-align: center;
      background: rgb(247 248 250 / 0.3);
      -webkit-backdrop-filter: blur(5px);
      backdrop-filter: blur(5px);
    }
    :host-context([data-theme='dark']) {
      background: rgb(0 0 0 / 0.3);
    }
  `,
})
export class VelinoPanelFooterComponent {}
