/*
 * Shows the projected content as a block in the secondary text colour.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'app-card-body',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      color: var(--color-text-secondary);
    }
  `,
})
export class CardBodyComponent {}
