import { Component, input, output } from '@angular/core';
import { AppRequiredDialogComponent } from '../../../ui-kit/dialog/app-required-dialog.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { RequestFailedDialogComponent } from '../dialogs/request-failed-dialog.component';
import { CodeProblem } from '../codes/code-step';

/** Says why a code leads nowhere, and what to do next. */
@Component({
  selector: 'app-code-problem-dialog',
  imports: [AppRequiredDialogComponent, ConfirmDialogComponent, RequestFailedDialogComponent],
  templateUrl: './code-problem-dialog.component.html',
})
export class CodeProblemDialogComponent {
  readonly problem = input<CodeProblem>();
  readonly closed = output();
  /** The user wants to know how a device leaves another home. */
  readonly help = output();
}
