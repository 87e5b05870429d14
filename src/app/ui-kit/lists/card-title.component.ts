/*
 * Presents projected content as a level-two heading whose id the surrounding card uses as its
 * label id.
 */
import { Component } from '@angular/core';

let lastId = 0;

@Component({
  selector: 'app-card-title',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      margin: 0 16px 8px 0;
      font-size: min(1.0625rem, 34px);
      font-weight: 500;
      line-height: min(1.375rem, 44px);
    }
  `,
  host: { role: 'heading', 'aria-level': '2', '[id]': 'id' },
})
export class CardTitleComponent {
  /**
   * Counts up before use: the first title is card-title-1.
   */
  readonly id = `card-title-${++lastId}`;
}
