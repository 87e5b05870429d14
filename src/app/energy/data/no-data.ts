import { HttpErrorResponse } from '@angular/common/http';
import { OperatorFunction, catchError, of, throwError } from 'rxjs';

/** Turns the backend's "no data yet" into a value; every other failure stays one. */
export const whenNoData = <T>(value: T): OperatorFunction<T, T> =>
  catchError((error: unknown) =>
    error instanceof HttpErrorResponse && error.status === 404 ? of(value) : throwError(() => error),
  );
