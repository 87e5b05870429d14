/*
 * Frames projected content as a flex child that neither grows nor shrinks and is centred on the
 * cross axis.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'app-card-thumbnail',
  template: '<ng-content />',
  styles: `
    :host {
      position: relative;
      display: block;
      flex: none;
      align-self: center;
      margin-right: 16px;
      padding: 0 16px;
    }
  `,
})
export class CardThumbnailComponent {}
