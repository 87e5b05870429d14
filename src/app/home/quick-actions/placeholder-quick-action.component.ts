import { Component } from '@angular/core';

/** Stands where a quick action will be. */
@Component({
  selector: 'app-placeholder-quick-action',
  template: '<i class="disc"></i><span><i></i><i></i></span>',
  styleUrl: '../../ui-kit/tiles/placeholder.css',
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      height: 68px;
      padding: 0 18px 0 14px;
    }
    i {
      display: block;
      width: 109px;
      height: 16px;
    }
    .disc {
      width: 32px;
      height: 32px;
      border-radius: 50%;
    }
    i + i {
      width: 82px;
      height: 12px;
      margin-top: 6px;
    }
  `,
})
export class PlaceholderQuickActionComponent {}
