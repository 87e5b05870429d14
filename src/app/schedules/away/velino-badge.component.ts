import { Component } from '@angular/core';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';

/** Marks a setting that Velino looks after. */
@Component({
  selector: 'app-velino-badge',
  imports: [VelinoLogoComponent],
  template: '<app-velino-logo size="16" aria-hidden="true" />{{ name }}',
  styles: `
    :host {
      display: inline-flex;
      gap: 4px;
      align-items: center;
      padding: 2px 8px 2px 6px;
      border-radius: 8px;
      font-weight: 600;
      color: var(--color-text-primary);
      background: var(--color-background-secondary-lvl-1);
    }
  `,
})
export class VelinoBadgeComponent {
  protected readonly name = 'Velino';
}
