import { loadScript } from '../../base/load-script';

// The library is no ES module: only through this file can the build load it by itself and by name.
export { Intercom, boot, hide, onHide, show } from '@intercom/messenger-js-sdk';

/**
 * Fetches the chat itself. The library would do that too, but the page's security policy refuses the script that it
 * adds, and it never tells of a failure.
 */
export function loadChat(appId: string): Promise<void> {
  const page = window as { Intercom?: unknown };
  if (page.Intercom) return Promise.resolve();
  const script = loadScript(`https://widget.intercom.io/widget/${appId}`);
  // The library looks for this id, and then adds no script of its own.
  script.id = '_intercom_npm_loader';
  return new Promise((resolve, reject) => {
    script.onload = () => resolve();
    script.onerror = () => {
      script.remove();
      // Until the chat is there, the library keeps its commands under this name.
      delete page.Intercom;
      reject(new Error('The support chat did not load'));
    };
  });
}
