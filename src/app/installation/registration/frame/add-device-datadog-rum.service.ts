import { Injectable, inject } from '@angular/core';
import { DataDogService } from '../../../background/monitoring/data-dog.service';
import { ADD_DEVICE_DOMAIN } from '../../../background/monitoring/view-tracking.guards';
import { HomeLumoConnectionStatus } from '../backend/crumbo-records';

interface TrackedDevice {
  serialNumber: string;
  deviceType?: string;
}

/** Callers pass whole registration records, whose codes must not be recorded. */
const withoutCodes = ({ serialNumber, deviceType }: TrackedDevice): TrackedDevice => ({ serialNumber, deviceType });

/** Tells the monitoring how adding a device goes. */
@Injectable({ providedIn: 'root' })
export class AddDeviceDatadogRumService {
  static readonly DOMAIN_NAME = ADD_DEVICE_DOMAIN;
  private readonly monitoring = inject(DataDogService);

  // The circumstances that every later action carries
  addDevice = (device: TrackedDevice & { ownership?: string }) =>
    this.monitoring.updateMdc({ device: { ...withoutCodes(device), ownership: device.ownership } });
  setNumberOfDevices = (numberOfDevices: number) => this.monitoring.updateMdc({ numberOfDevices });
  setWifiSetupStep = (step: string) => this.monitoring.updateMdc({ wifiSetup: { step } });
  setWifiSetupType = (type: string) => this.monitoring.updateMdc({ wifiSetup: { type } });

  // Every step
  trackContinue = (target: string) => this.track('continue', { target });
  trackBack = () => this.track('back');
  trackClose = () => this.track('close');
  trackRetry = (target: string) => this.track('retry', { target });
  trackHelpCenterOpened = (article: string) => this.track('helpCenterOpened', { article });

  // Reading a code
  trackAddDeviceFailed = (record: TrackedDevice, reason: string, homeHasBridge: boolean) =>
    this.track('addDeviceFailed', { ...withoutCodes(record), reason, homeHasBridge });
  trackIncompleteRegistrationInfo = (serialNumber: string) =>
    this.track('incompleteRegistrationInfo', { serialNumber });
  /** A foreign code can hold anything, such as the password of a Wi-Fi network, so only its length is recorded. */
  trackInvalidCodeScanned = (text: string, format: string) =>
    this.track('invalidCodeScanned', { length: text.length, format });
  trackEnterRegistrationInfoManually = () => this.track('enterRegistrationInfoManually');
  trackCannotFindRegistrationInfo = () => this.track('cannotFindRegistrationInfo');
  trackClickSupportPageOnDeviceAlreadyRegisteredError = (record: TrackedDevice) =>
    this.track('clickSupportPageOnDeviceAlreadyRegisteredError', withoutCodes(record));

  // Adding the device
  trackConfirmAddDeviceFailed = (reason: string | undefined, homeHasBridge?: boolean) =>
    this.track('confirmAddDeviceFailed', { reason, homeHasBridge });
  trackIosMatterNotSupported = (serialNumber: string) => this.track('iosMatterNotSupported', { serialNumber });
  trackContinueToTbrNeeded = (status: HomeLumoConnectionStatus | undefined) =>
    this.track('continueToTbrNeeded', { status });

  // A prepared home
  trackGoToHomeSetupImport = (serialNumber: string) => this.track('goToHomeSetupImport', { serialNumber });
  trackHomeSetupImportSuccess = () => this.track('homeSetupImportSuccess');
  trackHomeSetupImportError = () => this.track('homeSetupImportError');
  trackHomeSetupImportGenericError = () => this.track('homeSetupImportGenericError');
  trackHomeSetupImportHomeNotFoundError = () => this.track('homeSetupImportHomeNotFoundError');
  trackHomeSetupSkipToDeviceInstallation = () => this.track('homeSetupSkipToDeviceInstallation');
  trackClickRetryHomeSetupImport = () => this.track('clickRetryHomeSetupImport');

  // Bridges
  trackAddInternetBridgeClick = () => this.track('addInternetBridgeClick');
  trackConnectInternetBridgeClick = () => this.track('connectInternetBridgeClick');
  trackLearnMoreAboutInternetBridge = () => this.track('learnMoreAboutInternetBridge');
  trackClickTbrNeededAdd = () => this.track('clickTbrNeededAdd');
  trackClickTbrNeededSkip = () => this.track('clickTbrNeededSkip');

  // The wizards
  trackContinueStep = (step: string) => this.track('continueStep', { step });
  trackWifiNetworkSelected = (securityType: string) => this.track('wifiNetworkSelected', { securityType });
  trackClickAlreadyConnectedThread = () => this.track('clickAlreadyConnectedThread');
  trackClickAlreadyConnectedWiFi = () => this.track('clickAlreadyConnectedWiFi');
  trackClickAddDevices = () => this.track('clickAddDevices');
  trackClickStartFactoryReset = () => this.track('clickStartFactoryReset');
  trackClickEndFactoryReset = () => this.track('clickEndFactoryReset');
  trackClickReconnectToDevice = () => this.track('clickReconnectToDevice');
  trackMobileMessageReceived = (message: string, success: boolean) =>
    this.track('mobileMessageReceived', { message, success });
  submitCustomerFeedback = (rating: number) => this.track('customerFeedback', { rating });

  private track(action: string, context?: object): void {
    this.monitoring.addAction(`${ADD_DEVICE_DOMAIN}.${action}`, context);
  }
}
