/*
 * Checks the link between a form control, its input and the field around it. One page takes a
 * control through untouched, left, corrected and disabled, and reads the field's text and classes
 * after each step; a second component leaves the field out.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { FormFieldInputDirective } from './form-field-input.directive';
import { FormFieldComponent } from './form-field.component';

@Component({
  imports: [FormFieldComponent, FormFieldInputDirective, ReactiveFormsModule],
  template: `
    <app-form-field label="PIN" errorMsg="Enter all four digits.">
      <input appFormFieldInput [formControl]="pin" />
    </app-form-field>
  `,
})
class PageComponent {
  /**
   * Two characters break the minimum of four from the start, so the control is invalid before
   * anyone touches it.
   */
  readonly pin = new FormControl('12', Validators.minLength(4));
}

@Component({ imports: [FormFieldInputDirective], template: '<input appFormFieldInput />' })
class LooseInputComponent {}

describe('FormFieldInputDirective', () => {
  it('shows a fault only after the field was left, and goes with the control', async () => {
    const fixture = TestBed.createComponent(PageComponent);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const input = page.querySelector('input')!;
    // The input has no id in the template, so this also shows that it was given one.
    expect(page.querySelector('label')?.htmlFor).toBe(input.id);
    expect(page.textContent).not.toContain('Enter all four digits.');

    // Leaving the input marks the control as touched, the second condition for showing the fault.
    input.dispatchEvent(new Event('blur'));
    await fixture.whenStable();
    expect(page.textContent).toContain('Enter all four digits.');
    expect(input.getAttribute('aria-invalid')).toBe('true');

    // The control stays touched, so the message goes because the value is now valid.
    fixture.componentInstance.pin.setValue('1234');
    await fixture.whenStable();
    expect(page.textContent).not.toContain('Enter all four digits.');

    fixture.componentInstance.pin.disable();
    await fixture.whenStable();
    expect(page.querySelector('app-form-field')?.classList).toContain('is-disabled');
  });

  it('refuses to work outside a field', () => {
    // The constructor throws, so creating the component is enough to see it.
    expect(() => TestBed.createComponent(LooseInputComponent)).toThrow(
      'FormFieldInputDirective must be used within a FormFieldComponent',
    );
  });
});
