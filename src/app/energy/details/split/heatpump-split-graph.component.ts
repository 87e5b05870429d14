/*
 * Turns shares into circles lying on one another, each showing a single dash: its length is the
 * slice, and the negative offset moves it to where the slice starts. The pathLength makes 100
 * units the full ring, and the rotation puts the start at the top.
 */
import { Component, computed, input } from '@angular/core';

/** In per cent of the ring. */
const GAP = 1;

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
        <circle
          r="36"
          pathLength="100"
          [style.stroke]="slice.color"
          [attr.stroke-dasharray]="slice.length + ' 100'"
          [attr.stroke-dashoffset]="-slice.start"
        />
      }
    </svg>
  `,
  styles: `
    svg {
      display: block;
      transform: rotate(-90deg);
    }
    circle {
      fill: none;
      stroke-width: 15px;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class HeatpumpSplitGraphComponent {
  readonly hpSplitData = input.required<Slice[]>();

  protected readonly slices = computed(() => {
    // Without zero shares the total of a non-empty list can't be 0, so the division below holds.
    const slices = this.hpSplitData().filter(({ percentage }) => percentage > 0);
    const total = slices.reduce((sum, { percentage }) => sum + percentage, 0);
    const gap = slices.length > 1 ? GAP : 0;
    let end = 0;
    return slices.map(({ percentage, color }) => {
      const start = end;
      end += (percentage / total) * 100;
      // Shares of 75 and 25 start at 0 and 75 and get lengths 74 and 24. A share of 0.4 would drop
      // to -0.6 after the gap, so it keeps half a gap, 0.5.
      return { color, start, length: Math.max(gap / 2, end - start - gap) };
    });
  });
}
