import { Home, HomeState } from './home';

/** The home of the demo: a classic one, the same in every language. */
export const DEMO_HOME: Home = {
  id: 0,
  name: 'Demo Zuhause',
  dateTimeZone: 'Europe/Berlin',
  dateCreated: '2021-03-20T14:14:29.184Z',
  temperatureUnit: 'CELSIUS',
  partner: null,
  awayRadiusInMeters: 874,
  incidentDetection: { supported: true, enabled: false },
  skills: [],
  christmasModeEnabled: false,
  contactDetails: { name: 'Demo Home', email: 'demo@example.com', phone: '4912345' },
  address: {
    addressLine1: 'Musterstraße 12',
    addressLine2: null,
    zipCode: '80331',
    city: 'München',
    country: 'DEU',
  },
  geolocation: { latitude: 48.1374, longitude: 11.5755 },
  consentRequired: null,
  consentGranted: null,
  enabledFeatures: [],
  isAirComfortEligible: true,
  isValtryEligible: true,
  isHeatPumpInstalled: false,
  supportsFlowTemperatureOptimization: false,
  preventFromSubscribing: true,
  zonesCount: 3,
};

export const DEMO_HOME_STATE: HomeState = { presence: 'HOME', presenceLocked: false };
