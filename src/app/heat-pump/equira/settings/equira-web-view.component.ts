import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { SingleViewComponent } from '../../../ui-kit/panel/single-view.component';

/** Gives the whole screen to the pages that the phone app opens outside its tabs. */
@Component({
  selector: 'app-equira-web-view',
  imports: [RouterOutlet, SingleViewComponent],
  template: '<kivo-single-view><router-outlet /></kivo-single-view>',
  styles: ':host { display: block; height: 100%; }',
})
export class EquiraWebViewComponent {}
