const handled = new WeakSet<object>();

/**
 * Marks an error that has been dealt with where it arose. Callers meet it like any other failure, while the
 * error dialogs and the application's error handler pass over it.
 */
export function asHandled<T extends object>(error: T): T {
  handled.add(error);
  return error;
}

/** Only code that tells of a failure in a dialog of its own needs to ask. */
export const isHandledFailure = (error: unknown): boolean => handled.has(error as object);

/** The failures of requests that were to change nothing. */
export const failedLoads = new WeakSet<object>();
