import { NgTemplateOutlet } from '@angular/common';
import { Component, booleanAttribute, input, output } from '@angular/core';
import { ButtonComponent } from '../buttons/button.component';
import { DialogComponent } from './dialog.component';

/**
 * A question with two answers, or a `message` with one button. It is open for as long as it exists, so its owner takes
 * it away after `confirmed` or `cancelled`. Content follows `text`, for what needs markup.
 */
@Component({
  selector: 'app-confirm-dialog',
  imports: [ButtonComponent, DialogComponent, NgTemplateOutlet],
  templateUrl: './confirm-dialog.component.html',
  styleUrl: './confirm-dialog.component.css',
})
export class ConfirmDialogComponent {
  readonly titleText = input.required<string>();
  readonly text = input('');
  readonly width = input<string>();
  readonly confirmText = input($localize`OK`);
  readonly cancelText = input($localize`Cancel`);
  /** A message has nothing to cancel: Escape and the backdrop count as its one button. */
  readonly message = input(false, { transform: booleanAttribute });
  readonly destructive = input(false, { transform: booleanAttribute });
  /** Cancelling is the advised answer, and looks like the main button. */
  readonly advisesCancel = input(false, { transform: booleanAttribute });
  /** The question cannot be answered with yes yet. */
  readonly confirmDisabled = input(false, { transform: booleanAttribute });
  /** The main button stands above the other. Labels that do not fit side by side do so by themselves. */
  readonly stacked = input(false, { transform: booleanAttribute });
  /** While the answer is being carried out the dialog takes no other. */
  readonly busy = input(false, { transform: booleanAttribute });
  /** When set, neither Escape nor the backdrop closes the dialog. */
  readonly buttonsOnly = input(false, { transform: booleanAttribute });

  readonly confirmed = output();
  readonly cancelled = output();

  protected answer(isYes: boolean): void {
    if (this.busy() || (isYes && this.confirmDisabled())) return;
    (isYes ? this.confirmed : this.cancelled).emit();
  }

  protected dismiss(): void {
    if (!this.buttonsOnly()) this.answer(this.message());
  }
}
