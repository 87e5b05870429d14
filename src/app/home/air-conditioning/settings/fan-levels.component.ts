/*
 * Draws a rising row of bars, one for each numbered fan level on offer, and highlights those up to
 * the present level. The available levels pick the layout and the current level sets the opacity.
 */
import { Component, computed, input } from '@angular/core';

const WIDTH = 31;
const HEIGHT = 10;
/** The wedge is this high at its left end. */
const RISE = 6.25;

/** Where the bars begin and end, by their number. */
const BARS: Record<number, readonly (readonly [number, number])[] | undefined> = {
  3: [
    [0, 9.53846],
    [10.7308, 20.2692],
    [21.4615, 31],
  ],
  4: [
    [0, 6.5],
    [8, 14.75],
    [16.25, 23],
    [24.5, 31],
  ],
  5: [
    [0, 4.80005],
    [6.30005, 11.1],
    [12.6, 17.4],
    [18.9, 23.7],
    [25.2, 31],
  ],
};

/**
 * In SVG, y grows downwards: the edge runs from 6.25 at x = 0 to 0 at x = 31, so the bars grow
 * from 3.75 to 10 high.
 */
const top = (x: number): number => RISE * (1 - x / WIDTH);

/**
 * Names such as AUTO do not count. An unknown list is taken as three levels.
 */
export const numberOfFanLevels = (levels: readonly string[] | undefined): number =>
  levels ? levels.filter((level) => /^LEVEL[1-5]$/.test(level)).length : 3;

/** How strong the fan blows: a rising row of bars. */
@Component({
  selector: 'app-fan-levels',
  template: `
    <svg viewBox="0 0 31 10" fill="currentColor" aria-hidden="true" [attr.height]="height()" [attr.width]="width()">
      @for (path of bars(); track $index) {
        <path [attr.d]="path" [attr.opacity]="currentLevel() > $index ? 1 : 0.45" />
      }
    </svg>
  `,
  styles: ':host { display: inline-flex; }',
})
export class FanLevelsComponent {
  readonly height = input<number | string>(HEIGHT);
  readonly width = input<number | string>(WIDTH);
  readonly availableFanLevels = input.required<readonly string[] | undefined>();
  readonly currentFanLevel = input.required<string | undefined>();

  /**
   * LEVEL2 gives 2, which lights the bars with index 0 and 1. Other names give 0, and all bars
   * stay faint.
   */
  protected readonly currentLevel = computed(() => Number(/^LEVEL(\d)$/.exec(this.currentFanLevel() ?? '')?.[1] ?? 0));
  /**
   * Counts without a layout, such as 2, give no bars.
   */
  protected readonly bars = computed(() =>
    (BARS[numberOfFanLevels(this.availableFanLevels())] ?? []).map(
      ([from, to]) => `M${from} ${HEIGHT}V${top(from)}L${to} ${top(to)}V${HEIGHT}z`,
    ),
  );
}
