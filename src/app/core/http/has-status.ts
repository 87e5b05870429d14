import { HttpErrorResponse } from '@angular/common/http';
import { OperatorFunction, catchError, of, throwError } from 'rxjs';

/** Whether a request has failed with this status. 0 means that there was no answer. */
export const hasStatus = (error: unknown, status: number): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse && error.status === status;

/** Gives the value where the backend finds nothing. Every other failure stays one. */
export const whenNotFound = <T, V = T>(value: V): OperatorFunction<T, T | V> =>
  catchError((error: unknown) => (hasStatus(error, 404) ? of(value) : throwError(() => error)));
