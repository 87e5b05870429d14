/*
 * Draws grey placeholders for the two figures of a graph header, one for cost and one for
 * consumption, and gives the one that matches the input the active background, so that the choice
 * is already visible before there are figures to show.
 */
import { Component, input } from '@angular/core';
import { ConsumptionType } from '../../core/energy/consumption';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';

@Component({
  selector: 'app-skeleton-vly-consumption-graph-header',
  imports: [SkeletonBoneComponent],
  template: `
    @for (type of ['costInCents', 'consumption']; track type) {
      <div class="item" [class.active]="type === consumptionType()">
        <app-skeleton-bone width="84px" height="27px" borderRadius="9px" />
        <app-skeleton-bone width="61px" height="14px" />
      </div>
    }
  `,
  styleUrl: './graph-header.css',
  styles: `
    .item {
      display: grid;
      gap: 4px;
    }
    .active {
      background: var(--color-background-tertiary-lvl-0);
    }
  `,
})
export class SkeletonGraphHeaderComponent {
  readonly consumptionType = input.required<ConsumptionType>();
}
