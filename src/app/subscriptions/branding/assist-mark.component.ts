/*
 * Draws the logo that fits a brand type, and keeps an empty box of the same size when there is no
 * type.
 */
import { Component, input } from '@angular/core';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';
import { KivoIconSorvoComponent } from '../../ui-kit/icons/inline/kivo-icon-sorvo.component';

/** The logo of either brand, 52 px wide. */
@Component({
  selector: 'app-assist-mark',
  imports: [KivoIconSorvoComponent, VelinoLogoComponent],
  template: `
    @if (type() === 'velino') {
      <app-velino-logo size="52" />
    } @else if (type()) {
      <kivo-icon-sorvo />
    }
  `,
  styles: `
    :host,
    kivo-icon-sorvo {
      display: flex;
      flex: none;
      width: 52px;
      height: 52px;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class AssistMarkComponent {
  /**
   * The value 'velino' gives the Velino logo, other non-empty strings the Sorvo icon, and
   * undefined nothing.
   */
  readonly type = input.required<string | undefined>();
}
