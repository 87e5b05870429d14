import { Component, input } from '@angular/core';
import { Tooltip } from '../../../ui-kit/charts/chart-spec';

/** The values of one hour. They stand above the chart, where no finger covers them. */
@Component({
  selector: 'app-current-chart-data',
  template: `
    @for (item of values().items; track $index) {
      <p>
        <span class="label" [textContent]="$first ? values().title : item.label"></span>
        <span>
          @if (item.color) {
            <i [style.background]="item.color"></i>
          }
          <b [textContent]="item.value"></b> {{ item.unit }}
        </span>
      </p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px 16px;
      justify-content: space-between;
    }
    p {
      display: grid;
      font: var(--kvd-text-caption);
      white-space: nowrap;
    }
    p + p {
      text-align: end;
    }
    .label {
      color: var(--color-text-secondary);
    }
    b {
      font: var(--kvd-text-value);
    }
    i {
      display: inline-block;
      width: 8px;
      height: 8px;
      margin-right: 6px;
      border-radius: 50%;
      vertical-align: 0.45em;
    }
  `,
})
export class CurrentChartDataComponent {
  readonly values = input.required<Tooltip>();
}
