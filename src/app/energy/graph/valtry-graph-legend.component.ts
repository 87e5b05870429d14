/*
 * Lists the series of a graph by name, each with a short line in its colour, or with a note when a
 * series is not drawn for lack of cost data. The entries are derived from the series input, and
 * the template looks up each colour by the entry's id.
 */
import { Component, computed, input } from '@angular/core';
import { SERIES_COLORS, SeriesOptions } from './graph-series';

@Component({
  selector: 'app-valtry-graph-legend',
  template: `
    <ul>
      @for (entry of entries(); track entry.id) {
        <li>
          @if (entry.isDrawn) {
            <span class="line" [class.dashed]="entry.isDashed" [style.color]="colors[entry.id]"></span>
            {{ entry.name }}
          } @else {
            <ng-container i18n>No cost data for {{ entry.name }}</ng-container>
          }
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 12px;
      font: var(--kvd-text-micro);
      color: var(--color-text-secondary);
    }
    li {
      display: flex;
      gap: 5px;
      align-items: center;
    }
    .line {
      width: 12px;
      height: 3px;
      border-radius: 2px;
      background: currentColor;
    }
    .dashed {
      height: 2px;
      background: linear-gradient(90deg, currentColor 38%, transparent 0 62%, currentColor 0);
    }
  `,
})
export class ValtryGraphLegendComponent {
  readonly series = input.required<readonly SeriesOptions[]>();

  protected readonly colors = SERIES_COLORS;
  /**
   * A series with a forecast yields two entries, the second with the id 'forecast' for its own
   * colour. A forecastBeginIndex of 0 adds none, just like a missing one.
   */
  protected readonly entries = computed(() =>
    this.series().flatMap(({ id, name, isDrawn, forecastBeginIndex }) => [
      { id, name, isDrawn, isDashed: id !== 'current' },
      ...(forecastBeginIndex ? [{ id: 'forecast' as const, name: $localize`Forecast`, isDrawn, isDashed: false }] : []),
    ]),
  );
}
