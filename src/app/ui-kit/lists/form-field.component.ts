import { Component, booleanAttribute, computed, input, signal } from '@angular/core';

let lastId = 0;

/** The frame of one text input that carries `appFormFieldInput`. Inside a list row it has no border of its own. */
@Component({
  selector: 'app-form-field',
  templateUrl: './form-field.component.html',
  styleUrl: './form-field.component.css',
  host: {
    '[class.is-disabled]': 'inputDisabled()',
    '[class.is-growing]': 'autoGrow()',
    '(click)': 'focusInput($event)',
  },
})
export class FormFieldComponent {
  readonly label = input('');
  readonly suffix = input('');
  readonly error = input(false, { transform: booleanAttribute });
  readonly errorMsg = input('');
  /** The input is as wide as its text. */
  readonly autoGrow = input(false, { transform: booleanAttribute });

  readonly inputInvalid = signal(false);
  readonly inputDisabled = signal(false);

  readonly isInvalid = computed(() => this.inputInvalid() || this.error());
  readonly ownId = `form-field-${++lastId}`;
  readonly errorId = computed(() => (this.isInvalid() && this.errorMsg() ? `${this.ownId}-error` : null));

  /** Set by the input itself. */
  input?: HTMLInputElement;
  /** What the input is called. It stands in for a label that is not given, so that a filled field keeps its name. */
  readonly name = signal('');
  readonly inputId = signal<string | null>(null);

  protected readonly mockInputContent = signal('');

  /** The hidden copy of the text is what gives a growing input its width. */
  setMockInputContent(text: string): void {
    this.mockInputContent.set(text);
  }

  /** The whole frame is the field, also where the input does not reach. */
  protected focusInput(event: Event): void {
    if (event.target !== this.input) this.input?.focus();
  }
}
