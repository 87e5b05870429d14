/*
 * Shows a heat request as three flames and lights as many as the percentage reaches. The input
 * becomes a count in `level`, and both the opacity of the paths and the spoken label are derived
 * from that count.
 */
import { Component, computed, input } from '@angular/core';
import { isNumber } from '../../base/values';

/**
 * Must stay in ascending order, since the template lights the first `level()` entries by index. A
 * power of 50 passes 0.1 and 33.3, so two flames are lit.
 */
const FLAMES = [
  {
    from: 0.1,
    path: 'M2.7 3.5c.2 2.5 2.2 3.5 2.2 6.4a2.3 2.3 0 0 1-4.6 0c0-2.4 1.8-3.6 2.4-6.4z',
  },
  {
    from: 33.3,
    path: 'M8 3.5c.2 2.5 2.2 3.5 2.2 6.4a2.3 2.3 0 0 1-4.6 0c0-2.4 1.8-3.6 2.4-6.4z',
  },
  {
    from: 66.6,
    path: 'M13.3 3.5c.2 2.5 2.2 3.5 2.2 6.4a2.3 2.3 0 0 1-4.6 0c0-2.4 1.8-3.6 2.4-6.4z',
  },
];

/** How much heat the room asks for: up to three flames. */
@Component({
  selector: 'app-heat-request-indicator',
  template: `
    <svg viewBox="0 0 16 16" fill="currentColor" role="img" [attr.aria-label]="label()" [style.width.px]="size()">
      @for (flame of flames; track flame.from) {
        <path [attr.d]="flame.path" [attr.opacity]="level() > $index ? 1 : 0.38" />
      }
    </svg>
  `,
  styles: ':host { display: inline-block; line-height: 0; }',
})
export class HeatRequestIndicatorComponent {
  readonly size = input(24);
  /** From 0 to 100. */
  readonly powerPercentage = input<number>();

  protected readonly flames = FLAMES;
  /**
   * Without a number the count is 0: the flames stay visible but dim.
   */
  protected readonly level = computed(() => {
    const power = this.powerPercentage();
    return isNumber(power) ? FLAMES.filter(({ from }) => power >= from).length : 0;
  });
  protected readonly label = computed(() => $localize`Heat request. ${this.level()}:level: of 3`);
}
