// This function runs in the browser: its text becomes part of the page, so it holds all that it uses.
import type { CloseWindowPayload, StackRouterTab, UiComponentState } from '../../src/app/host/bridge/host-messages.ts';
import type { PhoneSession } from './answers.ts';
import type { Phone, PhoneOptions, Watch } from './bridge.ts';
import type { OpenPage, scannerScreen } from './scanner.ts';
import type { storeScreens } from './store-script.ts';

/**
 * The bridge comes in as an argument because only the text of runPhone reaches the browser. The
 * imports above are types and leave nothing behind at run time.
 */
type Connect = (page: Window, options: PhoneOptions, watch: Watch) => Phone;

/** Draws what the phone shows around the application and passes on what its owner does. */
export function runPhone(
  options: PhoneOptions & { open: string },
  connect: Connect,
  runStore: typeof storeScreens,
  runScanner: typeof scannerScreen,
): void {
  // The assertion hides a missing element: null comes back and fails only where it is used, so
  // every selector here must match the markup that phonePage builds.
  const find = <E extends HTMLElement>(selector: string) => document.querySelector<E>(selector)!;
  const webView = find<HTMLIFrameElement>('#web-view');
  // The scanner carries the class screen as well. This takes the first match, so the general
  // screen has to stay before the scanner in the markup.
  const screen = find('.screen');
  const tabBar = find('.tabs');
  const log = find('.log');
  // Both are globals on purpose: the page inside the frame calls parent.startWebView, which then
  // fills in phone.
  const host = window as Window & { phone?: Phone; startWebView?: (page: Window) => void };
  /** Marks what the application in this phone stores. */
  const prefix = `phone ${options.user}: `;

  // Puts the phone upright and uncovered before it opens the page in the frame. Without a home,
  // /en/web-view/settings/x becomes /en/web-view/initial-setup/home/start; the language in front
  // and the query survive, because only the end of the pathname is replaced.
  const load = async (path: string) => {
    screen.hidden = true;
    turn(false);
    const url = new URL(path, location.origin);
    const answer = await fetch(`/phone/session?user=${encodeURIComponent(options.user)}`);
    // The phone app has no tabs for a resident without a home.
    if (!((await answer.json()) as PhoneSession).hasHome)
      url.pathname = url.pathname.replace(/\/web-view\/(home|settings|more)\b.*/, '/web-view/initial-setup/home/start');
    url.searchParams.set('os', options.os);
    url.searchParams.set('version', options.version);
    // A new web view must not take itself for the one before it, nor come back to its pages.
    for (const key of Object.keys(sessionStorage)) if (key.startsWith(prefix)) sessionStorage.removeItem(key);
    webView.src = url.href;
  };
  // One message waits here until the new page reports onUiReady, as nothing in that page listens
  // earlier. Each openPage overwrites it, so a page opened without a message also drops one that
  // was never delivered.
  let waitingMessage: Parameters<OpenPage>[1];
  const openPage: OpenPage = (path, message) => {
    waitingMessage = message;
    void load(`/${options.open.split('/')[1]}/web-view/${path}`);
  };
  const home = () => openPage('home');
  const showScanner = runScanner(openPage);

  const showScreen = (title: string, text: string) => {
    screen.querySelector('h2')!.textContent = title;
    screen.querySelector('p')!.textContent = text;
    screen.hidden = false;
  };

  /** The application lives on behind the phone's settings, and notices when it comes back. */
  const setCovered = (isCovered: boolean) => {
    // The browser still regards the frame as visible, so the document gets a property of its own
    // that shadows the real one, and the event is sent by hand. It must be configurable, or
    // defining it again with the other value would throw.
    const page = webView.contentDocument!;
    Object.defineProperty(page, 'hidden', { value: isCovered, configurable: true });
    page.dispatchEvent(new Event('visibilitychange'));
    screen.hidden = !isCovered;
  };

  // The styles select on the mere presence of aria-current, so the other tabs must lose the
  // attribute rather than get the value false.
  const showTab = (active: StackRouterTab) => {
    for (const tab of tabBar.querySelectorAll<HTMLElement>('[data-tab]'))
      if (tab.dataset['tab'] === active) tab.setAttribute('aria-current', 'page');
      else tab.removeAttribute('aria-current');
  };

  /** A phone that lies on its side has no status bar. */
  const turn = (isLandscape: boolean) => {
    find('.phone').classList.toggle('is-landscape', isLandscape);
    webView.contentDocument?.documentElement.style.setProperty('--sait', isLandscape ? '0px' : '44px');
  };

  // The state is partial: a field that is absent leaves its part of the phone as it was. The two
  // booleans are compared with undefined because false is an order too, to hide the bar or remove
  // the badge.
  const draw = (state: UiComponentState) => {
    const { displayBottomBar, statusBarStyle, displaySettingsBadge, activeBottomBarTab, screenOrientation } = state;
    if (screenOrientation) turn(screenOrientation === 'LANDSCAPE');
    if (displayBottomBar !== undefined) tabBar.hidden = !displayBottomBar;
    if (statusBarStyle) find('.status').classList.toggle('is-light', statusBarStyle.content === 'light');
    if (displaySettingsBadge !== undefined)
      find('[data-tab=SETTINGS]').classList.toggle('has-badge', displaySettingsBadge);
    if (activeBottomBarTab) showTab(activeBottomBarTab);
  };

  /** The home screen of an older phone app would hand the link back, because its settings are another web view. */
  const showDevices = (serial: string) =>
    oneWebView()
      ? openPage('home', ['onDeepLink', { url: `kivo://devices/${serial}` }])
      : openPage(`settings/home/rooms-and-devices${serial && `/device/${serial}`}`);

  const closeWebView = (payload: CloseWindowPayload | undefined) => {
    const { screen: name = 'HOME', params } = payload?.navigate ?? {};
    // Without a serial number this is empty, and showDevices then leaves out the /device/ part and
    // opens the whole list.
    const serial = (params as { deviceSerial?: string } | undefined)?.deviceSerial ?? '';
    if (name === 'HOME') home();
    else if (name === 'QR_CODE_SCANNER') showScanner();
    else if (name === 'ROOMS_AND_DEVICES' || name === 'DEVICE_DETAILS') showDevices(serial);
    else showScreen('A screen of the phone app', [name, params && JSON.stringify(params)].filter(Boolean).join(' '));
  };

  // Must exist before the reactions below, which take sell and restore from it at once. The phone
  // is looked up at each push because every page load connects a new one.
  const store = runStore(options, (name, payload) => host.phone?.push(name, payload));

  const reactions: Record<string, (payload: never) => void> = {
    onUiReady: () => {
      // Cleared after the push, so that a second onUiReady does not deliver the message again.
      if (waitingMessage) host.phone?.push(...waitingMessage);
      waitingMessage = undefined;
    },
    uiComponentState: draw,
    closeWindow: closeWebView,
    // Answers the goBack that the back button pushes. Only a false answer brings up the screen.
    goBackResponse: ({ didGoBack }: { didGoBack: boolean }) =>
      didGoBack || showScreen('kivo° is in the background', 'There was nothing left to go back to.'),
    openUrl: ({ url }: { url: string }) => {
      if (url.endsWith('/account/subscriptions')) store.manage();
      // Links of the phone app come back to the application, but for the screens that only the phone app has.
      else if (url.startsWith('kivo:') && oneWebView() && url !== 'kivo://settings/alexa')
        host.phone?.push('onDeepLink', { url });
      else if (url.startsWith('kivo:')) showScreen('A screen of the phone app', url);
      else window.open(url, '_blank', 'noopener');
    },
    openHomeKitApp: () => showScreen('The home app of the phone', 'HomeKit is set up here.'),
    // Covering the page makes its document count as hidden, which is how the return button knows
    // to uncover it instead of loading the home page.
    openSystemSettings: () => {
      showScreen('The settings of the phone', 'kivo° gets its permissions here.');
      setCovered(true);
    },
    startSubscription: store.sell,
    restoreSubscription: store.restore,
    logout: () => showScreen('Signed out', 'Choose a resident to sign in again.'),
    exitDemo: () => showScreen('The demo has ended', ''),
  };

  const withoutPassword = (key: string, value: unknown) => (key === 'password' ? '***' : value);
  // Logs each message, newest on top, and hands those of the application to the reactions. A
  // callMethodAsync is listed under the method it carries, with its payload parsed from text, so
  // that the password filter sees the keys inside. Names without a reaction are just logged.
  const watch: Watch = (direction, name, payload) => {
    const call = name === 'callMethodAsync' ? (payload as { name: string; payload?: string }) : undefined;
    const entry = document.createElement('li');
    const details = entry.appendChild(document.createElement('details'));
    const summary = details.appendChild(document.createElement('summary'));
    summary.appendChild(document.createElement('span')).textContent = direction === 'in' ? 'App' : 'Phone';
    summary.appendChild(document.createElement('b')).textContent = call?.name ?? name;
    const content = call ? JSON.parse(call.payload ?? 'null') : payload;
    details.appendChild(document.createElement('pre')).textContent = JSON.stringify(
      content ?? null,
      withoutPassword,
      2,
    );
    log.prepend(entry);
    if (log.childElementCount > 500) log.lastElementChild!.remove();
    const theme = webView.contentDocument?.documentElement?.dataset['theme'];
    if (theme) document.documentElement.dataset['theme'] = theme;
    // The application goes on before the phone closes it or draws over it.
    if (direction === 'in') setTimeout(() => reactions[name]?.(payload as never));
  };

  /** Each phone has a storage of its own, as far as the application in it can tell, though the browser has only one. */
  const separateStorage = ({ Storage, StorageEvent }: typeof globalThis) => {
    // These are the prototypes of the frame's own window, so this page still sees the full keys.
    // For the user u, the key x is stored as "phone u: x". Local and session storage share the
    // prototype, which is why load can clear the session by prefix.
    for (const name of ['getItem', 'setItem', 'removeItem'] as const) {
      const shared = Storage.prototype[name] as (key: string, value?: string) => never;
      Storage.prototype[name] = function (this: Storage, key: string, value?: string) {
        return shared.call(this, prefix + key, value);
      };
    }
    const sharedKey = Object.getOwnPropertyDescriptor(StorageEvent.prototype, 'key')!.get!;
    Object.defineProperty(StorageEvent.prototype, 'key', {
      get() {
        const key = String(sharedKey.call(this));
        return key.startsWith(prefix) ? key.slice(prefix.length) : `elsewhere: ${key}`;
      },
    });
  };

  // Called by the first script of the framed page. The storage is separated before the bridge
  // connects, so that nothing reads or writes keys without the prefix.
  host.startWebView = (page) => {
    separateStorage(page as Window & typeof globalThis);
    page.document.documentElement.style.setProperty('--sait', '44px');
    host.phone = connect(page, options, watch);
  };

  const oneWebView = () => {
    // Compares major and minor as whole numbers: 8.61.0 gives 8061 and passes on both systems,
    // while 8.9 gives 8009 and is older than 8.54. The third part is ignored.
    const [major, minor = 0] = options.version.split('.').map(Number);
    return major * 1000 + minor >= (options.os === 'IOS' ? 8029 : 8054);
  };
  tabBar.addEventListener('click', ({ target }) => {
    const tab = (target as Element).closest<HTMLElement>('[data-tab]')?.dataset['tab'] as StackRouterTab | undefined;
    if (!tab) return;
    showTab(tab);
    if (oneWebView()) host.phone?.push('onActiveBottomBarTabChanged', { tab });
    else void load(`/${options.open.split('/')[1]}/web-view/${tab.toLowerCase()}`);
  });
  find('[data-back]').addEventListener('click', () => host.phone?.push('goBack'));
  // Uncovering keeps the running application and its state; every other screen leads to a fresh
  // home page.
  find('#return').addEventListener('click', () => (webView.contentDocument?.hidden ? setCovered(false) : home()));
  // The attribute names the message and the fields become its payload, so another such form needs
  // no code here.
  for (const form of document.querySelectorAll<HTMLFormElement>('[data-push]'))
    form.addEventListener('submit', (event) => {
      event.preventDefault();
      if (!screen.hidden) screen.hidden = true;
      host.phone?.push(form.dataset['push']!, Object.fromEntries(new FormData(form)));
    });

  const tick = () => {
    find('#time').textContent = new Date().toLocaleTimeString('en-GB', { hour: '2-digit', minute: '2-digit' });
  };
  tick();
  setInterval(tick, 10_000);
  showTab('HOME');
  // Stays last: load uses functions defined above, and the frame calls startWebView as soon as its
  // page begins to load.
  void load(options.open);
}
