/**
 * Fetches the files that the built page names for a moment, and ends when they are there or have failed. A browser that
 * cannot preload them fetches them when they are needed.
 */
export const preload = (after: 'tiles' | 'start'): Promise<unknown> =>
  Promise.all(
    Array.from(
      document.querySelectorAll<HTMLLinkElement>(`link[data-after=${after}]`),
      (link) =>
        new Promise<unknown>((resolve) => {
          link.onload = link.onerror = resolve;
          link.rel = 'modulepreload';
          if (!link.relList.supports(link.rel)) resolve(undefined);
        }),
    ),
  );
