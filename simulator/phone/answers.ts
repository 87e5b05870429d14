// This function runs in the browser: its text becomes part of a script, so it holds all that it uses.
import type {
  Geolocation,
  LocationPermissionState,
  MobileMetaData,
  ToHost,
  ToWeb,
} from '../../src/app/host/bridge/host-messages.ts';
import type { Answer, PhoneOptions, Push, Reply } from './bridge.ts';
import type { DeviceAnswers } from './device-answers.ts';

/** What the server knows about the phone's owner. */
export interface PhoneSession {
  accessToken: string;
  /**
   * Null becomes undefined in the meta data, unless the phone remembers a device of its own.
   */
  mobileDeviceId: number | null;
  hasHome: boolean;
  blocksNotifications: boolean;
  hasSubscription: boolean;
}

/**
 * What one user's phone keeps between page loads. An absent optional field means that nothing was
 * chosen yet, and the code that reads it falls back to a default or to the server's session.
 */
interface Memory {
  items: Record<string, unknown>;
  analyticsConsentGranted?: boolean;
  mobileDeviceId?: number;
  isAlexaLinked?: boolean;
  hasAllowedNotifications?: boolean;
  wifi?: ToWeb['onGeofencingWifiNetworks'];
  /** Permission and position are set by hand beside the phone. Without a signal there is no position. */
  locationPermission?: LocationPermissionState;
  geolocation?: Geolocation | null;
}

/**
 * A reaction returns just the payload of its reply, or nothing; the function that makeAnswers
 * returns wraps it.
 */
type Reactions = {
  [Name in keyof ToHost]?: (payload: ToHost[Name]['payload']) => ToHost[Name]['reply'] | void;
};

/** How a phone answers the application. What it must remember lies in the browser, as a phone's storage would. */
export function makeAnswers(
  page: Window,
  { os, version, user }: PhoneOptions,
  push: Push,
  devices: DeviceAnswers,
): Answer {
  // The user is part of the key, so phones of different residents in one browser do not mix their
  // memories.
  const STORE = `simulatorPhone ${user}`;
  const memory = (): Memory => JSON.parse(page.localStorage.getItem(STORE) ?? '{"items":{}}');
  // Merges the top level only. A change to items or wifi must therefore bring the whole object, or
  // the rest of it is lost.
  const remember = (change: Partial<Memory>) =>
    page.localStorage.setItem(STORE, JSON.stringify({ ...memory(), ...change }));

  /** The bridge must answer at once, so the page waits for the server here. */
  const ask = (method: string, path: string, query = {}): PhoneSession => {
    const request = new XMLHttpRequest();
    request.open(method, `/phone/${path}?${new URLSearchParams({ user, ...query })}`, false);
    request.send();
    return JSON.parse(request.responseText);
  };
  const session = () => ask('GET', 'session');
  // Sets the cookie and hands the token back, so that the application is given the same token that
  // its requests carry.
  const useToken = (accessToken: string) => {
    page.document.cookie = `accessToken=${accessToken}; path=/; SameSite=Lax`;
    return accessToken;
  };

  const metaData = (): MobileMetaData => {
    // This blocks on a request to the server. What the phone remembers then takes precedence: a
    // stored device id hides the server's, and a stored refusal of analytics holds even for a user
    // with a home.
    const { mobileDeviceId, hasHome } = session();
    const stored = memory();
    return {
      debugBuild: false,
      mobileDeviceId: stored.mobileDeviceId ?? mobileDeviceId ?? undefined,
      arePushNotificationsEnabled: true,
      dateAndTime: { use24HourFormat: true },
      device: { version, os, osVersion: os === 'IOS' ? '19.1' : '16', model: os === 'IOS' ? 'Phone i' : 'Phone A' },
      analyticsConsentGranted: stored.analyticsConsentGranted ?? (hasHome ? true : undefined),
    };
  };

  const HERE = { latitude: 48.1371, longitude: 11.5754 };
  const NETWORKS = ['Elm House', 'Elm House Garden', 'Neighbours'];
  // Until something is saved, detection is on and the first network is selected.
  const wifi = (): ToWeb['onGeofencingWifiNetworks'] =>
    memory().wifi ?? {
      enabled: true,
      wifiNetworks: NETWORKS.map((ssid, index) => ({
        ssid,
        macAddress: `02:00:00:00:00:0${index}`,
        selected: index === 0,
      })),
    };
  const products = () => ({ currency: 'EUR', products: ['monthly', 'yearly'] });

  // Reads the memory when called, so a change must be remembered before this runs.
  const tellAlexaState = () => push('onAlexaState', { state: memory().isAlexaLinked ? 'linked' : 'unlinked' });

  const reactions: Reactions = {
    onWebAppReady: () => {
      tellAlexaState();
      return { metaData: metaData() };
    },
    // Each visit of the phone's own Alexa screen links the account, or unlinks it.
    openUrl: ({ url }) => {
      if (url !== 'kivo://settings/alexa') return;
      // Flipped first, so that the application hears "loading" and then the new state: an unlinked
      // account gives "loading", "linked".
      remember({ isAlexaLinked: !memory().isAlexaLinked });
      push('onAlexaState', { state: 'loading' });
      tellAlexaState();
    },
    closeWindow: (payload) => {
      // Opening the system's settings counts as allowing notifications. From then on this
      // outweighs what the session says about blocking them.
      if (payload?.navigate.screen === 'SYSTEM_NOTIFICATIONS_SETTINGS') remember({ hasAllowedNotifications: true });
    },
    renewAccessToken: () => ({ accessToken: useToken(session().accessToken) }),
    logout: () => {
      // The path must be the one that useToken sets, or the browser would keep the cookie.
      page.document.cookie = 'accessToken=; path=/; max-age=0';
    },
    onHomeJoined: () => push('onNewAccessToken', { accessToken: useToken(session().accessToken) }),
    deviceSelected: ({ mobileDeviceId }) => {
      // Must come before metaData(), which reads the stored id; the other way round the message
      // would carry the previous device.
      remember({ mobileDeviceId });
      push('onNewMetaData', metaData());
    },
    consentChanged: ({ analyticsGranted }) => remember({ analyticsConsentGranted: analyticsGranted }),

    storeItem: ({ key, data }) => remember({ items: { ...memory().items, [key]: data } }),
    retrieveItem: ({ key }) => ({ data: memory().items[key] as string | undefined }),
    // JSON leaves out undefined values, so the key disappears from the stored text.
    removeItem: ({ key }) => remember({ items: { ...memory().items, [key]: undefined } }),

    getAnalyticsDataSettings: () =>
      push('onAnalyticsDataSettings', { shareAnalyticsDataEnabled: memory().analyticsConsentGranted ?? true }),
    // The server is asked only while the phone has no answer of its own.
    getNotificationsAllowed: () => ({ value: memory().hasAllowedNotifications ?? !session().blocksNotifications }),

    getGeolocation: () => {
      // These defaults apply to undefined but not to null, so a stored null stays "no position"
      // and does not turn into HERE.
      const { locationPermission = 'GRANTED', geolocation = HERE } = memory();
      const isAllowed = locationPermission === 'GRANTED' || locationPermission === 'INSUFFICIENT';
      // An iPhone gets the position in the reply itself, and an empty object if there is none.
      // Android gets a plain success and then a message, which also tells a missing permission
      // from a missing signal.
      if (os === 'IOS') return isAllowed && geolocation ? { geolocation } : {};
      if (isAllowed && geolocation) return push('onNewGeolocation', { success: true, geolocation });
      return push('onNewGeolocation', { success: false, failureReason: isAllowed ? 'no-fix' : 'no-permission' });
    },
    requestLocationPermission: ({ enable }) => {
      // Enabling reports the permission set by hand, so one that was denied there stays denied.
      const locationPermissionState = enable ? (memory().locationPermission ?? 'GRANTED') : 'DENIED';
      if (os === 'IOS') return { locationPermissionState };
      return push('onLocationPermissionChanged', { locationPermissionState });
    },
    getGeofencingWifiNetworks: () => push('onGeofencingWifiNetworks', wifi()),
    // Spreading wifi() first keeps the enabled flag, also at the first save, when nothing is
    // stored yet.
    saveGeofencingWifiNetworks: (wifiNetworks) => remember({ wifi: { ...wifi(), wifiNetworks } }),
    setGeofencingWifiDetection: ({ enable }) => remember({ wifi: { ...wifi(), enabled: enable } }),

    getStorefrontData: products,
    getAllStoreProducts: products,
    // On the phone's page its owner answers the store by hand. Tests meet a store that answers at once.
    startSubscription: ({ productId, offerId = '' }) => {
      if (page.frameElement) return;
      // The request blocks, so success is announced after the server has answered.
      ask('POST', 'purchase', { os, productId, offerId });
      push('onSubscriptionClosed', { success: true });
    },
    restoreSubscription: () => {
      if (!page.frameElement) push('onSubscriptionRestored', { success: session().hasSubscription });
    },

    // The passcode is the first eight characters: 34970112332 gives 34970112.
    decodeManualPairingCode: ({ deviceSerial, manualPairingCode }) =>
      push('onDecodeManualPairingCode', { deviceSerial, success: true, passcode: manualPairingCode.slice(0, 8) }),
    isMultiAdminSupported: ({ deviceSerial }) =>
      push('isMultiAdminSupportedResponse', { isMultiAdminSupported: /^(DX|XU|YE)7[45]/.test(deviceSerial) }),
    startMultiAdmin: () => push('startMultiAdminResponse', { success: true, manualPairingCode: '2718-281-8284' }),
  };

  // Another web view of the same phone has stored an item.
  page.addEventListener('storage', ({ key, oldValue, newValue }) => {
    // Browsers send this event to the other documents of the origin, not to the one that wrote.
    // There is no new value when the whole entry was removed.
    if (key !== STORE || !newValue) return;
    const before: Memory = JSON.parse(oldValue ?? '{"items":{}}');
    // Walks the items that exist now, so a new or changed one is announced and a removed one is
    // not.
    for (const [name, data] of Object.entries((JSON.parse(newValue) as Memory).items))
      if (before.items[name] !== data) push('onItemUpdated', { key: name, data });
  });

  // Web views get their cookie here, without having to ask for a token first.
  if (page.location.pathname.includes('/web-view/')) useToken(session().accessToken);
  return (name, payload) => {
    // Device answers come first and are passed on as they are, since they are complete replies or
    // promises of them. A name that neither table knows still gets a plain success.
    const playDevice = devices[name as keyof ToHost] as ((payload: unknown) => Reply) | undefined;
    if (playDevice) return playDevice(payload);
    const react = reactions[name as keyof ToHost] as ((payload: unknown) => unknown) | undefined;
    const result = react?.(payload);
    return result === undefined ? { success: true } : { success: true, payload: result };
  };
}
