// This function runs in the browser: its text becomes part of the page, so it holds all that it uses.
import type { ToHost } from '../../src/app/host/bridge/host-messages.ts';
import type { PhoneOptions, Push } from './bridge.ts';

/** The phone's store: a sheet over the application, on which the owner decides how a purchase or a restore ends. */
export function storeScreens({ os, user }: PhoneOptions, push: Push) {
  const sheet = document.querySelector<HTMLElement>('.store')!;
  const webView = document.querySelector<HTMLIFrameElement>('#web-view')!;
  const isIos = os === 'IOS';

  const tell = (path: string, query = {}) =>
    fetch(`/phone/${path}?${new URLSearchParams({ user, os, ...query })}`, { method: 'POST' });

  const ask = (text: string, answers: Record<string, () => unknown>) => {
    const buttons = Object.entries(answers).map(([label, answer], index) => {
      const button = document.createElement('button');
      button.className = index ? 'button' : 'button is-main';
      button.textContent = label;
      button.addEventListener('click', () => {
        sheet.hidden = true;
        webView.inert = false;
        answer();
      });
      return button;
    });
    sheet.querySelector('h2')!.textContent = 'The store of the phone';
    sheet.querySelector('p')!.textContent = text;
    sheet.querySelector('div')!.replaceChildren(...buttons);
    sheet.hidden = false;
    webView.inert = true;
    buttons[0].focus();
  };

  /** The store's page of subscriptions belongs to another app, behind which the application is hidden. */
  const setHidden = (value: boolean) => {
    const page = webView.contentDocument!;
    Object.defineProperty(page, 'hidden', { value, configurable: true });
    page.dispatchEvent(new Event('visibilitychange'));
  };

  const form = document.querySelector<HTMLFormElement>('#subscription')!;
  form.addEventListener('submit', (event) => {
    event.preventDefault();
    void tell('subscription', Object.fromEntries(new FormData(form))).then(() =>
      webView.contentWindow!.location.reload(),
    );
  });

  return {
    sell: ({ productId, offerId = '' }: ToHost['startSubscription']['payload']) => {
      const fail = (failureReason: string | number) => () =>
        push('onSubscriptionClosed', { success: false, failureReason });
      ask(`${productId} ${offerId}`, {
        Buy: () => tell('purchase', { productId, offerId }).then(() => push('onSubscriptionClosed', { success: true })),
        'Let the payment fail': fail(isIos ? 'paymentNotAllowed' : 3),
        ...(isIos && { 'Refuse as a beta version': fail('purchaseDisabled') }),
        Cancel: fail(isIos ? 'paymentCancelled' : 1),
      });
    },
    restore: () =>
      ask('Has the account of this phone bought the subscription before?', {
        'Yes, restore it': () => tell('purchase').then(() => push('onSubscriptionRestored', { success: true })),
        'No, it has not': () => push('onSubscriptionRestored', { success: false }),
      }),
    manage: () => {
      setHidden(true);
      ask('Your subscriptions', {
        'Cancel the subscription': () => tell('unsubscribe').then(() => setHidden(false)),
        'Keep it': () => setHidden(false),
      });
    },
  };
}
