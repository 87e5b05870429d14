import { Component } from '@angular/core';
import { TendraCoBrandingComponent } from './tendra-co-branding.component';

/** The partner at the foot of the home screen. */
@Component({
  selector: 'app-branding',
  imports: [TendraCoBrandingComponent],
  template: `
    <p i18n>Your heating partner</p>
    <app-tendra-co-branding />
  `,
  styles: `
    :host {
      display: block;
      margin: 32px 0 16px;
    }
    p {
      font: var(--kvd-text-caption);
      text-align: center;
      color: var(--color-text-secondary);
    }
    app-tendra-co-branding {
      padding-top: 8px;
    }
  `,
})
export class BrandingComponent {}
