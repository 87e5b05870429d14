import { inject, signal } from '@angular/core';
import { EMPTY, catchError, finalize } from 'rxjs';
import { AccountService } from '../../core/account/account.service';

/** The user for a page that edits the account. After a failure there is none, and the page's field stays empty. */
export function storedUser() {
  const isLoading = signal(true);
  const user$ = inject(AccountService)
    .getUser()
    .pipe(
      catchError(() => EMPTY),
      finalize(() => isLoading.set(false)),
    );
  return { user$, isLoading: isLoading.asReadonly() };
}
