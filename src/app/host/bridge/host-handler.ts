type Post = (text: string) => unknown;

/** iOS answers with a promise, Android at once. */
function findHandler(): Post | undefined {
  for (const handler of [window.webkit?.messageHandlers?.['webToMobile'], window.webToMobile])
    if (typeof handler?.postMessage === 'function') return (text) => handler.postMessage(text);
  return undefined;
}

const pause = (ms: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));

/** The host's way in. A host that is still starting gets four looks within 600 ms. */
export async function hostHandler(onFoundLate: (retries: number) => void): Promise<Post> {
  for (let retry = 0; ; retry++) {
    const handler = findHandler();
    if (handler) {
      if (retry) onFoundLate(retry);
      return handler;
    }
    if (retry === 3) throw new Error('no webToMobile handler found after 3 retries');
    await pause(100 * (retry + 1));
  }
}
