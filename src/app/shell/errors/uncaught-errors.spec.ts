/*
 * Sends made-up window events through the listeners to a stub that marks and rethrows errors as
 * the real handler does.
 */
import { ErrorHandler, provideEnvironmentInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { listenForUncaughtErrors } from './uncaught-errors';

it('brings errors of promises and timers to the error handler, once', () => {
  const handleError = vi.fn((error: object) => {
    Reflect.set(error, 'fromWithinApp', true);
    throw error;
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: ErrorHandler, useValue: { handleError } },
      provideEnvironmentInitializer(listenForUncaughtErrors),
    ],
  });
  TestBed.inject(ErrorHandler);
  const reason = new Error('Loading chunk 1 failed');
  const error = new Error('from a timer');
  // The second round brings the same objects, now marked with `fromWithinApp`, so they are
  // ignored.
  for (let times = 0; times < 2; times++) {
    window.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason }));
    window.dispatchEvent(Object.assign(new Event('error'), { error }));
  }
  // Some error events carry no error object; these must not reach the handler.
  window.dispatchEvent(Object.assign(new Event('error'), { error: null }));
  expect(handleError.mock.calls).toEqual([[reason], [error]]);
});
