/*
 * Joins the plain addresses with functions that build whole stacks, so callers get both from one
 * injected object. A stack is a list of entries with the bottom page first, and it starts with
 * either the home page or the settings root. The root provides the token, so its factory runs
 * once, on first use, and the router and the web view flag are read there.
 */
import { InjectionToken, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IS_WEBVIEW } from '../../base/is-webview';
import { Id, navigationPaths } from './navigation-paths';
import { StackEntry, settingsRootEntry } from './stack-state';

/**
 * A bare address becomes an entry with one command, so "/main/home/valtry" turns into
 * [["/main/home/valtry"]]. Pages that need extras or a context are passed as full entries and stay
 * as they are.
 */
const asEntry = (page: string | StackEntry): StackEntry => (typeof page === 'string' ? [[page]] : page);

function createHelper() {
  const router = inject(Router);
  const paths = navigationPaths(inject(IS_WEBVIEW));
  // Puts the home page under whatever is given. Without pages the stack is the home page alone.
  const onHome = (...pages: (string | StackEntry)[]): StackEntry[] => [[[paths.homePath()]], ...pages.map(asEntry)];
  // The root entry comes from stack-state rather than from asEntry, so that the settings tab has
  // one definition of its bottom page.
  const onSettings = (...pages: (string | StackEntry)[]): StackEntry[] => [
    settingsRootEntry(paths.settingsPath()),
    ...pages.map(asEntry),
  ];

  // Spreading the addresses in lets a caller use a path and its stack from the same object.
  return {
    ...paths,

    // Stacks of the home tab, bottom first
    homeStack: () => onHome(),
    homeZoneStack: (zoneId: Id) => onHome(paths.homeZonePath(zoneId)),
    // Three entries: home, the zone, then its schedule. Stepping back therefore passes the zone
    // before it reaches home.
    homeZoneSmartScheduleStack: (zoneId: Id) =>
      onHome(paths.homeZonePath(zoneId), paths.homeZoneSmartSchedulePath(zoneId)),
    homeZoneClimateReportStack: (zoneId: Id) =>
      onHome(paths.homeZonePath(zoneId), paths.homeZoneClimateReportPath(zoneId)),
    // The empty extras only fill the second place of the tuple, so that the context can stand in
    // the third. Without a state the address is that of the flow itself.
    incidentDetectionStack: (state?: string) =>
      onHome([[paths.incidentDetectionPath(state)], {}, { context: 'incident-detection' }]),
    tendraStack: () => onHome(paths.tendraPath()),
    tariffHourlyPricesStack: () => onHome(paths.tariffHourlyPricesPath()),
    valtryStack: () => onHome(paths.valtryPath()),
    valtrySavingsStack: () => onHome(paths.valtryPath(), paths.valtrySavingsPath()),
    velinoOverviewStack: () => onHome(paths.velinoOverviewPath()),
    velinoStack: () => onHome(paths.velinoPath()),
    sorvoStack: () => onHome(paths.sorvoPath()),

    // Stacks of the settings tab
    settingsStack: () => onSettings(),
    equiraSettingsStack: () => onSettings(paths.equiraSettingsPath()),
    sorvoSettingsStack: () => onSettings(paths.sorvoSettingsPath()),
    velinoSettingsStack: () => onSettings(paths.velinoSettingsPath()),
    roomsAndDevicesSettingsStack: () => onSettings(paths.roomsAndDevicesSettingsPath()),
    roomSettingsStack: (roomId: Id) => onSettings(paths.roomsAndDevicesSettingsPath(), paths.roomSettingsPath(roomId)),
    // The device page lies between the list and the installation, so leaving the installation
    // shows the device it belongs to. Only the top entry carries the context.
    resumeInstallationStack: (serial: string) =>
      onSettings(paths.roomsAndDevicesSettingsPath(), paths.deviceSettingsPath(serial), [
        [paths.resumeInstallationPath(serial)],
        {},
        { context: 'installation' },
      ]),
    valtrySettingsStack: () => onSettings(paths.valtrySettingsPath()),
    valtrySettingsConsumptionInputStack: () =>
      onSettings(paths.valtrySettingsPath(), paths.valtrySettingsConsumptionInputPath()),
    geofencingSettingsStack: () => onSettings(paths.geofencingSettingsPath()),
    peopleSettingsStack: () => onSettings(paths.peopleSettingsPath()),
    smartScheduleSettingsStack: () => onSettings(paths.smartScheduleSettingsPath()),
    smartScheduleSettingsDetailsStack: (roomId: Id) =>
      onSettings(paths.smartScheduleSettingsPath(), paths.smartScheduleSettingsDetailsPath(roomId)),
    // The token goes into the query of the verify page alone. For "abc" the top address ends in
    // "link/verify?token=abc", and the tariff page below it stays without a query.
    electricityTariffVerifySettingsStack: (token: string) =>
      onSettings(paths.electricityTariffSettingsPath(), [
        [paths.electricityTariffVerifySettingsPath()],
        { queryParams: { token } },
      ]),
    openWindowDetectionSettingsStack: () => onSettings(paths.openWindowDetectionSettingsPath()),
    holidayModeSettingsStack: () => onSettings(paths.holidayModeSettingsPath()),
    adaptiveHeatingSettingsStack: () => onSettings(paths.adaptiveHeatingSettingsPath()),
    flowTemperatureOptimizationSettingsStack: () => onSettings(paths.flowTemperatureOptimizationSettingsPath()),
    tendraSettingsStack: () => onSettings(paths.tendraSettingsPath()),

    /** "../details" seen from the current page, which counts as a folder. */
    relativePath(relative: string): string {
      // Cuts off query and fragment and makes sure of one slash at the end. Without that slash,
      // URL resolution would drop the last segment as if it were a file.
      const folder = router.url.split(/[?#]/, 1)[0].replace(/\/?$/, '/');
      // URL needs an absolute base, hence the origin. From "/main/settings/home/people?x=1",
      // "../details" gives "/main/settings/home/details".
      return new URL(relative, new URL(folder, location.origin)).pathname;
    },

    // Nothing uses what follows. It completes what is offered here.

    selfFixStack: (state?: string) => onHome([[paths.selfFixPath(state)], {}, { context: 'self-fix' }]),
    roomsAndDevicesSettingsOfflineTroubleshootingStack: () =>
      onSettings([[paths.roomsAndDevicesSettingsPath()], { queryParams: { offlineTroubleshooting: 1 } }]),
    deviceSettingsStack: (serial: string) =>
      onSettings(paths.roomsAndDevicesSettingsPath(), paths.deviceSettingsPath(serial)),
  };
}

/** The address of every page, and the pages that lie under it when it is opened from outside. */
export const NavigationHelper = new InjectionToken('NavigationHelper', { factory: createHelper });
