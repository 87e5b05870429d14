import { loadScript } from '../../base/load-script';

// The library is no ES module: only through this file can the build load it by itself and by name.
export { Intercom, boot, hide, onHide, onShow, show } from '@intercom/messenger-js-sdk';

/** The library looks for this id, and then adds no script of its own. */
const LOADER_ID = '_intercom_npm_loader';

/** Fetches the chat itself. The library would do that too, but never tells of a failure. */
export function loadChat(appId: string): Promise<void> {
  if ('Intercom' in window) return Promise.resolve();
  const script = loadScript(`https://widget.intercom.io/widget/${appId}`);
  script.id = LOADER_ID;
  return new Promise((resolve, reject) => {
    script.onload = () => resolve();
    script.onerror = () => {
      unloadChat();
      reject(new Error('The support chat did not load'));
    };
  });
}

/** The next attempt then fetches the chat anew. Until it is there, the library keeps its commands under its name. */
export function unloadChat(): void {
  document.getElementById(LOADER_ID)?.remove();
  delete (window as { Intercom?: unknown }).Intercom;
}
