/*
 * Turns two angles into CSS rotations of an inline SVG. Both inputs pass through upTo first, so
 * the template gets a number it can draw even while a field is empty.
 */
import { Component, input } from '@angular/core';

/**
 * NaN is falsy and becomes 0. Math.min alone would hand it on and make the transform invalid. With
 * a limit of 360, 361 gives 360.
 */
const upTo = (most: number) => (degrees: number) => Math.min(degrees || 0, most);

/** A compass and a panel seen from the side, which turn with what is typed. */
@Component({
  selector: 'app-panel-group-picture',
  template: `
    <svg viewBox="0 0 240 104" width="240" height="104" aria-hidden="true">
      <g transform="translate(56 52)">
        <circle class="ground" r="50" />
        <text y="-35" i18n="Short for north|">N</text>
        <path class="faint" d="M43 0h-5M-43 0h5M0 43v-5" />
        <g class="turns" [style.transform]="'rotate(' + azimuth() + 'deg)'">
          <rect x="-16" y="-6" width="32" height="18" rx="2.5" />
          <path d="M-5.3-6v18M5.3-6v18M0-6v-14" />
          <circle class="dot" cy="-25" r="4" />
        </g>
      </g>
      <g transform="translate(184 52)">
        <circle class="ground" r="50" />
        <path class="faint" d="M-34 24h68" />
        <circle class="dot" cx="-24" cy="-22" r="4" />
        <g transform="translate(-22 24)">
          <rect class="turns" y="-6" width="52" height="6" rx="2.5" [style.transform]="'rotate(' + -tilt() + 'deg)'" />
        </g>
      </g>
    </svg>
  `,
  styles: `
    svg {
      display: block;
      margin: auto;
      fill: none;
      stroke: currentColor;
      stroke-width: 2;
      stroke-linecap: round;
    }
    .ground {
      fill: var(--color-background-secondary-lvl-0);
      stroke: none;
    }
    .faint {
      stroke: var(--color-chart-axis);
    }
    .dot,
    text {
      fill: currentColor;
      stroke: none;
      font: 600 11px var(--kvd-font);
      text-anchor: middle;
    }
    @media (prefers-reduced-motion: no-preference) {
      .turns {
        transition: transform var(--kvd-duration-sheet) var(--kvd-ease-out);
      }
    }
  `,
})
export class PanelGroupPictureComponent {
  /**
   * The panel's dot lies under the N at 0 and CSS turns clockwise, so 90 points east and 180
   * south.
   */
  readonly azimuth = input.required({ transform: upTo(360) });
  /**
   * The template negates this because positive angles turn clockwise. At 30 the right end of the
   * panel rises, and at 90 the panel stands upright.
   */
  readonly tilt = input.required({ transform: upTo(90) });
}
