import { Component } from '@angular/core';

/** A card that holds bones. */
@Component({
  selector: 'app-skeleton-bone-container',
  template: `<ng-content />`,
  styleUrls: ['./skeletons.css'],
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 8px;
      width: 100%;
      padding: 16px;
      border-radius: 12px;
      background: var(--skeleton-background);
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class SkeletonBoneContainerComponent {}
