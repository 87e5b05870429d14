import { Component, computed, input } from '@angular/core';
import { arc, pie } from 'd3-shape';

const RADIUS = 43.5;

interface Slice {
  percentage: number;
  color: string;
}

/** A ring of shares. The legend beside it says the same in words. */
@Component({
  selector: 'app-heatpump-split-graph',
  template: `
    <svg width="88" height="88" viewBox="-44 -44 88 88">
      @for (slice of slices(); track $index) {
        <path [attr.d]="slice.outline" [style.fill]="slice.color" />
      }
    </svg>
  `,
  styles: `
    svg {
      display: block;
      stroke: var(--color-background-secondary-lvl-1);
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class HeatpumpSplitGraphComponent {
  readonly hpSplitData = input.required<Slice[]>();

  protected readonly slices = computed(() =>
    pie<Slice>()
      .sort(null)
      .value(({ percentage }) => percentage)(this.hpSplitData().filter(({ percentage }) => percentage > 0))
      .map((slice) => ({
        color: slice.data.color,
        outline: arc()({ ...slice, innerRadius: RADIUS * 0.65, outerRadius: RADIUS }),
      })),
  );
}
