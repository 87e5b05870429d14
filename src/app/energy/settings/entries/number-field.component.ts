import { Component, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Subject, debounceTime } from 'rxjs';
import { FormFieldInputDirective } from '../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../ui-kit/lists/form-field.component';

const PAUSE_MS = 1000;

/**
 * A field for a number, kept as the text that was typed: a number input drops a decimal sign that its browser does not
 * expect. A problem shows when the field is left or the typing pauses, since the disabled button cannot tell of it.
 */
@Component({
  selector: 'app-number-field',
  imports: [FormFieldComponent, FormFieldInputDirective, ReactiveFormsModule],
  template: `
    <app-form-field [label]="label()" [suffix]="suffix()" [error]="!isTyping() && !!problem()" [errorMsg]="problem()">
      <input
        appFormFieldInput
        inputmode="decimal"
        autocomplete="off"
        maxlength="16"
        [placeholder]="placeholder()"
        [formControl]="control()"
        (input)="isTyping.set(true); keys.next()"
        (blur)="isTyping.set(false)"
      />
    </app-form-field>
  `,
  host: { 'aria-live': 'polite' },
})
export class NumberFieldComponent {
  readonly control = input.required<FormControl<string>>();
  readonly label = input.required<string>();
  readonly suffix = input('');
  readonly placeholder = input('');
  readonly problem = input('');

  protected readonly isTyping = signal(false);
  protected readonly keys = new Subject<void>();

  constructor() {
    this.keys.pipe(debounceTime(PAUSE_MS), takeUntilDestroyed()).subscribe(() => this.isTyping.set(false));
  }
}
