import { Component } from '@angular/core';

/** Stands where a quick action will be. */
@Component({
  selector: 'app-placeholder-quick-action',
  template: '<i class="disc"></i><span><i></i><i></i></span>',
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      height: 68px;
      padding: 0 18px 0 14px;
      border-radius: var(--kvd-radius-l);
      background: var(--color-background-secondary-lvl-0);
      animation: placeholder-pulse 1s ease-out infinite alternate;
    }
    i {
      display: block;
      width: 109px;
      height: 16px;
      border-radius: 8px;
      background: var(--color-bone);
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
    @keyframes placeholder-pulse {
      to {
        opacity: 0.4;
      }
    }
    @media (prefers-reduced-motion: reduce) {
      :host {
        animation: none;
      }
    }
  `,
})
export class PlaceholderQuickActionComponent {}
