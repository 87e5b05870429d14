import { Component } from '@angular/core';
import { now } from '../../../base/time/date-time';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { hourlyPoints } from './day-series';
import { TimeSeriesComboChartComponent } from './time-series-combo-chart.component';

const VALUES = [10, -6, -10, 10, 16, 26, 42, 66, 83, 61, 49, 61, 73, 39, 16, 10, 14, 39, 64, 87, 64, 35, 21, 16];

@Component({
  selector: 'app-cost-of-heat-skeleton',
  imports: [CardComponent, SkeletonBoneComponent, TimeSeriesComboChartComponent],
  template: `
    <app-card backgroundColor="secondary-lvl-1" aria-hidden="true" [showShadow]="false">
      <div class="blocks">
        <div class="lines">
          <app-skeleton-bone width="140px" height="22px" />
          <app-skeleton-bone width="195px" />
        </div>
        <div class="row">
          <app-skeleton-bone width="80px" height="32px" borderRadius="16px" />
          <app-skeleton-bone width="80px" height="32px" borderRadius="16px" />
          <app-skeleton-bone width="80px" height="32px" borderRadius="16px" />
        </div>
        <div class="lines">
          <app-skeleton-bone width="90px" />
          <div class="row">
            <app-skeleton-bone width="100px" height="34px" borderRadius="17px" />
            <app-skeleton-bone width="110px" />
          </div>
        </div>
        <app-time-series-combo-chart isLoading [primaryDataInput]="series" [selectedDate]="today" />
        <div class="lines">
          <app-skeleton-bone height="24px" borderRadius="6px" />
          <div class="row">
            <app-skeleton-bone width="90px" height="14px" />
            <app-skeleton-bone width="110px" height="14px" />
          </div>
        </div>
        <div class="lines">
          <app-skeleton-bone width="95%" height="22px" />
          <app-skeleton-bone width="70%" />
          <app-skeleton-bone width="90%" />
          <app-skeleton-bone width="90%" />
        </div>
      </div>
    </app-card>
  `,
  styles: `
    .blocks,
    .lines {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }
    .lines {
      gap: 4px;
    }
    .row {
      display: flex;
      gap: 8px;
      align-items: end;
    }
  `,
})
export class CostOfHeatSkeletonComponent {
  protected readonly today = now();
  protected readonly series = {
    id: 'cost-of-heat-skeleton',
    data: hourlyPoints(this.today, (hour) => VALUES[hour % VALUES.length]),
    unit: 'ct',
  };
}
