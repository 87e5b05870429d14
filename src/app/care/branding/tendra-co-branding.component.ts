/*
 * Shows the logo from the latest co-branding data. Without data the host gets display none, so
 * that its padding takes up no space; with data the binding gives null and the flex style applies.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PartnersService } from '../../core/care/partners.service';

/** The logo of the home's partner, or nothing. */
@Component({
  selector: 'app-tendra-co-branding',
  template: `
    @if (data(); as partner) {
      <img height="24" [src]="partner.imageUrl" [alt]="partner.partnerName" />
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      margin-top: auto;
      padding-top: 16px;
    }
  `,
  host: { '[style.display]': "data() ? null : 'none'" },
})
export class TendraCoBrandingComponent {
  /**
   * Undefined until the stream first emits, which hides the host as well.
   */
  protected readonly data = toSignal(inject(PartnersService).coBrandingData$);
}
