/*
 * Holds the addresses of the help pages that the application links to. Most of them sit in one
 * table, where a short key leads to a pair of addresses; `ExternalLinkDirective` takes such a key
 * and picks one of the pair by `window.isLineLumo`. Two more pages are functions instead, because
 * their address contains the language and is built anew at each call.
 */
import { languageFromPath } from '../../base/languages';

/**
 * Both addresses are required, so a page without a variant of its own repeats the same one, as
 * `kivoSiteIndex` does.
 */
export interface HelpCenterArticle {
  lineLumoLink: string;
  defaultLink: string;
}

/**
 * Has no slash at its end; the templates below add it.
 */
const HELP_CENTER = 'https://help.kivo.example';

/**
 * Builds the pair from one path, which must come without a leading slash: after the host,
 * 'articles/device-offline' becomes '/lumo/articles/device-offline' and
 * '/articles/device-offline'. It has to stand above the table, which calls it while the module
 * loads.
 */
const article = (path: string): HelpCenterArticle => ({
  lineLumoLink: `${HELP_CENTER}/lumo/${path}`,
  defaultLink: `${HELP_CENTER}/${path}`,
});

/** In the user's language. */
export const airConditioningOfflineArticle = (): string =>
  `${HELP_CENTER}/${languageFromPath()}/articles/air-conditioning-control-offline`;

/**
 * If `languageFromPath` gives 'de', the path is '/de/articles/room-guided-mode'. The result is a
 * plain string and no key of the table, so it fits the `href` input of the link directive, not
 * `helpCenterArticle`.
 */
export const roomGuidedModeArticle = (): string => `${HELP_CENTER}/${languageFromPath()}/articles/room-guided-mode`;

/** The help centre's pages. Homes of the Lumo line have pages of their own. */
export const HelpCenterArticleLinks = {
  addDeviceInternetBridgeNeeded: article('articles/internet-bridge-needed'),
  addDeviceNexloNeeded: article('articles/nexlo-needed'),
  airComfortBasicQNLMessageLearnMore: article('articles/air-comfort'),
  biddingZones: article('articles/bidding-zones'),
  bridgeLumoFactoryReset: article('articles/bridge-factory-reset'),
  changeBatteries: article('articles/change-batteries'),
  chargeRadiatorThermostat: article('articles/charge-radiator-thermostat'),
  consumptionFromHeatingBill: article('articles/heating-bill'),
  consumptionFromMeter: article('articles/meter-reading'),
  connectKivoToNewBoiler: article('articles/new-boiler'),
  costControlSimulator: article('articles/cost-simulator'),
  deactivateOldControl: article('articles/deactivate-old-control'),
  deviceAlreadyRegistered: article('articles/device-already-registered'),
  deviceGenerations: article('articles/device-generations'),
  deviceOffline: article('articles/device-offline'),
  doINeedBridgeLumo: article('articles/do-i-need-a-bridge'),
  findModelName: article('articles/find-model-name'),
  findRegistrationInfo: article('articles/find-serial-number-and-code'),
  firmwareVersions: article('articles/firmware-versions'),
  flowTemperatureOptimization: article('articles/flow-temperature'),
  frimDeviceCannotBeFound: article('articles/device-not-found'),
  frimFirmwareUpdate: article('articles/firmware-update'),
  frimResetWifi: article('articles/reset-wifi'),
  frimReturnDevice: article('articles/return-a-device'),
  frimSupportedAirConditioners: article('articles/supported-air-conditioners'),
  frimWifiFrequency: article('articles/wifi-frequency'),
  heatPumpHeatingOptimization: article('articles/heat-pump-optimisation'),
  highCurrentLimitation: article('articles/current-limit'),
  howToContactSupport: article('articles/contact-support'),
  incompatibleDequaToRoomThermostat: article('articles/incompatible-room-thermostat'),
  installationHelp: article('articles/installation'),
  inviteOthersToJoinHome: article('articles/invite-others'),
  kivoSiteIndex: { lineLumoLink: 'https://www.kivo.example/', defaultLink: 'https://www.kivo.example/' },
  matterTroubleshooting: article('articles/matter-troubleshooting'),
  missingEnergyReadings: article('articles/missing-energy-readings'),
  mountingErrorCodes: article('articles/mounting-error-codes'),
  optimalGeofencingSettingsAndroid: article('articles/geofencing-android'),
  optimalGeofencingSettingsIOS: article('articles/geofencing-ios'),
  qnlAndSensorUnitPairingIssues: article('articles/pairing-issues'),
  removeBridgeHelp: article('articles/remove-bridge'),
  restartLumoDevices: article('articles/restart-lumo-devices'),
  supportIndex: article(''),
  threadTroubleshootingBridgeLumo: article('articles/thread-troubleshooting-bridge'),
  threadTroubleshootingUjLumo: article('articles/thread-troubleshooting-receiver'),
  threadTroubleshootingVlm: article('articles/thread-troubleshooting-heat-pump-optimiser'),
  whatDoesEnergySavingsShowMe: article('articles/energy-savings'),
  whatIsSorvo: article('articles/sorvo'),
  whatIsTendra: article('articles/tendra'),
  whatIsThermostatMode: article('articles/thermostat-mode'),
  whatIsVelino: article('articles/velino'),
  whichDeviceReplacesWhat: article('articles/which-device'),
  zoneControllers: article('articles/zone-controllers'),
} satisfies Record<string, HelpCenterArticle>;

/**
 * The table is checked with `satisfies` and not annotated as a record, so its exact keys survive
 * and this type is their union. A mistyped key fails at compile time; with an annotation, any
 * string would pass.
 */
export type HelpCenterArticleKey = keyof typeof HelpCenterArticleLinks;
