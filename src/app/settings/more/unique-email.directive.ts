import { Directive, inject, input } from '@angular/core';
import { AbstractControl, AsyncValidator, NG_ASYNC_VALIDATORS, ValidationErrors } from '@angular/forms';
import { Observable, catchError, map, of, switchMap, timer } from 'rxjs';
import { ApiMetaService } from '../../core/account/api-meta.service';

const QUIET_MS = 500;

/** Refuses an address that another account has. A check that fails lets the address pass; the save has the last word. */
@Directive({
  selector: '[appUniqueEmail]',
  providers: [{ provide: NG_ASYNC_VALIDATORS, useExisting: UniqueEmailDirective, multi: true }],
})
export class UniqueEmailDirective implements AsyncValidator {
  private readonly api = inject(ApiMetaService);

  /** The user's own address. */
  readonly appUniqueEmail = input<string>();

  /** The form drops a running check when the next key comes. */
  validate({ value }: AbstractControl<string>): Observable<ValidationErrors | null> {
    // The own address may reach the control a redraw before it reaches this input, so it is looked at twice.
    const needsCheck = () => !!value && value !== this.appUniqueEmail();
    if (!needsCheck()) return of(null);
    return timer(QUIET_MS).pipe(
      switchMap(() => (needsCheck() ? this.api.signupCheck(value).pipe(map(() => ({ emailTaken: true }))) : of(null))),
      catchError(() => of(null)),
    );
  }
}
