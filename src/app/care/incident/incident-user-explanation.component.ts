/*
 * Collects a cause, some free text or both, and finishes the incident with the status
 * USER_EXPLAINED. The draft is kept in the flow service and not in this component: both controls
 * read from it and write to it through one method, and sending passes only the status along.
 */
import { Component, computed, inject } from '@angular/core';
import { IssueDescription } from '../../core/care/care';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { Choice, ChoiceListComponent } from '../../ui-kit/lists/choice-list.component';
import { FlowPageComponent } from '../flow/flow-page.component';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';

/** For a user who knows why the room stayed cold. Telling it ends the incident. */
@Component({
  selector: 'app-incident-user-explanation',
  imports: [ButtonComponent, ChoiceListComponent, FlowPageComponent],
  template: `
    <app-flow-page [heading]="question">
      <p i18n>Your answer closes the incident and helps kivo&#x2060;° to avoid false alarms.</p>
      <app-choice-list
        [label]="question"
        [options]="causes"
        [selected]="flow.issueDescription().cause"
        (choose)="describe({ cause: $event })"
      />
      <label>
        <span i18n>In your own words (optional)</span>
        <textarea
          #words
          rows="3"
          maxlength="1000"
          [value]="flow.issueDescription().extraReason"
          (input)="describe({ extraReason: words.value })"
        ></textarea>
      </label>
      <button type="button" kivoButton i18n [disabled]="!canSend()" (click)="send()">Send answer</button>
    </app-flow-page>
  `,
  styleUrl: '../../ui-kit/feedback/comment-box.css',
  styles: `
    app-choice-list {
      display: block;
      margin: 16px 0;
      color: var(--color-text-primary);
    }
    label {
      display: grid;
      gap: 4px;
      font: var(--kvd-text-caption);
    }
  `,
})
export class IncidentUserExplanationComponent {
  protected readonly flow = inject(IncidentDetectionSelfFixService);

  protected readonly question = $localize`Why did the room stay cold?`;
  /**
   * The value is what gets stored as the cause, while the label is translated, so the stored cause
   * does not depend on the user's language.
   */
  protected readonly causes: Choice<string>[] = [
    { value: 'WINDOW_OPEN', label: $localize`A window or door was open` },
    { value: 'HEATING_OFF', label: $localize`The heating was switched off` },
    { value: 'MAINTENANCE', label: $localize`Maintenance or a power cut` },
    { value: 'OTHER', label: $localize`Something else` },
  ];
  protected readonly canSend = computed(() => {
    const { cause, extraReason } = this.flow.issueDescription();
    // Either part is enough. Text of spaces alone does not count, so no cause with "   " gives
    // false, while " airing " gives true. The trimming is for this check only; the draft keeps the
    // text as typed.
    return !!cause || !!extraReason.trim();
  });

  protected describe(part: Partial<IssueDescription>): void {
    // Merges into a new object, so choosing a cause keeps the text and typing keeps the cause.
    // Changing the old object in place would not notify the signal's readers.
    this.flow.issueDescription.update((description) => ({ ...description, ...part }));
  }

  /**
   * Does not check the draft itself; the button stays disabled until canSend is true.
   */
  protected send(): void {
    this.flow.finishIncidentAndCloseFlow('USER_EXPLAINED');
  }
}
