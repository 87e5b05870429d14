// The contract with the phone app around us: each message with what it carries and what the other side answers.
// The simulated phone reads these types too, so this file imports nothing that runs.

export type HostOs = 'ANDROID' | 'IOS' | 'WEB' | 'UNKNOWN';
/**
 * Used both ways: uiComponentState can name the active tab, and onActiveBottomBarTabChanged tells
 * of a change.
 */
export type StackRouterTab = 'HOME' | 'SETTINGS' | 'MORE';

/**
 * Comes in the reply to onWebAppReady and again with onNewMetaData. Every field is optional, so a
 * reader has to cope with each one missing.
 */
export interface MobileMetaData {
  debugBuild?: boolean;
  mobileDeviceId?: number;
  arePushNotificationsEnabled?: boolean;
  dateAndTime?: { use24HourFormat?: boolean };
  device?: { version?: string; os?: string; osVersion?: string; model?: string };
  analyticsConsentGranted?: boolean;
}

/** A message and a reply as they travel. */
export interface WebToMobileMessage {
  name: string;
  payload?: unknown;
  /**
   * The flag is either true or left out; there is no false on the way to the host.
   */
  asyncResponse?: true;
}
/**
 * HostMessenger also builds this itself when a host answers with a bare yes or no, or when the
 * message could not be delivered. Then there is no payload.
 */
export interface MobileMessageResult<Payload = unknown> {
  success: boolean;
  payload?: Payload;
  /**
   * Comes from the host, or holds the message of the error that stopped the sending.
   */
  failureReason?: string;
  asyncResponse?: boolean;
}
/**
 * The name is a plain string because it comes from outside. It is checked together with the
 * payload before anybody hears the message.
 */
export interface MobileToWebMessage {
  name: string;
  payload?: unknown;
}

/** Screens of the phone app that a web view can hand over to, with their parameters. */
export interface NativeScreens {
  /**
   * Undefined marks a screen that takes no parameters.
   */
  HOME: undefined;
  LANDING: undefined;
  ROOMS_AND_DEVICES: undefined;
  DEVICE_DETAILS: { deviceSerial: string };
  GEOFENCING_SETTINGS: undefined;
  SMART_SCHEDULE_SETTINGS: undefined;
  SYSTEM_NOTIFICATIONS_SETTINGS: undefined;
  QR_CODE_SCANNER: undefined;
  BRIDGE_REPLACEMENT: { deviceSerial: string; deviceType: string; authCode: string; installFlowId: string };
  CONTINUE_BRIDGE_REPLACEMENT: { deviceSerial: string };
  FRIM_INSTALLATION: { deviceSerial: string; authCode: string };
  NATIVE_FRIM_INSTALLATION: { deviceSerial: string };
  FRIM_WIFI_SETTINGS: { roomId: number; deviceSerial: string; deviceType: string };
  SORVO_UPSELLING: undefined;
  EQUIRA_HP_UPSELLING: { origin: string };
  VALTRY_READINGS: undefined;
  /** Hosts that cannot show these two in a web view. */
  VALTRY: undefined;
  ENERGY_SAVINGS: undefined;
}
export type NativeScreen = keyof NativeScreens;

export interface CloseWindowPayload {
  /**
   * The type does not tie `params` to the chosen screen. Whoever sends this has to match the entry
   * in NativeScreens.
   */
  navigate: { screen: NativeScreen; params?: object };
}

/**
 * Every field is optional, so a message can name just the parts that it concerns.
 */
export interface UiComponentState {
  displayBottomBar?: boolean;
  statusBarStyle?: { content: 'light' | 'dark' };
  displaySettingsBadge?: boolean;
  activeBottomBarTab?: StackRouterTab;
  screenOrientation?: 'LANDSCAPE' | 'AUTO';
}

export interface Geolocation {
  latitude: number;
  longitude: number;
}
export type LocationPermissionState = 'GRANTED' | 'DENIED' | 'INSUFFICIENT' | 'RESTRICTED';

export interface GeofencingWifiNetwork {
  ssid: string;
  macAddress: string;
  selected: boolean;
  /**
   * Lets further fields of the host through. As saveGeofencingWifiNetworks takes the same type,
   * they can travel back with the network.
   */
  [field: string]: unknown;
}

export interface WifiNetwork {
  ssid: string;
  type: string;
}
export interface WifiJoinResult {
  /**
   * Tells whether the device joined. It is separate from `success` in the surrounding result,
   * which tells whether the call worked, so a call can succeed with a failed join inside.
   */
  success: boolean;
  reason?: 'NETWORK_PERMISSION_DENIED' | 'CONNECTION_LOST';
}
export interface DeviceProgress {
  deviceSerial: string;
  state: string;
  /**
   * Optional, so progress can be told without an outcome. DeviceOutcome always has one.
   */
  success?: boolean;
}
export interface DeviceOutcome {
  deviceSerial: string;
  success: boolean;
}

interface ForDevice {
  deviceSerial: string;
}

/** `payload` undefined: the message carries nothing. `reply` undefined: nobody reads more than `success`. */
interface Call<Payload = undefined, Reply = undefined> {
  /**
   * Where undefined fits this type, HostMessenger lets the caller leave the payload out:
   * closeWindow may go without one, openUrl may not.
   */
  payload: Payload;
  reply: Reply;
}

/**
 * The keys are the names that travel between the two sides, so renaming one breaks the
 * understanding with installed apps.
 */
export interface HostMessages {
  toHost: {
    onWebAppReady: Call<{ version: string }, { metaData?: MobileMetaData }>;
    renewAccessToken: Call<undefined, { accessToken?: string }>;
    signIn: Call<unknown, unknown>;
    logout: Call;
    exitDemo: Call;
    /**
     * Wraps another message: its name, an id made for this call and its payload as JSON text. The
     * answer comes as respondToAsyncMessage with the same id.
     */
    callMethodAsync: Call<{ name: string; messageId: string; payload: string }>;
    /**
     * Sent when a wrapped call got no answer in time. Both timestamps are in milliseconds, and the
     * id is the one that callMethodAsync carried.
     */
    asyncMessageNotRespondedTo: Call<{
      name: string;
      messageId: string;
      initiationTimestamp: number;
      timeoutTimestamp: number;
      payload: string;
    }>;

    onUiReady: Call;
    uiComponentState: Call<UiComponentState>;
    setInterfaceStyle: Call<{ value: 'system' | 'dark' | 'light' }>;
    goBackResponse: Call<{ didGoBack: boolean; hasStackNavigation: boolean }>;
    closeWindow: Call<CloseWindowPayload | undefined>;
    openUrl: Call<{ url: string }>;
    openSystemSettings: Call;
    openHomeKitApp: Call;
    triggerHapticFeedback: Call<{ type: 'impact' | 'selection' }>;
    requestFailed: Call<{ url: string; statusCode: number }>;
    onAllWidgetsOpenable: Call;
    trackPerformance: Call<unknown>;

    storeItem: Call<{ key: string; data: string }>;
    /**
     * Both the reply and its `data` can be missing. Older Android apps send the item in
     * onRetrieveItem instead.
     */
    retrieveItem: Call<{ key: string }, { data?: string } | undefined>;
    removeItem: Call<{ key: string }>;

    logAnalyticsEvent: Call<{ name: string; parameters: string }>;
    consentChanged: Call<{ analyticsGranted: boolean; origin: 'initialSetup' | 'home' }>;
    getAnalyticsDataSettings: Call;
    getNotificationsAllowed: Call<undefined, { value?: boolean }>;

    deviceSelected: Call<{ mobileDeviceId: number; name: string }>;
    onHomeJoined: Call<{ homeId: number }>;

    getGeolocation: Call<undefined, { geolocation?: Geolocation }>;
    requestLocationPermission: Call<{ enable: boolean }, { locationPermissionState?: LocationPermissionState }>;
    getGeofencingWifiNetworks: Call;
    saveGeofencingWifiNetworks: Call<GeofencingWifiNetwork[]>;
    setGeofencingWifiDetection: Call<{ enable: boolean }>;

    getStorefrontData: Call<unknown, unknown>;
    getAllStoreProducts: Call<object, unknown>;
    startSubscription: Call<{ id?: string; productId: string; planId?: string; offerId?: string }>;
    restoreSubscription: Call;

    registerDevice: Call<{ deviceSerial: string; authCode: string }>;
    decodeManualPairingCode: Call<{ deviceSerial: string; manualPairingCode: string }>;
    commissionMatterDevice: Call<{
      serialNumber: string;
      matterOnboardingPayload: string;
      registeredBorderRouters?: unknown;
    }>;
    configureThreadNetwork: Call<{ deviceSerial: string; registeredBorderRouters?: unknown }>;
    isMultiAdminSupported: Call<ForDevice>;
    startMultiAdmin: Call<ForDevice>;
    connectToFrimDevice: Call<ForDevice>;
    /**
     * The reply has the form of connectToWifiDeviceState, so callers read the same payload
     * whichever way the answer came.
     */
    connectToWifiDevice: Call<ForDevice, DeviceOutcome>;
    disconnectFromWifiDevice: Call<ForDevice>;
    loadWifiNetworksFromWifiDevice: Call<ForDevice, WifiNetwork[]>;
    loadWifiNetworksFromFrimDevice: Call<ForDevice, WifiNetwork[]>;
    /**
     * The payload holds a password. It passes through maskSecrets before it is written to the log.
     */
    pushWifiCredentials: Call<{ deviceSerial: string; ssid: string; type: string; password: string }, WifiJoinResult>;
    checkDeviceJoinedWifi: Call<ForDevice, WifiJoinResult>;
    scanForBluetoothDevice: Call<ForDevice, { found: boolean; missingPermissionType?: string }>;
  };

  /** What each message from the host carries; null when it came without a payload. */
  toWeb: {
    /**
     * The inner payload is a whole result, with its own `success`. An id that no call waits for is
     * ignored.
     */
    respondToAsyncMessage: { messageId: string; payload: MobileMessageResult };
    onNewAccessToken: { accessToken: string };
    onSignIn: unknown;
    onRetrieveItem: { data?: string } | null;
    onItemUpdated: { key: string; data?: string };

    goBack: unknown;
    onActiveBottomBarTabChanged: { tab: StackRouterTab };
    onDeepLink: { url: string };
    triggerRefresh: { data?: string; params?: { zoneId?: number } } | null;
    onNewMetaData: MobileMetaData | null;

    onAnalyticsDataSettings: { shareAnalyticsDataEnabled: boolean };
    onGetNotificationsAllowed: { value: boolean };
    onAlexaState: { state: string };

    disableGeofencing: unknown;
    onNewGeolocation: { success: boolean; geolocation?: Geolocation; failureReason?: string };
    onLocationPermissionChanged: { locationPermissionState?: LocationPermissionState } | null;
    onGeofencingWifiNetworks: { enabled: boolean; wifiNetworks: GeofencingWifiNetwork[] };

    /**
     * The reason can be a number as well as text.
     */
    onSubscriptionClosed: { success: boolean; failureReason?: string | number };
    onSubscriptionRestored: { success: boolean };

    onQrCode: { qrCode: string };
    onMatterQrCode: { serialNumber: string; passcode: string; matterOnboardingPayload: string };
    onDecodeManualPairingCode: { deviceSerial: string; success: boolean; passcode?: string };
    isMultiAdminSupportedResponse: { isMultiAdminSupported: boolean };
    startMultiAdminResponse: { success?: boolean; manualPairingCode?: string };
    connectToFrimDeviceState: DeviceOutcome;
    connectToWifiDeviceState: DeviceOutcome;
    /**
     * A bare list, just like the reply to loadWifiNetworksFromWifiDevice, for which it stands in
     * on older Android apps.
     */
    onWifiNetworkList: WifiNetwork[];
    threadNetworkState: DeviceProgress;
    matterCommissioningState: DeviceProgress;
  };
}

/**
 * The keys of these two types limit which names can be sent and listened to.
 */
export type ToHost = HostMessages['toHost'];
export type ToWeb = HostMessages['toWeb'];
