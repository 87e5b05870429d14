/*
 * Tells the user that a manufacturer or model is not in the database, and reports the OK button
 * and the Escape key as separate outputs. It writes and closes nothing itself, so both outcomes
 * lie with its owner.
 */
import { Component, input, output } from '@angular/core';
import { ButtonComponent } from '../../../../ui-kit/buttons/button.component';
import { DialogComponent } from '../../../../ui-kit/dialog/dialog.component';

/** The dialog's button records a boiler without a model, so neither Escape nor the backdrop may stand in for it. */
@Component({
  selector: 'app-could-not-find-dialog',
  imports: [ButtonComponent, DialogComponent],
  template: `
    <app-dialog width="280px">
      <h2 class="dialog-title">
        @if (missing() === 'manufacturer') {
          <ng-container i18n>Couldn’t find manufacturer</ng-container>
        } @else {
          <ng-container i18n>Couldn’t find model</ng-container>
        }
      </h2>
      <div class="dialog-content">
        @if (missing() === 'manufacturer') {
          <p i18n>
            This manufacturer isn’t in our database yet. We’re currently working on adding more manufacturers to it.
          </p>
        } @else {
          <p i18n>This model isn’t in our database yet. We’re currently working on adding more models to it.</p>
        }
        <p i18n>Don’t worry. This will not affect how kivo⁠° works.</p>
      </div>
      <div class="dialog-buttons">
        <button type="button" kivoButton i18n (click)="confirmation.emit()">OK</button>
      </div>
    </app-dialog>
  `,
  styles: `
    p + p {
      margin-top: 1em;
    }
  `,
  host: { '(document:keydown.escape)': 'escape.emit()' },
})
export class CouldNotFindDialogComponent {
  /**
   * Selects the title and the first paragraph. The controller step ends up with the model wording
   * too, since the flow service sets 'model' for it.
   */
  readonly missing = input.required<'manufacturer' | 'model'>();
  readonly confirmation = output();
  /**
   * The key is listened for on the document, so it is noticed even when the focus is outside the
   * dialog.
   */
  readonly escape = output();
}
