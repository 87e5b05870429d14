import { Component, input } from '@angular/core';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { ReportListItem } from './report-items';

/** One means of saving. The content is its value. */
@Component({
  selector: 'app-report-list-item',
  imports: [SkeletonBoneComponent],
  template: `
    <img alt="" width="44" height="44" [src]="item().iconHref" />
    <div class="words">
      <h2>{{ item().title }}</h2>
      <p class="value">
        @if (isLoading()) {
          <app-skeleton-bone width="80px" height="1.25em" />
        } @else {
          <ng-content />
        }
      </p>
      <p class="subtitle">{{ item().subtitle }}</p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      align-items: center;
    }
    img {
      flex: none;
      padding: 6px;
    }
    .words {
      flex: 1;
      min-width: 0;
      padding-left: 16px;
      border-left: 1px solid var(--color-border);
      overflow-wrap: break-word;
    }
    h2 {
      font: inherit;
      font-weight: 600;
    }
    .value {
      display: flex;
      flex-wrap: wrap;
      gap: 0 12px;
      align-items: baseline;
      justify-content: space-between;
      font: var(--kvd-text-title-2);
      font-weight: 400;
    }
    .subtitle {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
  `,
})
export class ReportListItemComponent {
  readonly isLoading = input.required<boolean>();
  readonly item = input.required<ReportListItem>();
}
