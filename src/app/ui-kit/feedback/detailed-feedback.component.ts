/*
 * Collects ticked categories and a comment in one signal. Either control hands its own part to
 * `change`, which merges it and emits the result, so the owner need not put the parts together.
 */
import { Component, input, output, signal } from '@angular/core';
import { Choice, ChoiceListComponent } from '../lists/choice-list.component';

export interface DetailedFeedback {
  categories: string[];
  comment: string;
}

/** What was hard about an installation: categories to tick, and a comment. Every change reports the whole. */
@Component({
  selector: 'app-detailed-feedback',
  imports: [ChoiceListComponent],
  template: `
    <app-choice-list
      multiple
      i18n-label
      label="What could be better?"
      [options]="categories()"
      [selected]="feedback().categories"
      (chooseSeveral)="change({ categories: $event })"
    />
    <textarea
      #comment
      rows="3"
      maxlength="1000"
      i18n-aria-label
      aria-label="Comment"
      i18n-placeholder
      placeholder="What could be better?"
      (input)="change({ comment: comment.value })"
    ></textarea>
  `,
  styles: ':host { display: grid; gap: 12px; margin-top: 16px; }',
  styleUrl: './comment-box.css',
})
export class DetailedFeedbackComponent {
  /**
   * The choices on offer; those ticked are kept in `feedback`.
   */
  readonly categories = input.required<readonly Choice<string>[]>();
  readonly updateFeedback = output<DetailedFeedback>();
  protected readonly feedback = signal<DetailedFeedback>({ categories: [], comment: '' });

  protected change(part: Partial<DetailedFeedback>): void {
    // Only the given part is replaced. With `['wifi']` ticked, typing `slow` ends in `{
    // categories: ['wifi'], comment: 'slow' }`. The update takes effect at once, so the next line
    // emits the new state.
    this.feedback.update((feedback) => ({ ...feedback, ...part }));
    this.updateFeedback.emit(this.feedback());
  }
}
