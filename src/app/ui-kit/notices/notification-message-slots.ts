/*
 * Marks the parts of a notice that a caller projects; each class is also the token by which the
 * notice finds that part with `contentChild`.
 */
import { Component, input } from '@angular/core';

/**
 * Both sizes grow with the root font and stop together: a 16px root gives 13px on an 18px line,
 * and from 32px on it stays at 26px on 36px.
 */
@Component({
  selector: 'app-notification-message-title',
  template: '<h2><ng-content /></h2>',
  styles: `
    :host {
      display: block;
    }

    h2 {
      margin: 0;
      font-size: min(0.8125rem, 26px);
      font-weight: 500;
      line-height: min(1.125rem, 36px);
      color: var(--color-text-primary);
    }
  `,
})
export class NotificationMessageTitleComponent {}

@Component({
  selector: 'app-notification-message-subtitle',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      font-size: min(0.8125rem, 26px);
      font-weight: 400;
      line-height: min(1.125rem, 36px);
      color: var(--color-text-primary);
    }
  `,
})
export class NotificationMessageSubtitleComponent {}

/** A picture of the caller's own in place of the type's icon. */
@Component({
  selector: 'app-notification-message-icon',
  template: '<ng-content />',
  styles: `
    :host {
      display: grid;
      place-items: center;
      flex: none;
      margin-right: 16px;
      overflow: hidden;
      color: currentColor;
    }
  `,
  host: { '[style.max-width.px]': 'width()', '[style.max-height.px]': 'height()' },
})
export class NotificationMessageIconComponent {
  /**
   * Upper limits in pixels, not a fixed size: a smaller picture stays small, and what exceeds them
   * is cut off by `overflow: hidden`.
   */
  readonly width = input(40);
  readonly height = input(40);
}

@Component({ selector: 'app-notification-message-button-text', template: '<ng-content />' })
export class NotificationMessageButtonTextComponent {}
