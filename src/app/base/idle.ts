const LONGEST_WAIT_MS = 3000;

/** Resolves when the page has nothing to do, or has been busy for long. */
export const idle = (): Promise<unknown> =>
  new Promise((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(resolve, { timeout: LONGEST_WAIT_MS });
    else resolve(undefined);
  });
