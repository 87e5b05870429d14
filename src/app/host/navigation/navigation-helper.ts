import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IS_WEBVIEW } from '../../base/is-webview';
import type { Id } from './navigation-paths';
import { StackEntry, settingsRootEntry } from './stack-state';

const withState = (path: string, state?: string): string => (state ? `${path}/${state}` : path);

/** The address of every screen, and the pages that lie under it when it is opened from outside. */
@Injectable({ providedIn: 'root' })
export class NavigationHelper {
  private readonly router = inject(Router);
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly prefix = this.isWebView ? '/web-view' : '/main';

  homePath = () => `${this.prefix}${window.isDemoMode ? '/demo' : ''}/home`;
  settingsPath = () => `${this.prefix}/settings`;
  morePath = () => `${this.prefix}/more`;
  updatingPath = () => (this.isWebView ? '/web-view/updating' : '/updating');
  consentsPath = (kind: 'analytics' | 'data-sharing' | 'services') => `${this.prefix}/home/consents/${kind}`;

  // The home screen and its panels
  airComfortPath = () => this.home('air-comfort');
  homeZonePath = (zoneId: Id) => this.home(`zoneV2/${zoneId}`);
  homeZoneSmartSchedulePath = (zoneId: Id) =>
    this.home(window.isDemoMode ? 'details/smart-schedule' : `zoneV2/${zoneId}/smart-schedule/details`);
  homeZoneClimateReportPath = (zoneId: Id) =>
    this.home(window.isDemoMode ? 'details/climate-report' : `zoneV2/${zoneId}/climate-report`);
  homeBoostZonesPath = () => this.home('boost-zones');
  roomOrderPath = () => this.home('room-order');
  geofencingPath = () => this.home('geofencing');
  electricityPriceOverviewPath = () => this.tariffHourlyPricesPath();
  tariffHourlyPricesPath = () => this.home('tariff/hourly/prices');
  energyReadingsPath = () => this.home('energy-readings');
  electricityTariffHomeSettingsPath = () => this.home('tariff');
  homeHeatPumpPath = (mode: 'HEATING' | 'HOT_WATER' | 'COOLING') => this.home(`heat-pump/${mode}`);
  tendraPath = () => this.home('tendra');
  tendraHeatPumpSettingOptimizationPath = () => this.home('tendra/heat-pump-settings/heating-optimization');
  heatingActivityPath = () => this.home('system-insights/heating-activity');
  homeAddOrEditBoilerPath = () => this.home('add-boiler-details');
  incidentDetectionPath = (state?: string) => withState(this.home('incident-detection'), state);
  selfFixPath = (state?: string) => withState(this.home('self-fix'), state);
  valtryMainPath = () => this.valtryPath();
  valtryPath = () => this.home('valtry');
  valtryDetailsPath = () => this.home('valtry/details');
  valtryCostSimulatorPath = () => this.home('valtry/cost-simulator');
  energySavingsReportPath = () => this.valtrySavingsPath();
  valtrySavingsPath = () => this.home('valtry/esr');
  valtryMainSettingsPath = () => this.home('valtry/settings');
  valtryMainConsumptionInputPath = () => this.home('valtry/settings/consumption-input');
  valtryMainSmartScheduleSettingsPath = () => this.home('valtry/smart-schedule-settings');
  sorvoPath = () => this.home('sorvo');
  sorvoPaywallPath = () => this.home('sorvo/paywall');
  velinoPath = () => this.home('velino');
  velinoPaywallPath = () => this.home('velino/paywall');
  velinoOverviewPath = () => this.home('velino-overview');
  sorvoLastResortPath = (kind: 'zvLastResortOfferIntroPopup' | 'zvLastResortOfferExpiringPopup') =>
    this.home(`last-resort-trial/${kind}`);
  sorvoReverseTrialPath = (step: 'activation' | 'reactivation' | 'reminder') => this.home(`zv-reverse-trial/${step}`);
  sorvoTwelveMonthsTrialPath = () => this.home('zv-twelve-months-trial');
  equiraMainPath = () => this.home('equira/hp/overview');
  domesticHotWaterPath = () => this.home('dhw');
  domesticHotWaterSmartSchedulePath = () => this.home('dhw/smart-schedule');
  demoOpenWindowDetectionPath = () => this.home('details/open-window-detection');
  demoQuickActionsPath = () => this.home('details/quick-actions');
  newInAppVelinoOnboardingPath = () => this.home('new-in-app/velino');

  // The settings
  settingsHomePath = () => this.settings('home');
  partnerServiceConsentsSettingsPath = () => this.settings('services-consent');
  equiraSettingsPath = () => this.settings('skills/equira-hp');
  sorvoSettingsPath = () => this.settings('skills/sorvo');
  sorvoSettingsInactivePath = () => this.settings('skills/sorvo/inactive');
  sorvoSettingsActivePath = () => this.settings('skills/sorvo/active');
  velinoSettingsPath = () => this.settings('skills/velino');
  velinoSettingsInactivePath = () => this.settings('skills/velino/inactive');
  velinoSettingsActivePath = () => this.settings('skills/velino/active');
  roomsAndDevicesSettingsPath = () => this.settings('home/rooms-and-devices');
  roomSettingsPath = (roomId: Id) => this.settings(`home/rooms-and-devices/room/${roomId}`);
  deviceSettingsPath = (serial: string) => this.settings(`home/rooms-and-devices/device/${serial}`);
  resumeInstallationPath = (serial: string) => `${this.deviceSettingsPath(serial)}/installation`;
  valtrySettingsPath = () => this.settings('valtry');
  valtrySettingsConsumptionInputPath = () => this.settings('valtry/consumption-input');
  geofencingSettingsPath = () => this.settings('skills/geofencing');
  peopleSettingsPath = () => this.settings('home/people');
  smartScheduleSettingsPath = () => this.settings('skills/smart-schedule');
  smartScheduleSettingsDetailsPath = (roomId: Id) => this.settings(`skills/smart-schedule/${roomId}/details`);
  electricityTariffSettingsPath = () => this.settings('home/electricity-tariff');
  electricityTariffVerifySettingsPath = () => this.settings('home/electricity-tariff/link/verify');
  openWindowDetectionSettingsPath = () => this.settings('skills/open-window-detection');
  holidayModeSettingsPath = () => this.settings('skills/holiday-mode');
  adaptiveHeatingSettingsPath = () => this.settings('skills/adaptive-heating');
  flowTemperatureOptimizationSettingsPath = () => this.settings('skills/flow-temperature-optimization');
  tendraSettingsPath = () => this.settings('skills/tendra');

  // Stacks of the home tab, bottom first
  homeStack = () => this.onHome();
  homeZoneStack = (zoneId: Id) => this.onHome(this.homeZonePath(zoneId));
  homeZoneSmartScheduleStack = (zoneId: Id) =>
    this.onHome(this.homeZonePath(zoneId), this.homeZoneSmartSchedulePath(zoneId));
  homeZoneClimateReportStack = (zoneId: Id) =>
    this.onHome(this.homeZonePath(zoneId), this.homeZoneClimateReportPath(zoneId));
  incidentDetectionStack = (state?: string) =>
    this.onHome([[this.incidentDetectionPath(state)], {}, { context: 'incident-detection' }]);
  selfFixStack = (state?: string) => this.onHome([[this.selfFixPath(state)], {}, { context: 'self-fix' }]);
  tendraStack = () => this.onHome(this.tendraPath());
  tariffHourlyPricesStack = () => this.onHome(this.tariffHourlyPricesPath());
  valtryStack = () => this.onHome(this.valtryPath());
  valtrySavingsStack = () => this.onHome(this.valtryPath(), this.valtrySavingsPath());
  velinoOverviewStack = () => this.onHome(this.velinoOverviewPath());
  velinoStack = () => this.onHome(this.velinoPath());
  sorvoStack = () => this.onHome(this.sorvoPath());

  // Stacks of the settings tab
  settingsStack = () => this.onSettings();
  equiraSettingsStack = () => this.onSettings(this.equiraSettingsPath());
  sorvoSettingsStack = () => this.onSettings(this.sorvoSettingsPath());
  velinoSettingsStack = () => this.onSettings(this.velinoSettingsPath());
  roomsAndDevicesSettingsStack = () => this.onSettings(this.roomsAndDevicesSettingsPath());
  roomsAndDevicesSettingsOfflineTroubleshootingStack = () =>
    this.onSettings([[this.roomsAndDevicesSettingsPath()], { queryParams: { offlineTroubleshooting: 1 } }]);
  roomSettingsStack = (roomId: Id) =>
    this.onSettings(this.roomsAndDevicesSettingsPath(), this.roomSettingsPath(roomId));
  deviceSettingsStack = (serial: string) =>
    this.onSettings(this.roomsAndDevicesSettingsPath(), this.deviceSettingsPath(serial));
  resumeInstallationStack = (serial: string) =>
    this.onSettings(this.roomsAndDevicesSettingsPath(), this.deviceSettingsPath(serial), [
      [this.resumeInstallationPath(serial)],
      {},
      { context: 'installation' },
    ]);
  valtrySettingsStack = () => this.onSettings(this.valtrySettingsPath());
  valtrySettingsConsumptionInputStack = () =>
    this.onSettings(this.valtrySettingsPath(), this.valtrySettingsConsumptionInputPath());
  geofencingSettingsStack = () => this.onSettings(this.geofencingSettingsPath());
  peopleSettingsStack = () => this.onSettings(this.peopleSettingsPath());
  smartScheduleSettingsStack = () => this.onSettings(this.smartScheduleSettingsPath());
  smartScheduleSettingsDetailsStack = (roomId: Id) =>
    this.onSettings(this.smartScheduleSettingsPath(), this.smartScheduleSettingsDetailsPath(roomId));
  electricityTariffVerifySettingsStack = (token: string) =>
    this.onSettings(this.electricityTariffSettingsPath(), [
      [this.electricityTariffVerifySettingsPath()],
      { queryParams: { token } },
    ]);
  openWindowDetectionSettingsStack = () => this.onSettings(this.openWindowDetectionSettingsPath());
  holidayModeSettingsStack = () => this.onSettings(this.holidayModeSettingsPath());
  adaptiveHeatingSettingsStack = () => this.onSettings(this.adaptiveHeatingSettingsPath());
  flowTemperatureOptimizationSettingsStack = () => this.onSettings(this.flowTemperatureOptimizationSettingsPath());
  tendraSettingsStack = () => this.onSettings(this.tendraSettingsPath());

  /** "../details" seen from the current page, which counts as a folder. */
  relativePath(relative: string): string {
    const folder = this.router.url.split(/[?#]/, 1)[0].replace(/\/?$/, '/');
    return new URL(relative, new URL(folder, location.origin)).pathname;
  }

  private home(path: string): string {
    return `${this.homePath()}/${path}`;
  }

  private settings(path: string): string {
    return `${this.settingsPath()}/${path}`;
  }

  private onHome(...pages: (string | StackEntry)[]): StackEntry[] {
    return [[[this.homePath()]], ...pages.map(asEntry)];
  }

  private onSettings(...pages: (string | StackEntry)[]): StackEntry[] {
    return [settingsRootEntry(this.settingsPath()), ...pages.map(asEntry)];
  }
}

function asEntry(page: string | StackEntry): StackEntry {
  return typeof page === 'string' ? [[page]] : page;
}
