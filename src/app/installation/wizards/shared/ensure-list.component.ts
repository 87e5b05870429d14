import { Component, input } from '@angular/core';
import { StepNoticeComponent } from './step-notice.component';

/** What to check after a failure: the `li` elements that are put into it. Anything else follows below the list. */
@Component({
  selector: 'app-ensure-list',
  imports: [StepNoticeComponent],
  template: `
    @if (titleText()) {
      <app-step-notice type="error" [titleText]="titleText()" />
    }
    <h3 i18n>Ensure the following:</h3>
    <ul>
      <ng-content select="li" />
    </ul>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }
    ul {
      display: grid;
      gap: 4px;
      padding-inline-start: 1.25em;
      list-style: disc;
      overflow-wrap: anywhere;
    }
    ul:empty {
      display: none;
    }
  `,
})
export class EnsureListComponent {
  /** What has failed, in an error notice above the list. */
  readonly titleText = input('');
}
