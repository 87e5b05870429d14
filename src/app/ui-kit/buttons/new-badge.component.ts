/*
 * Shows the translatable word "New" as a small badge, whose text grows with the root font size up
 * to 20 px.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'app-new-badge',
  template: `<ng-container i18n="Badge on something that was added lately">New</ng-container>`,
  styles: `
    :host {
      display: inline-block;
      padding: 1px 5px;
      border-radius: 4px;
      font-size: min(0.625rem, 20px);
      font-weight: 600;
      line-height: min(0.75rem, 24px);
      text-transform: uppercase;
      color: var(--color-ink);
      background: #ff9d00;
    }
  `,
})
export class NewBadgeComponent {}
