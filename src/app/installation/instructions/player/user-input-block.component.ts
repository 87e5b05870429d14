/*
 * Shows one question of a step and records the user's choice. The answer is read from the shared
 * record under the question's inputKey, and choose replaces that record through the two-way model,
 * which tells the parent.
 */
import { Component, computed, input, model } from '@angular/core';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { InfoBoxType } from '../../../ui-kit/notices/info-box-type';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { Block, UserInput } from '../data/instruction-flow-step';
import { MarkdownComponent } from './markdown.component';
import { secureAddress } from './step-rules';

/**
 * Shared by all instances, so that aria-labelledby finds the right element when several questions
 * are on one page.
 */
let lastId = 0;

/** A question of a step. */
@Component({
  selector: 'app-instruction-step-content-user-input',
  imports: [InfoBoxComponent, MarkdownComponent, SvgSymbolDirective],
  templateUrl: './user-input-block.component.html',
  styleUrls: ['./user-input-block.component.css', '../../../ui-kit/feedback/comment-box.css'],
  host: { role: 'group', '[attr.aria-labelledby]': 'content().explanation ? id : null' },
})
export class UserInputBlockComponent {
  readonly content = input.required<Block<'UserInput'>>();
  readonly userInput = model.required<UserInput>();

  protected readonly id = `question-${++lastId}`;
  protected readonly checkbox = InfoBoxType.Checkbox;
  protected readonly answer = computed((): string | undefined => this.userInput()[this.content().inputKey]);
  protected readonly options = computed(() => {
    const { labelByValue, imageByValue } = this.content();
    return (labelByValue ?? []).map(({ value, label }) => {
      // An option without an entry in imageByValue stays in the list, with image undefined.
      const image = imageByValue?.find((entry) => entry.value === value)?.imageURL;
      return { value, label, image: image && secureAddress(image) };
    });
  });

  /** Without a value the question is unanswered again. */
  protected choose(value: string | undefined): void {
    // A copy, because a signal that is set to the same object reports no change.
    const answers = { ...this.userInput() };
    const { inputKey } = this.content();
    // Deleted, not set to undefined: unansweredPages checks for the key itself, and a key that
    // holds undefined would count as an answer.
    if (value === undefined) delete answers[inputKey];
    else answers[inputKey] = value;
    this.userInput.set(answers);
  }
}
