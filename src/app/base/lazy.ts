let files = 0;

/**
 * Loads a part of the application on first use. A file that is gone after a new release fails with the text that the
 * error handler knows, whatever the browser says.
 */
export const lazy =
  <T>(load: () => Promise<T>) =>
  (): Promise<T> =>
    load().catch((error: unknown) => {
      throw new Error(`Loading chunk ${++files} failed`, { cause: error });
    });
