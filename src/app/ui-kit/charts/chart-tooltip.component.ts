/*
 * Presents the same tooltip twice: as one line of text for screen readers and as elements on the
 * screen. Notes go only into the spoken text and colours only into the visible one, so a meaning
 * carried by a colour needs a note as well.
 */
import { Component, input } from '@angular/core';
import { Tooltip } from './chart-spec';

/** The tooltip as a screen reader says it. */
export const tooltipText = ({ title, items }: Tooltip): string =>
  [title, ...items.map(({ label, value, unit, note }) => `${label}: ${[value, unit, note].filter(Boolean).join(' ')}`)]
    .filter(Boolean)
    .join(', ');

/**
 * The look becomes the class of the host element, where the style sheet can pick the arrangement;
 * the markup is the same for each look.
 */
@Component({
  selector: 'app-chart-tooltip',
  template: `
    @if (tooltip().title; as title) {
      <span class="title">{{ title }}</span>
    }
    @for (item of tooltip().items; track $index) {
      <span class="item" [class.has-color]="item.color" [style.--color]="item.color">
        <span class="label">{{ item.label }}</span>
        <span class="value">
          {{ item.value }}
          @if (item.unit) {
            <span class="unit">{{ item.unit }}</span>
          }
        </span>
      </span>
    }
  `,
  styleUrl: './chart-tooltip.component.css',
  host: { '[class]': 'tooltip().look ?? "rows"' },
})
export class ChartTooltipComponent {
  readonly tooltip = input.required<Tooltip>();
}
