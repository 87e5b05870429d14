import { HttpErrorResponse } from '@angular/common/http';
import { MonoTypeOperatorFunction, catchError, of, throwError } from 'rxjs';

/**
 * For the removal of something. What is not there any more needs no removal: somebody else was faster, or an earlier
 * attempt has succeeded and its answer was lost.
 */
export const unlessGone = (): MonoTypeOperatorFunction<unknown> =>
  catchError((error: unknown) =>
    error instanceof HttpErrorResponse && error.status === 404 ? of(null) : throwError(() => error),
  );
