import { Component, computed, input } from '@angular/core';

const SIZE = 48;
const STROKE = 4;
const CENTRE = SIZE / 2;
const RADIUS = CENTRE - STROKE;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;

/** A picture that is opaque along the share of the ring, clockwise from twelve o'clock. */
function arcMask(share: number): string {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${SIZE} ${SIZE}">` +
    `<circle cx="${CENTRE}" cy="${CENTRE}" r="${RADIUS}" fill="none" stroke="white" stroke-width="${STROKE}" ` +
    `stroke-linecap="round" stroke-dasharray="${CIRCUMFERENCE}" stroke-dashoffset="${CIRCUMFERENCE * (1 - share)}" ` +
    `transform="rotate(-90 ${CENTRE} ${CENTRE})"/></svg>`;
  return `url("data:image/svg+xml;utf8,${encodeURIComponent(svg)}")`;
}

/** SVG has no conic gradient, so the arc is a painted layer behind a mask. At twice its size the mask's edge is sharp. */
@Component({
  selector: 'app-velino-state-donut',
  template: `
    <svg viewBox="0 0 48 48" aria-hidden="true"><circle cx="24" cy="24" r="20" /></svg>
    @if (active()) {
      <span class="arc" [style.--arc]="mask()"></span>
    }
    {{ active() }}/{{ total() }}
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      flex: none;
      place-items: center;
      width: 48px;
      height: 48px;
      font-size: 12px;
      font-weight: 700;
      letter-spacing: -0.04em;
    }
    svg {
      position: absolute;
      inset: 0;
      fill: none;
      stroke: var(--color-background-primary-lvl-1);
      stroke-width: 4;
    }
    .arc {
      position: absolute;
      inset: -24px;
      scale: 0.5;
      background: var(--velino-gradient-conic);
      -webkit-mask: var(--arc) center / contain;
      mask: var(--arc) center / contain;
    }
  `,
})
export class VelinoStateDonutComponent {
  readonly active = input.required<number>();
  readonly total = input.required<number>();
  protected readonly mask = computed(() => arcMask(this.active() / this.total()));
}
