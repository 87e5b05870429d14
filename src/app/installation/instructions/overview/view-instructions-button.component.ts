import { Component, inject, input, output, signal } from '@angular/core';
import { AccountService } from '../../../core/account/account.service';
import { Instruction } from '../../../core/instructions/instruction';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { DialogComponent } from '../../../ui-kit/dialog/dialog.component';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstallationFlowService } from '../flow/installation-flow.service';

/** Warns support staff, who all read English. */
@Component({
  selector: 'app-support-flow-traversal-dialog',
  imports: [ButtonComponent, DialogComponent],
  template: `
    <!-- eslint-disable @angular-eslint/template/i18n -->
    <app-dialog minWidth="min(480px, 100vw - 32px)" (close)="answer(false)">
      <h2 class="dialog-title" lang="en">Customer home</h2>
      <p class="dialog-content" lang="en">
        You are traversing the instructions inside a customer home. All progress is visible to the customer.
      </p>
      <div class="dialog-buttons" lang="en">
        <button type="button" kivoButton="secondary" (click)="answer(false)">Go back</button>
        <button type="button" kivoButton (click)="answer(true)">Continue</button>
      </div>
    </app-dialog>
  `,
  styles: ':host { display: none; }',
})
export class SupportFlowTraversalDialogComponent {
  private readonly tracker = inject(InstallationDatadogRumService);

  readonly confirmed = output<boolean>();

  protected answer(isConfirmed: boolean): void {
    if (isConfirmed) this.tracker.trackSupportViewInstructionsConfirm();
    else this.tracker.trackSupportViewInstructionsCancel();
    this.confirmed.emit(isConfirmed);
  }
}

/** Opens the steps of an instruction, or asks whether to resume those that have been begun. */
@Component({
  selector: 'app-view-instructions-button',
  imports: [ButtonComponent, SupportFlowTraversalDialogComponent],
  template: `
    <button type="button" kivoButton i18n (click)="view()">View instructions</button>
    @if (warnsSupport()) {
      <app-support-flow-traversal-dialog (confirmed)="warnsSupport.set(false); $event && open()" />
    }
  `,
  styles: ':host { display: grid; }',
})
export class ViewInstructionsButtonComponent {
  private readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);
  private readonly account = inject(AccountService);

  readonly instruction = input.required<Instruction>();
  protected readonly warnsSupport = signal(false);

  protected view(): void {
    this.tracker.setInstructions(this.instruction());
    if (this.instruction().instructionType === 'BRIDGING') this.tracker.trackClickViewBridgingInstructions();
    else this.tracker.trackClickViewInstructions();
    if (this.account.isCustomerSupport()) this.warnsSupport.set(true);
    else this.open();
  }

  protected open(): void {
    const instruction = this.instruction();
    if (instruction.progress === 'IN_PROGRESS')
      this.flow.navigateToState('RESUME_INSTRUCTION', false, { instructionId: instruction.id });
    else this.flow.navigateToInstructionFlow(instruction.device, instruction);
  }
}
