import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { SingleViewComponent } from '../../ui-kit/panel/single-view.component';

/** The "more" tab shows one page at a time, on every screen. */
@Component({
  selector: 'app-more-tab',
  imports: [RouterOutlet, SingleViewComponent],
  template: '<kivo-single-view role="main"><router-outlet /></kivo-single-view>',
  styles: ':host { display: block; height: 100%; }',
})
export class MoreTabComponent {}
