import { Component, OnInit, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { DetailedFeedback, DetailedFeedbackComponent } from '../../../ui-kit/feedback/detailed-feedback.component';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from '../overview/flow-screen.component';
import { feedbackCategories } from './feedback-categories';
import { injectFinishedInstruction } from './finished-instruction';

@Component({
  selector: 'app-instruction-feedback',
  imports: [ButtonComponent, DetailedFeedbackComponent, FlowScreenComponent],
  template: `
    <app-flow-screen i18n-heading heading="Help us improve the installation" [hasClose]="false">
      <p i18n>Which parts could have been easier?</p>
      @for (categories of blocks(); track $index) {
        <app-detailed-feedback [categories]="categories" (updateFeedback)="feedback = $event" />
      }
      <button type="button" kivoButton i18n (click)="finish(feedback)">Send feedback</button>
      <button type="button" kivoButton="tertiary" i18n (click)="finish(undefined)">Skip</button>
    </app-flow-screen>
  `,
})
export class InstructionFeedbackComponent implements OnInit {
  private readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);
  private readonly rating = inject(ActivatedRoute).snapshot.queryParamMap.get('rating');
  private readonly instruction = toSignal(injectFinishedInstruction());
  private isReported = false;

  protected readonly blocks = computed(() => feedbackCategories(this.flow, this.instruction()?.instructionType));
  protected feedback?: DetailedFeedback;

  ngOnInit(): void {
    if (!this.rating) this.flow.completeFlow();
  }

  protected finish(feedback: DetailedFeedback | undefined): void {
    if (this.rating && !this.isReported) {
      if (feedback) this.tracker.submitCustomerFeedbackComment(this.rating, feedback.categories, feedback.comment);
      else this.tracker.skipCustomerFeedbackComment(this.rating);
    }
    this.isReported = true;
    this.flow.completeFlow();
  }
}
