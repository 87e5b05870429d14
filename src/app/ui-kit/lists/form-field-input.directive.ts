/*
 * Links an input with the form field around it in both directions. The constructor hands over the
 * element; after content init the field gets id and name, then hears of validity, disabling and
 * text through two subscriptions to the form control. The host bindings carry the field's fault
 * back to the input as ARIA attributes. Without a form control only the element, id and name are
 * passed on.
 */
import {
  AfterContentInit,
  DestroyRef,
  Directive,
  ElementRef,
  HostAttributeToken,
  booleanAttribute,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl, NgControl } from '@angular/forms';
import { startWith } from 'rxjs';
import { FormFieldComponent } from './form-field.component';

/** Tells the field around an input about the state of the input's form control. */
@Directive({
  selector: 'input[appFormFieldInput]',
  host: {
    class: 'form-field-input',
    '[class.repeats-name]': 'field.name() === element.placeholder',
    '[type]': 'type()',
    '[attr.aria-invalid]': 'field.isInvalid() || null',
    '[attr.aria-describedby]': 'field.errorId() ?? hintId',
    '[attr.data-dd-privacy]': "secret() || wasPassword() ? 'mask' : null",
  },
})
export class FormFieldInputDirective implements AfterContentInit {
  readonly type = input('text');
  /** Recordings of a session leave out what is typed here. Passwords need no telling, also once they are readable. */
  readonly secret = input(false, { transform: booleanAttribute });

  protected readonly wasPassword = linkedSignal<string, boolean>({
    source: this.type,
    // Once true it stays true: a type going from password to text keeps the mask, because the
    // earlier value is carried along.
    computation: (type, earlier) => type === 'password' || !!earlier?.value,
  });
  /**
   * The host binding takes over aria-describedby, so the id written in the template is kept here
   * and returns when the field has no error to point to.
   */
  protected readonly hintId = inject(new HostAttributeToken('aria-describedby'), { optional: true });
  protected readonly field: FormFieldComponent;
  protected readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  /**
   * Looks only on this element, so a control belonging to an ancestor is never taken for the
   * input's own.
   */
  private readonly ngControl = inject(NgControl, { optional: true, self: true });
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    const field = inject(FormFieldComponent, { optional: true });
    if (!field) throw new Error('FormFieldInputDirective must be used within a FormFieldComponent');
    this.field = field;
    // The field compares click targets with this element and focuses it when the click landed
    // elsewhere.
    field.input = this.element;
  }

  ngAfterContentInit(): void {
    // An id from the template wins; otherwise the input takes the field's generated one.
    this.element.id ||= this.field.ownId;
    this.field.inputId.set(this.element.id);
    this.field.name.set(this.element.getAttribute('aria-label') ?? '');
    const control = this.ngControl?.control;
    if (!control) return;
    // The events also tell when the field was left.
    control.events
      .pipe(startWith(undefined), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.updateField(control));
    // The text is read from the element, not from the control's value, so it is what the input
    // really shows. The start value covers text that is there before any change.
    control.valueChanges
      .pipe(startWith(undefined), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.field.setMockInputContent(this.element.value));
  }

  private updateField(control: AbstractControl): void {
    // With '12' under a minimum length of 4 this is false until the input is left, then true. A
    // disabled control has the status DISABLED, so it never counts as invalid at the same time.
    this.field.inputInvalid.set(control.status === 'INVALID' && control.touched);
    this.field.inputDisabled.set(control.status === 'DISABLED');
  }
}
