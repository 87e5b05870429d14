import { Injectable, inject } from '@angular/core';
import { GoToNavigator } from './go-to-navigator';
import * as paths from './navigation-paths';

/** Ways to the screens: `goTo` opens them, the static members are their paths (without a leading slash). */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  static readonly HOME_WEBAPP_PATH = 'main/home';
  static readonly HOME_WEBVIEW_PATH = 'web-view/home';
  static readonly HOME_DEMO_PATH = 'web-view/demo/home';
  static readonly SETTINGS_WEBAPP_PATH = 'main/settings';
  static readonly SETTINGS_WEBVIEW_PATH = 'web-view/settings';
  static readonly SETTINGS_HOME_WEBAPP_PATH = 'main/settings/home';
  static readonly SETTINGS_HOME_WEBVIEW_PATH = 'web-view/settings/home';
  static readonly GEOFENCING_SETUP_WEBVIEW_PATH = 'web-view/setup/geofencing';
  static readonly MOBILE_DEVICE_SETUP_WEBVIEW_PATH = 'web-view/initial-setup/mobile-app/device-selection';
  /** With a leading slash. */
  static get ROOMS_AND_DEVICES_SETTINGS_PATH(): string {
    return `/${paths.buildRoomsAndDevicesPath()}`;
  }

  static readonly buildHomePath = paths.buildHomePath;
  static readonly buildSettingsPath = paths.buildSettingsPath;
  static readonly buildSkillSettingsPath = paths.buildSkillSettingsPath;
  static readonly buildSettingsHomePath = paths.buildSettingsHomePath;
  static readonly buildZoneV2Path = paths.buildZoneV2Path;
  static readonly buildVlyPath = paths.buildVlyPath;
  static readonly buildVlyPanelSettingsPath = paths.buildVlyPanelSettingsPath;
  static readonly buildVlySavingsPath = paths.buildVlySavingsPath;
  static readonly buildSmartSchedulePath = paths.buildSmartSchedulePath;
  static readonly buildHomeSetupPath = paths.buildHomeSetupPath;
  static readonly buildRoomsAndDevicesPath = paths.buildRoomsAndDevicesPath;
  static readonly buildResumeInstallationPath = paths.buildResumeInstallationPath;
  static readonly buildRoomSettingsPath = paths.buildRoomSettingsPath;
  static readonly buildSettingsStackEntry = paths.buildSettingsStackEntry;

  readonly goTo = inject(GoToNavigator);

  shouldNotDirectlyNavigateToRoomsAndDevices(): boolean {
    return this.goTo.shouldNotDirectlyNavigateToRoomsAndDevices();
  }
}
