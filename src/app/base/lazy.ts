import { Subject } from 'rxjs';

let files = 0;

/** A part of the application could not be fetched, whether or not anybody hears of it. */
export const missingFile$ = new Subject<void>();

/**
 * Loads a part of the application on first use. Everyone who asks while the file is on its way waits for the same
 * promise, and so goes on in the order of asking: browsers may answer two imports of one file the other way round.
 * A file that is gone after a new release fails with the text that the error handler knows, whatever the browser says,
 * and is asked for again by the next caller.
 */
export function lazy<T>(load: () => Promise<T>): () => Promise<T> {
  let loading: Promise<T> | undefined;
  return () =>
    (loading ??= load().catch((error: unknown) => {
      loading = undefined;
      missingFile$.next();
      throw new Error(`Loading chunk ${++files} failed`, { cause: error });
    }));
}
