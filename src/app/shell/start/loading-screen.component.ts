import { Component } from '@angular/core';

/** The same picture as the page shows before the application runs; its styles are the page's own. */
@Component({
  selector: 'app-loading-screen',
  template: '<div class="app-loading-spinner"><i></i><i></i><i></i><i></i></div>',
  host: { role: 'progressbar', '[attr.aria-label]': 'label' },
  styles: ':host { position: relative; z-index: 1000; }',
})
export class LoadingScreenComponent {
  protected readonly label = $localize`Loading`;
}
