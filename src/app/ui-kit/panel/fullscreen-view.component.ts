/*
 * Shows projected content in a block of full height that scrolls by itself.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'kivo-fullscreen-view',
  template: '<ng-content />',
  styles: ':host { display: block; height: 100%; overflow: auto; }',
})
export class FullscreenViewComponent {}
