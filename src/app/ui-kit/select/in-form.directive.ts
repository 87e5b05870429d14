import { Directive } from '@angular/core';
import { NgControl } from '@angular/forms';
import { FORM_CONTROL } from './value-control';

/**
 * Import it where a switch, wheel or choice of the kit is bound with `ngModel` or `formControl`. The controls
 * themselves do not know the forms library, which most pages can then do without.
 */
@Directive({
  // eslint-disable-next-line @angular-eslint/directive-selector -- It accompanies the library's own directives.
  selector: '[ngModel], [formControl], [formControlName]',
  providers: [{ provide: FORM_CONTROL, useExisting: NgControl }],
})
export class InFormDirective {}
