import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TabBarContainerComponent } from './tab-bar-container.component';
import { ViewContainerComponent } from './view-container.component';

/** The frame of all pages in a browser. */
@Component({
  selector: 'app-index',
  imports: [RouterOutlet, TabBarContainerComponent, ViewContainerComponent],
  template: '<kivo-view-container><router-outlet /><app-tab-bar-container /></kivo-view-container>',
})
export class IndexComponent {}
