import { Component } from '@angular/core';

/** The column that every screen stands in. It leaves room for the tab bar below. */
@Component({
  selector: 'kivo-view-container',
  template: '<ng-content />',
  styleUrl: './view-container.component.css',
})
export class ViewContainerComponent {}
