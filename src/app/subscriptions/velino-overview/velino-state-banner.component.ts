/*
 * Shows how many skills are active, passing both counts unchanged to the donut, which draws their
 * ratio as an arc and prints them, as in 3/8.
 */
import { Component, input } from '@angular/core';
import { VelinoStateDonutComponent } from './velino-state-donut.component';

@Component({
  selector: 'app-velino-state-banner',
  imports: [VelinoStateDonutComponent],
  template: `
    <app-velino-state-donut [active]="active()" [total]="total()" />
    <div>
      <h2 i18n>Velino Skills</h2>
      <p i18n>active now</p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 12px 16px;
      border-radius: var(--kvd-radius-m);
      background: var(--velino-gradient-20), var(--color-background-secondary-lvl-1);
    }
    h2 {
      font: var(--kvd-text-body);
      font-weight: 500;
    }
    p {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
  `,
})
export class VelinoStateBannerComponent {
  /**
   * At 0 the donut leaves out its arc and never evaluates the division by the total, so 0 of 0 is
   * a valid pair.
   */
  readonly active = input.required<number>();
  readonly total = input.required<number>();
}
