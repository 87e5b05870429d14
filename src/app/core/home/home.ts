export type HomePresence = 'HOME' | 'AWAY';
/** With "AUTO" the home follows the phones. */
export type PresenceChoice = HomePresence | 'AUTO';

export interface ConsentGrant {
  partner: string;
  additionalConsents: string[];
}

export interface HomeAddress {
  addressLine1: string;
  addressLine2: string | null;
  zipCode: string;
  city: string;
  /** Three letters, such as "DEU". */
  country: string;
}

export interface Geolocation {
  latitude: number;
  longitude: number;
}

export interface ContactDetails {
  name: string;
  email: string;
  phone: string;
}

export interface Home {
  id: number;
  name: string;
  /** Such as "Europe/Berlin". */
  dateTimeZone: string;
  dateCreated: string;
  /** "CELSIUS" or "FAHRENHEIT", in any case. */
  temperatureUnit: string;
  partner: string | null;
  awayRadiusInMeters: number;
  incidentDetection: { supported: boolean; enabled: boolean };
  skills: string[];
  christmasModeEnabled: boolean;
  contactDetails: ContactDetails;
  address: HomeAddress;
  geolocation: Geolocation | null;
  consentRequired: ConsentGrant | null;
  consentGranted: ConsentGrant | null;
  enabledFeatures: string[];
  isAirComfortEligible: boolean;
  isValtryEligible: boolean;
  isHeatPumpInstalled: boolean;
  supportsFlowTemperatureOptimization: boolean;
  preventFromSubscribing: boolean;
  zonesCount: number;
  /** "LINE_LUMO" for the Lumo line; anything else, or nothing, for a classic home. */
  generation?: string;
}

/** The part of a home that its owner changes. */
export type HomeDetails = Pick<Home, 'id' | 'name' | 'geolocation' | 'address' | 'contactDetails'>;

/** What the home-operations backend knows of a Lumo home. */
export interface LumoHomeDetails {
  isHeatPumpInstalled: boolean;
  roomCount: number;
  supportsFlowTemperatureOptimization: boolean;
}

export interface HomeState {
  /** "HOLIDAY" only comes from the store, while a room is in holiday mode. */
  presence: HomePresence | 'HOLIDAY';
  presenceLocked: boolean;
  /** Without Sorvo the user says when the home is empty, and is asked when the phones see it otherwise. */
  showHomePresenceSwitchButton?: boolean;
  /** With Sorvo: the presence was set by hand and can be given back. */
  showSwitchToAutoGeofencingButton?: boolean;
}

export interface HeatingCircuit {
  number: number;
  driverSerialNo: string;
  driverShortSerialNo?: string;
}

/** A running installation of devices. */
export interface Installation {
  id: number;
  devices: { serialNo: string; [field: string]: unknown }[];
  [field: string]: unknown;
}

export interface EmailNotificationSettings {
  lowBatteryReminder: boolean;
  [field: string]: unknown;
}

export const isLumoHome = (home: Pick<Home, 'generation'> | undefined | null): boolean =>
  home?.generation === 'LINE_LUMO';

export const hasRoomsOrHeatPump = (home?: Home): boolean => !!home?.zonesCount || !!home?.isHeatPumpInstalled;

export const hasSorvo = ({ skills }: Home): boolean => skills.includes('SORVO');
export const hasValtry = (home: Home): boolean => hasSorvo(home) || home.skills.includes('EQUIRA_HP');
