const LONGEST_CHECK_MS = 5000;

/** Names the release that the server hands out now. Nothing comes from a server that cannot be reached, or from another. */
export const releaseOnServer = (): Promise<string | undefined> =>
  fetch(document.baseURI, { cache: 'no-store', signal: AbortSignal.timeout(LONGEST_CHECK_MS) })
    .then((answer) => answer.text())
    .then((page) => /main[\w-]*\.js/.exec(page)?.[0])
    .catch(() => undefined);
