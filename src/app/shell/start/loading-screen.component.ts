import { Component } from '@angular/core';

/** The same picture as the page shows before the application runs; its styles are the page's own. */
@Component({
  selector: 'app-loading-screen',
  template: '<div class="app-loading-spinner"><i></i><i></i><i></i><i></i></div>',
  host: { role: 'progressbar', 'i18n-aria-label': '', 'aria-label': 'Loading' },
  styles: ':host { position: relative; z-index: 1000; }',
})
export class LoadingScreenComponent {}
