import { Component, output } from '@angular/core';
import { LoadableBlockComponent } from '../pages/loadable-block.component';

/** Stands in the place of results that could not be loaded. */
@Component({
  selector: 'app-error-and-retry',
  imports: [LoadableBlockComponent],
  template: `<app-loadable-block state="failed" (retry)="retryClick.emit()" />`,
})
export class ErrorAndRetryComponent {
  readonly retryClick = output();
}
