// This function runs in the browser: its text becomes part of a script, so it holds all that it uses.
import { MAP_LOADER } from '../maps/maps.ts';

/**
 * Stands in for the services that the application loads clients of: monitoring and support chat. What they would be
 * told is sent to this server, which writes it down. The chat also shows a window, because it fills a page.
 */
function outsideClients(page: Window & { DD_RUM?: object; Intercom?: unknown }): void {
  const tell = (service: string, operation: string, values: unknown[]) =>
    page.navigator.sendBeacon(`/outside/${service}`, JSON.stringify({ operation, values }));

  let context: Record<string, unknown> = {};
  const monitoring: Record<string, (...values: never[]) => unknown> = {
    setGlobalContext: (value: Record<string, unknown>) => (context = { ...value }),
    setGlobalContextProperty: (name: string, value: unknown) => (context[name] = value),
    removeGlobalContextProperty: (name: string) => delete context[name],
    getGlobalContext: () => context,
  };
  page.DD_RUM = new Proxy(monitoring, {
    get: (operations, name: string) =>
      // The client comes out of a promise, which looks for this.
      name === 'then'
        ? undefined
        : (...values: never[]) => {
            if (name !== 'getGlobalContext') tell('monitoring', name, values);
            return operations[name]?.(...values);
          },
  });

  let onHide = () => {};
  let onShow = () => {};
  const chat = page.document.createElement('dialog');
  chat.style.cssText =
    'inset: 0; margin: auto; width: min(360px, 90vw); padding: 24px; border: 0; border-radius: 24px; font: var(--kvd-text-body); color: var(--color-text-primary); background: var(--color-background-secondary-lvl-1); box-shadow: var(--kvd-shadow-dialog)';
  const text = page.document.createElement('p');
  text.textContent = 'Support chat. Nobody answers here: this is a simulation.';
  const close = page.document.createElement('button');
  close.textContent = 'Close chat';
  close.style.cssText =
    'display: block; margin: 20px auto 0; padding: 12px 24px; border: 0; border-radius: 24px; background: var(--color-accent); color: var(--color-text-on-accent); font: inherit; font-weight: 600';
  close.onclick = () => chat.close();
  chat.append(text, close);
  chat.onclose = () => {
    chat.remove();
    onHide();
  };
  page.Intercom = (operation: string, ...values: unknown[]) => {
    if (operation === 'onHide') return void (onHide = values[0] as () => void);
    if (operation === 'onShow') return void (onShow = values[0] as () => void);
    tell('support-chat', operation, values);
    if (operation === 'hide') chat.close();
    if (operation !== 'show') return;
    page.document.body.append(chat);
    chat.showModal();
    onShow();
  };
}

export const OUTSIDE_CLIENTS = `(${outsideClients})(window); ${MAP_LOADER}`;
