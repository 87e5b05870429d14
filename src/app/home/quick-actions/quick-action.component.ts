import { Component, booleanAttribute, input, output } from '@angular/core';
import { dropRepeatedClicks } from '../../ui-kit/buttons/drop-repeated-clicks';
import { LoadingSpinnerComponent } from '../../ui-kit/buttons/loading-spinner.component';

/** One button of the toolbar: an icon in a disc, what it does, and where or for how long. */
@Component({
  selector: 'app-quick-action',
  imports: [LoadingSpinnerComponent],
  template: `
    <button type="button" [class.is-acting]="isActing()" [disabled]="disabled()" (click)="pressed.emit()">
      <span class="disc">
        @if (isActing() && disabled()) {
          <app-loading-spinner />
        } @else {
          <ng-content />
        }
      </span>
      <span>
        <span class="name">{{ name() }}</span>
        @if (caption()) {
          <span class="caption">{{ caption() }}</span>
        }
      </span>
    </button>
  `,
  styleUrl: './quick-action.component.css',
})
export class QuickActionComponent {
  readonly name = input.required<string>();
  readonly caption = input<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Set on the button that the user has pressed, until its action ends. */
  readonly isActing = input(false);
  readonly pressed = output();

  constructor() {
    dropRepeatedClicks();
  }
}
