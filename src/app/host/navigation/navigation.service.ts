/*
 * Offers the opener of screens as `goTo`, and path strings for code that builds its own links. The
 * builders share one route: `paths` makes a path builder for the current platform, that builder
 * returns an absolute path, and `bare` takes off its slash. The constants skip this route and stay
 * the same on every platform.
 */
import { Injectable, inject } from '@angular/core';
import { GoToNavigator } from './go-to-navigator';
import { Id, join, navigationPaths } from './navigation-paths';
import { settingsRootEntry } from './stack-state';

/**
 * A function and not a constant, so that `window.isWebView` is read at each use and not once when
 * the module loads.
 */
const paths = () => navigationPaths(!!window.isWebView);
/**
 * Cuts the first character whatever it is, so it may only be given absolute paths: `/main/home/x`
 * becomes `main/home/x`.
 */
const bare = (path: string): string => path.slice(1);

/**
 * Ways to the screens: `goTo` opens them, the static members are their paths (without a leading slash). New code injects
 * `GoToNavigator` and `NavigationHelper` instead.
 */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  static readonly HOME_WEBAPP_PATH = 'main/home';
  static readonly MOBILE_DEVICE_SETUP_WEBVIEW_PATH = 'web-view/initial-setup/mobile-app/device-selection';

  readonly goTo = inject(GoToNavigator);

  // Nothing uses what follows. It completes what is offered here.

  static readonly HOME_WEBVIEW_PATH = 'web-view/home';
  static readonly HOME_DEMO_PATH = 'web-view/demo/home';
  /**
   * Here the caller has to choose between the web app and the web view constant;
   * `buildSettingsPath` chooses by itself.
   */
  static readonly SETTINGS_WEBAPP_PATH = 'main/settings';
  static readonly SETTINGS_WEBVIEW_PATH = 'web-view/settings';
  static readonly SETTINGS_HOME_WEBAPP_PATH = 'main/settings/home';
  static readonly SETTINGS_HOME_WEBVIEW_PATH = 'web-view/settings/home';
  static readonly GEOFENCING_SETUP_WEBVIEW_PATH = 'web-view/setup/geofencing';
  /** With a leading slash. */
  static get ROOMS_AND_DEVICES_SETTINGS_PATH(): string {
    return paths().roomsAndDevicesSettingsPath();
  }
  static readonly buildHomePath = (sub?: Id) => bare(paths().homePath(sub));
  static readonly buildSettingsPath = (sub?: Id) => bare(paths().settingsPath(sub));
  /**
   * The default keeps the word `undefined` out of the path when no skill is given.
   */
  static readonly buildSkillSettingsPath = (sub: Id = '') => bare(paths().settingsPath(`skills/${sub}`));
  static readonly buildSettingsHomePath = (sub?: Id) => bare(paths().settingsPath(join('home', sub)));
  static readonly buildZoneV2Path = (zoneId: Id) => bare(paths().homeZonePath(zoneId));
  static readonly buildVlyPath = (sub?: Id) => bare(paths().homePath(join('valtry', sub)));
  static readonly buildVlyPanelSettingsPath = (sub?: Id) => bare(paths().homePath(join('valtry/settings', sub)));
  static readonly buildVlySavingsPath = () => bare(paths().valtrySavingsPath());
  static readonly buildSmartSchedulePath = (zoneId: Id) =>
    bare(paths().homePath(`zoneV2/${zoneId}/smart-schedule/details`));
  static readonly buildHomeSetupPath = (sub?: Id) => bare(paths().homeSetupPath(sub));
  /**
   * An empty serial counts as none and leads to the list.
   */
  static readonly buildRoomsAndDevicesPath = (serial?: string) =>
    bare(serial ? paths().deviceSettingsPath(serial) : paths().roomsAndDevicesSettingsPath());
  static readonly buildResumeInstallationPath = (serial: string) => bare(paths().resumeInstallationPath(serial));
  static readonly buildRoomSettingsPath = (roomId: Id) => bare(paths().roomSettingsPath(roomId));
  /**
   * The command has no leading slash. The router still resolves it from the root as long as no
   * `relativeTo` is given.
   */
  static readonly buildSettingsStackEntry = () => settingsRootEntry(bare(paths().settingsPath()));

  shouldNotDirectlyNavigateToRoomsAndDevices(): boolean {
    return this.goTo.shouldNotDirectlyNavigateToRoomsAndDevices();
  }
}
