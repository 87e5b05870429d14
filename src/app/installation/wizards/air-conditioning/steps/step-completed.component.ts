/*
 * Closes the installation with a rating and, after a poor one, with questions about the difficult
 * parts. The rating is tracked at once, but the detailed feedback is held back until the flow ends
 * or the component is destroyed, so that changes to it lead to one report. Both events call
 * sendFeedback, which empties the store and so sends nothing the second time.
 */
import { Component, OnDestroy, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DetailedFeedback, DetailedFeedbackComponent } from '../../../../ui-kit/feedback/detailed-feedback.component';
import { RatingBlockComponent } from '../../../../ui-kit/feedback/rating-block.component';
import { FrimDatadogRumService } from '../flow/frim-datadog-rum.service';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';

enum CompletedSubStep {
  Rating,
  DetailedFeedback,
}

/**
 * The limit is included: a rating of 3 leads to the questions, a rating of 4 stays on the first
 * page.
 */
const BEST_RATING_WITH_QUESTIONS = 3;
/**
 * Leaves the rating visible for a moment before the page changes.
 */
const THANKS_MS = 800;

/** The end of the installation. After a poor rating it asks what was hard. */
@Component({
  selector: 'app-step-completed',
  imports: [STEP_PARTS, DetailedFeedbackComponent, RatingBlockComponent],
  template: `
    @if (subStep() === SubStep.Rating) {
      <app-frim-step i18n-heading heading="Your Frimo is ready" image="completed.svg">
        <p i18n>You can now control your AC from the home screen.</p>
        <app-rating-block (rated)="submitRating($event)" />
        <button kivoButton type="button" [disabled]="isSubmitting()" i18n (click)="close()">Close</button>
      </app-frim-step>
    } @else {
      <app-frim-step i18n-heading heading="Help us improve">
        <p i18n>Which part of the setup was difficult?</p>
        <app-detailed-feedback [categories]="categories" (updateFeedback)="updateDetailedFeedback($event)" />
        <button kivoButton type="button" [disabled]="isSubmitting()" i18n (click)="close()">Done</button>
      </app-frim-step>
    }
  `,
})
export class StepCompletedComponent implements OnDestroy {
  private readonly flow = inject(FrimInstallationFlowService);
  private readonly tracker = inject(FrimDatadogRumService);
  private rating = 0;
  /**
   * The latest answer replaces the one before; undefined while there is nothing to send.
   */
  private feedback?: DetailedFeedback;
  private thanks?: ReturnType<typeof setTimeout>;

  protected readonly SubStep = CompletedSubStep;
  protected readonly subStep = signal(CompletedSubStep.Rating);
  protected readonly isSubmitting = signal(false);
  protected readonly categories = [
    { value: 'WIFI_SETUP', label: $localize`Connecting to Wi-\u2060Fi` },
    { value: 'AC_MATCHING', label: $localize`Setting up the AC` },
  ];

  constructor() {
    // Subscribed in the constructor because takeUntilDestroyed without an argument needs an
    // injection context.
    this.flow.ended$.pipe(takeUntilDestroyed()).subscribe(() => this.sendFeedback());
  }

  ngOnDestroy(): void {
    // Keeps a pending page change from running after the component is gone. Without a timer this
    // does nothing.
    clearTimeout(this.thanks);
    this.sendFeedback();
  }

  protected submitRating(rating: number): void {
    this.rating = rating;
    this.tracker.addCustomerRating(rating);
    if (rating <= BEST_RATING_WITH_QUESTIONS)
      this.thanks = setTimeout(() => this.subStep.set(CompletedSubStep.DetailedFeedback), THANKS_MS);
  }

  protected updateDetailedFeedback(feedback: DetailedFeedback): void {
    this.feedback = feedback;
  }

  protected close(): void {
    this.isSubmitting.set(true);
    // The buttons are released whether or not closing worked, so the user can try again if the
    // window is still there.
    void this.flow.closeInstallationFlowWindow().finally(() => this.isSubmitting.set(false));
  }

  private sendFeedback(): void {
    const { categories = [], comment = '' } = this.feedback ?? {};
    // Emptied before sending, or the end of the flow and the destruction that follows would report
    // the same feedback twice.
    this.feedback = undefined;
    // A chosen category or a comment is enough; a comment of spaces alone is not.
    if (categories.length || comment.trim()) this.tracker.addCustomerFeedback(this.rating, categories, comment.trim());
  }
}
