/**
 * Describes a mobile device as the backend lists it, and the bodies that create or claim one.
 * Settings are the shared part: creation may send a few of them, while a claim sends back what was
 * read before. Metadata goes along with both and tells about the phone and its app.
 */
export interface PushNotificationSettings {
  lowBatteryReminder: boolean;
  awayModeReminder: boolean;
  homeModeReminder: boolean;
  openWindowReminder: boolean;
  energySavingsReportReminder: boolean;
  tariffHighPriceAlert: boolean;
  tariffLowPriceAlert: boolean;
}

/**
 * Stands in when the backend has no push settings for a device. Spread it into a new object before
 * changing anything, as it is shared.
 */
export const DEFAULT_PUSH_NOTIFICATIONS: PushNotificationSettings = {
  lowBatteryReminder: true,
  awayModeReminder: true,
  homeModeReminder: true,
  openWindowReminder: true,
  energySavingsReportReminder: true,
  tariffHighPriceAlert: true,
  tariffLowPriceAlert: true,
};

/** Fields that are not named here go back as they came. */
export interface MobileDeviceSettings {
  geoTrackingEnabled: boolean;
  pushNotifications: PushNotificationSettings;
  specialOffersEnabled?: boolean;
  [field: string]: unknown;
}

export interface MobileDeviceLocation {
  /** The last position is too old to count. */
  stale: boolean;
  atHome?: boolean;
  distanceFromHomeInMeters?: number;
  /** Seen from the home, clockwise from north. */
  bearingInDegrees?: number;
}

export interface MobileDevice {
  id: number;
  name: string;
  settings: MobileDeviceSettings;
  location?: MobileDeviceLocation | null;
  [field: string]: unknown;
}

export interface MobileDeviceMetadata {
  /**
   * Only the locale is required, since the other values depend on what the host app reports.
   */
  device: { model?: string; osVersion?: string; platform?: string; locale: string };
  kivoApp: { version?: string };
}

export interface NewMobileDevice {
  name: string;
  settings: Partial<MobileDeviceSettings>;
  metadata: MobileDeviceMetadata;
}

export interface MobileDeviceClaim {
  mobileDeviceId: number;
  settings: Partial<MobileDeviceSettings>;
  metadata: MobileDeviceMetadata;
}
