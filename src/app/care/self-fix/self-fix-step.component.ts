/*
 * Draws the screen that the `state` input names, with its content looked up in `STEPS`, so that
 * one class serves all ten selectors. Answers and presses go to `SelfFixFlowService`, which
 * decides the next screen and changes the address. Only a button with an outcome goes straight to
 * the shared flow service, since it ends the incident.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { AnswerTilesComponent } from '../flow/answer-tiles.component';
import { FlowPageComponent } from '../flow/flow-page.component';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { MoreOptionsDropdownComponent } from './more-options-dropdown.component';
import { MoreOptionsSheetComponent } from './more-options-sheet.component';
import { SelfFixFlowService } from './self-fix-flow.service';
import { SelfFixFlowState, SelfFixScreen, isResumable, stateSkipMap } from './self-fix-states';
import { STEPS, StepButton } from './self-fix-steps';

/** Any step of the guide. Its paragraphs stand in the template, and the rest in `STEPS`. */
@Component({
  selector: `
    app-power-check, app-power-fix, app-pressure-check, app-pressure-fix, app-fault-code-check,
    app-fault-code-confirmation, app-boiler-reset, app-boiler-reset-suggestion,
    app-self-fix-completed, app-contact-installer
  `,
  imports: [
    AnswerTilesComponent,
    ButtonComponent,
    FlowPageComponent,
    MoreOptionsDropdownComponent,
    MoreOptionsSheetComponent,
  ],
  templateUrl: './self-fix-step.component.html',
  styles: '.banner { display: block; max-width: 100%; height: auto; margin: 24px auto 0; }',
})
export class SelfFixStepComponent {
  private readonly flow = inject(IncidentDetectionSelfFixService);
  protected readonly selfFixFlowService = inject(SelfFixFlowService);

  readonly state = input.required<SelfFixScreen>();

  protected readonly step = computed(() => STEPS[this.state()]);
  /**
   * The two closing screens, `SELF_FIX_COMPLETED` and `CONTACT_INSTALLER`, are not resumable and
   * so have no menu.
   */
  protected readonly hasMenu = computed(() => isResumable(this.state()));
  /**
   * `POWER_FIX`, for example, has a menu but no entry in `stateSkipMap`, so its menu offers no
   * skipping.
   */
  protected readonly canSkip = computed(() => !!stateSkipMap[this.state()]);
  /**
   * `requireSync` throws if the stream has no value at once, and spares the template an undefined
   * state.
   */
  protected readonly isSubmitting = toSignal(this.flow.isSubmittingResponse$, { requireSync: true });

  /**
   * Leaves `skipped` at false, so an answer to a check also clears an earlier skip of that check.
   */
  protected goForward(state: SelfFixFlowState): void {
    this.selfFixFlowService.navigateToState(state);
  }

  /**
   * A target wins over an outcome. The "Done" button of `SELF_FIX_COMPLETED` has neither, and so
   * reaches `done`, which may repeat a failed report before it closes the flow.
   */
  protected press({ to, outcome }: StepButton): void {
    if (to) this.goForward(to);
    else if (outcome) this.flow.finishIncidentAndCloseFlow(outcome);
    else this.selfFixFlowService.done();
  }

  protected bookARepair(event: Event): void {
    event.preventDefault();
    this.goForward('BOOK_A_REPAIR');
  }
}
