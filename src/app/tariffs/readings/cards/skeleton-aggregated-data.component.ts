import { Component } from '@angular/core';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';

/** Stands in for the two totals of a card. */
@Component({
  selector: 'app-energy-readings-skeleton-aggregated-data',
  imports: [SkeletonBoneComponent],
  template: `
    <app-skeleton-bone width="84px" height="27px" />
    <app-skeleton-bone width="84px" height="27px" />
    <app-skeleton-bone width="61px" height="14px" />
    <app-skeleton-bone width="61px" height="14px" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 84px 84px;
      gap: 7px 32px;
    }
  `,
})
export class SkeletonAggregatedDataComponent {}
