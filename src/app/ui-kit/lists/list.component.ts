import { Component, input } from '@angular/core';

/** A rounded group of rows. */
@Component({
  selector: 'app-list',
  template: '<ng-content />',
  styleUrl: './list.component.css',
  host: { '[class.elevation-level-1]': 'elevationLevel() === 1' },
})
export class ListComponent {
  readonly elevationLevel = input<0 | 1>(0);
}
