/** A phone that a user registered in the home. */
export interface PersonMobileDevice {
  id: number;
  name: string;
  settings: { geoTrackingEnabled: boolean };
  /** Absent while the phone has not reported one. */
  location?: Record<string, unknown> | null;
  deviceMetadata?: { platform: string; osVersion: string };
}

/** A user account with access to the home. */
export interface Person {
  /** The "sub" of the user's access token. */
  id: string;
  name: string;
  email: string;
  locale: string;
  mobileDevices: PersonMobileDevice[];
}

/** An invitation that is still open. */
export interface Invitation {
  token: string;
  email: string;
  firstSent: string;
  lastSent: string;
}
