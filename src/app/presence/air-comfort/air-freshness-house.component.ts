import { Component, computed, input } from '@angular/core';
import { SvgPathFixerDirective } from '../../ui-kit/icons/svg-path-fixer.directive';
import { AirFreshnessLevel } from './comfort';

const FAIR = '#e0a52b';
const COLORS = {
  UNKNOWN: { border: '#678796', from: '#e9edf2', to: '#a9b8c6' },
  FAIR: { border: FAIR, from: '#fff3d6', to: FAIR },
  FRESH: { border: '#1f9d63', from: '#e2f7ec', to: '#62cf9b' },
};

@Component({
  selector: 'app-air-freshness-house',
  imports: [SvgPathFixerDirective],
  template: `
    <svg appSvgPathFixer viewBox="0 0 200 187" aria-hidden="true">
      <linearGradient id="houseGradient" x1="0" y1="0" x2="1" y2="1">
        <stop offset="0%" [attr.stop-color]="colors().from" />
        <stop offset="100%" [attr.stop-color]="colors().to" />
      </linearGradient>
      <path
        d="M8 80a26 26 0 0 1 10.5-21L84.5 9a26 26 0 0 1 31 0L142 29V21a8 8 0 0 1 8-8h12a8 8 0 0 1 8 8v29l11.5 9A26 26 0 0 1 192 80v77a30 30 0 0 1-30 30H38a30 30 0 0 1-30-30z"
        [attr.fill]="colors().border"
      />
      <path
        d="M13 80a21 21 0 0 1 8.5-17l66-50a21 21 0 0 1 25 0l66 50A21 21 0 0 1 187 80v77a25 25 0 0 1-25 25H38a25 25 0 0 1-25-25z"
        fill="url(#houseGradient)"
      />
      <g class="air" transform="translate(42 50) scale(4.8)">
        <path d="M4 10h10.5a2.7 2.7 0 1 0-2.6-3.5M4 14h13.5a2.5 2.5 0 1 1-2.4 3.2" />
        <circle cx="6.2" cy="18.4" r="1.2" />
      </g>
    </svg>
  `,
  styles: `
    svg {
      display: block;
    }
    .air {
      fill: var(--color-ink);
    }
    .air path {
      fill: none;
      stroke: var(--color-ink);
      stroke-width: 1;
      stroke-linecap: round;
    }
  `,
})
export class AirFreshnessHouseComponent {
  readonly airFreshnessValue = input<AirFreshnessLevel>('UNKNOWN');

  protected readonly colors = computed(() => COLORS[this.airFreshnessValue()] ?? COLORS.FRESH);
}
