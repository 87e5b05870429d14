import {
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FormFieldInputDirective } from '../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../ui-kit/lists/form-field.component';
import { CodeHelpComponent } from './code-help.component';
import { RegistrationInformation, cleanSerialNumber, digitsOf } from './code-patterns';

/** The two numbers of a label, typed by hand. The step's button submits it with `form="code-form"`. */
@Component({
  selector: 'app-code-form',
  imports: [CodeHelpComponent, FormFieldComponent, FormFieldInputDirective, FormsModule],
  templateUrl: './code-form.component.html',
  styleUrl: './code-form.component.css',
})
export class CodeFormComponent {
  /** As it is typed. */
  readonly serial = model('');
  readonly busy = input(false);
  /** Shows the error line. */
  readonly invalid = input(false);
  /** The hint also names the longer code of Matter devices. */
  readonly takesMatterCodes = input(false, { transform: booleanAttribute });
  /** The serial number in upper case, and the digits of the code. */
  readonly submitted = output<RegistrationInformation>();

  protected readonly code = signal('');
  readonly canSubmit = computed(() => !this.busy() && !!this.serial().trim() && !!this.code().trim());

  private readonly error = viewChild<ElementRef<HTMLElement>>('error');

  constructor() {
    // On a small screen the line lies behind the button.
    afterRenderEffect(() => this.error()?.nativeElement.scrollIntoView({ block: 'nearest' }));
  }

  protected submit(): void {
    if (this.canSubmit())
      this.submitted.emit({ serialNumber: cleanSerialNumber(this.serial()), authCode: digitsOf(this.code()) });
  }
}
