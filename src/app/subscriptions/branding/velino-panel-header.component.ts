import { Component } from '@angular/core';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';

/** The head of a Velino panel: the logo in its rings. It starts at the panel's top edge, below a floating title bar. */
@Component({
  selector: 'app-velino-panel-header',
  imports: [VelinoLogoComponent],
  template: `<app-velino-logo size="100" /><ng-content />`,
  styles: `
    :host {
      /* The last term makes room for a title in large text, which gets a line of its own. */
      --top: calc(36px + max(10px, var(--sait)) + 1em + 2 * (1rem - 16px));
      --strength: 1;

      display: flex;
      flex: none;
      flex-direction: column;
      align-items: center;
      margin-inline: -16px;
      padding: var(--top) 16px 32px;
      text-align: center;
      background: radial-gradient(
          circle at 50% calc(var(--top) + 58px),
          rgb(255 157 0 / calc(0.05 * var(--strength))) 0 44px,
          rgb(255 157 0 / calc(0.26 * var(--strength))) 45px 80px,
          rgb(245 120 50 / calc(0.17 * var(--strength))) 81px 118px,
          rgb(237 85 86 / calc(0.1 * var(--strength))) 119px 160px,
          rgb(220 70 123 / calc(0.05 * var(--strength))) 161px 204px,
          transparent 205px
        )
        bottom / 100% no-repeat;
    }
    :host-context([data-theme='dark']) {
      --strength: 0.8;
    }
    app-velino-logo {
      margin-top: 8px;
    }
  `,
})
export class VelinoPanelHeaderComponent {}
