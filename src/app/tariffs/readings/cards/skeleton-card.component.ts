import { Component } from '@angular/core';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { SkeletonAggregatedDataComponent } from './skeleton-aggregated-data.component';

/** Stands in for the cards until the first readings are there. */
@Component({
  selector: 'app-energy-readings-skeleton-card',
  imports: [CardComponent, SkeletonAggregatedDataComponent, SkeletonBoneComponent],
  template: `
    <app-card backgroundColor="secondary-lvl-1" [showShadow]="false">
      <div class="bones">
        <app-skeleton-bone width="143px" height="17px" />
        <app-skeleton-bone width="195px" height="14px" />
        <app-energy-readings-skeleton-aggregated-data />
        <div class="columns">
          @for (height of heights; track $index) {
            <app-skeleton-bone width="5px" [height]="height + '%'" />
          }
        </div>
        <app-skeleton-bone class="legend" width="223px" height="14px" />
      </div>
    </app-card>
  `,
  styles: `
    .bones {
      display: flex;
      flex-direction: column;
      gap: 12px;
    }
    .columns {
      display: flex;
      align-items: flex-end;
      justify-content: space-around;
      height: 250px;
      padding-bottom: 20px;
    }
    .legend {
      align-self: center;
    }
  `,
})
export class SkeletonCardComponent {
  /** A day as most homes have it: little at night, more in the morning, most in the evening. */
  protected readonly heights = [
    16, 14, 12, 12, 14, 20, 36, 48, 40, 30, 26, 28, 36, 32, 26, 28, 38, 54, 68, 74, 62, 46, 32, 22,
  ];
}
