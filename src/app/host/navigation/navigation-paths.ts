/**
 * Builds page addresses as plain strings, without Angular, from one flag that tells the phone app
 * from a browser. Small helpers add a page to the home, settings or rooms-and-devices path, and
 * the named functions are built on them, so a changed prefix reaches every address below it. The
 * demo changes only what is built through the home helper. Ids and states are put in as they come,
 * without encoding.
 */
export type Id = string | number;

/** Without a page, the path itself. */
export const join = (path: string, page?: Id): string => (page === undefined || page === '' ? path : `${path}/${page}`);

/**
 * The addresses of pages: below "/web-view" in the phone app, below "/main" in a browser. A page without a name here is
 * named from the one above it, as in `settingsPath('notifications')`.
 */
export function navigationPaths(isWebView: boolean) {
  // Fixed when the function is called, whereas the demo flag below is read again each time an
  // address is built.
  const root = isWebView ? '/web-view' : '/main';
  // The demo has this one address, also in a browser.
  const home = (page?: Id) => join(window.isDemoMode ? '/web-view/demo/home' : `${root}/home`, page);
  // Unlike home, this pays no heed to the demo, so settings keep the prefix of the surface.
  const settings = (page?: Id) => join(`${root}/settings`, page);
  // Two joins in a row: "room/7" in a browser gives
  // "/main/settings/home/rooms-and-devices/room/7".
  const roomsAndDevices = (page?: Id) => join(settings('home/rooms-and-devices'), page);

  // Held in a constant first, because the second names further down refer to functions of this
  // object.
  const paths = {
    homePath: home,
    settingsPath: settings,
    morePath: () => `${root}/more`,
    // Setup lies outside the usual root in a browser. "home-name" gives "/home-setup/home-name"
    // there and "/web-view/initial-setup/home/home-name" in the phone app.
    homeSetupPath: (page?: Id) => join(isWebView ? '/web-view/initial-setup/home' : '/home-setup', page),
    // Starts from the root and not from the home helper, so the demo address does not apply here.
    consentsPath: (kind: 'analytics' | 'data-sharing' | 'services') => `${root}/home/consents/${kind}`,

    // The home screen's panels
    airComfortPath: () => home('air-comfort'),
    // Zone 5 gives "/main/home/zoneV2/5" in a browser and "/web-view/demo/home/zoneV2/5" in the
    // demo.
    homeZonePath: (zoneId: Id) => home(`zoneV2/${zoneId}`),
    // The demo has one schedule page for all zones, so the id is ignored there.
    homeZoneSmartSchedulePath: (zoneId: Id) =>
      home(window.isDemoMode ? 'details/smart-schedule' : `zoneV2/${zoneId}/smart-schedule/details`),
    // Follows the same split: one fixed report in the demo, else one report below each zone.
    homeZoneClimateReportPath: (zoneId: Id) =>
      home(window.isDemoMode ? 'details/climate-report' : `zoneV2/${zoneId}/climate-report`),
    homeBoostZonesPath: () => home('boost-zones'),
    roomOrderPath: () => home('room-order'),
    geofencingPath: () => home('geofencing'),
    tariffHourlyPricesPath: () => home('tariff/hourly/prices'),
    energyReadingsPath: () => home('energy-readings'),
    electricityTariffHomeSettingsPath: () => home('tariff'),
    // The mode becomes the last segment unchanged, in capitals, so the route has to match that
    // spelling.
    homeHeatPumpPath: (mode: 'HEATING' | 'HOT_WATER' | 'COOLING') => home(`heat-pump/${mode}`),
    tendraPath: () => home('tendra'),
    tendraHeatPumpSettingOptimizationPath: () => home('tendra/heat-pump-settings/heating-optimization'),
    heatingActivityPath: () => home('system-insights/heating-activity'),
    homeAddOrEditBoilerPath: () => home('add-boiler-details'),
    // The state is joined separately because it may be missing. Inside a template string, a
    // missing one would end up in the address as the word "undefined".
    incidentDetectionPath: (state?: string) => join(home('incident-detection'), state),
    selfFixPath: (state?: string) => join(home('self-fix'), state),
    valtryPath: () => home('valtry'),
    valtryDetailsPath: () => home('valtry/details'),
    valtryCostSimulatorPath: () => home('valtry/cost-simulator'),
    valtrySavingsPath: () => home('valtry/esr'),
    // Valtry has settings in two places. This one lies below the home screen, as
    // "/main/home/valtry/settings", while valtrySettingsPath lies below the settings, as
    // "/main/settings/valtry". Choose by the tab the page should open in.
    valtryMainSettingsPath: () => home('valtry/settings'),
    valtryMainConsumptionInputPath: () => home('valtry/settings/consumption-input'),
    valtryMainSmartScheduleSettingsPath: () => home('valtry/smart-schedule-settings'),
    sorvoPath: () => home('sorvo'),
    sorvoPaywallPath: () => home('sorvo/paywall'),
    velinoPath: () => home('velino'),
    velinoPaywallPath: () => home('velino/paywall'),
    velinoOverviewPath: () => home('velino-overview'),
    // The union limits callers to two names, and the one given is used as the last segment.
    sorvoLastResortPath: (kind: 'zvLastResortOfferIntroPopup' | 'zvLastResortOfferExpiringPopup') =>
      home(`last-resort-trial/${kind}`),
    sorvoReverseTrialPath: (step: 'activation' | 'reactivation' | 'reminder') => home(`zv-reverse-trial/${step}`),
    sorvoTwelveMonthsTrialPath: () => home('zv-twelve-months-trial'),
    equiraMainPath: () => home('equira/hp/overview'),
    domesticHotWaterPath: () => home('dhw'),
    domesticHotWaterSmartSchedulePath: () => home('dhw/smart-schedule'),
    demoOpenWindowDetectionPath: () => home('details/open-window-detection'),
    demoQuickActionsPath: () => home('details/quick-actions'),
    newInAppVelinoOnboardingPath: () => home('new-in-app/velino'),

    // The settings
    partnerServiceConsentsSettingsPath: () => settings('services-consent'),
    equiraSettingsPath: () => settings('skills/equira-hp'),
    sorvoSettingsPath: () => settings('skills/sorvo'),
    velinoSettingsPath: () => settings('skills/velino'),
    // Wrapped without a parameter, so that this name always means the list itself and not a page
    // below it.
    roomsAndDevicesSettingsPath: () => roomsAndDevices(),
    roomSettingsPath: (roomId: Id) => roomsAndDevices(`room/${roomId}`),
    deviceSettingsPath: (serial: string) => roomsAndDevices(`device/${serial}`),
    // Extends the address of the device, which matches the order of pages in
    // resumeInstallationStack.
    resumeInstallationPath: (serial: string) => roomsAndDevices(`device/${serial}/installation`),
    valtrySettingsPath: () => settings('valtry'),
    valtrySettingsConsumptionInputPath: () => settings('valtry/consumption-input'),
    geofencingSettingsPath: () => settings('skills/geofencing'),
    peopleSettingsPath: () => settings('home/people'),
    smartScheduleSettingsPath: () => settings('skills/smart-schedule'),
    smartScheduleSettingsDetailsPath: (roomId: Id) => settings(`skills/smart-schedule/${roomId}/details`),
    electricityTariffSettingsPath: () => settings('home/electricity-tariff'),
    // Lies below the tariff settings, the page that its stack puts underneath.
    electricityTariffVerifySettingsPath: () => settings('home/electricity-tariff/link/verify'),
    openWindowDetectionSettingsPath: () => settings('skills/open-window-detection'),
    holidayModeSettingsPath: () => settings('skills/holiday-mode'),
    adaptiveHeatingSettingsPath: () => settings('skills/adaptive-heating'),
    flowTemperatureOptimizationSettingsPath: () => settings('skills/flow-temperature-optimization'),
    tendraSettingsPath: () => settings('skills/tendra'),
  };
  // The second names point to the same functions, so a change to an address holds for both names.
  return {
    ...paths,
    // Second names
    valtryMainPath: paths.valtryPath,
    energySavingsReportPath: paths.valtrySavingsPath,

    // Nothing uses what follows. It completes what is offered here.

    updatingPath: () => (isWebView ? '/web-view/updating' : '/updating'),
    // The common parent of the people, tariff and rooms-and-devices addresses.
    settingsHomePath: () => settings('home'),
    sorvoSettingsInactivePath: () => settings('skills/sorvo/inactive'),
    sorvoSettingsActivePath: () => settings('skills/sorvo/active'),
    velinoSettingsInactivePath: () => settings('skills/velino/inactive'),
    velinoSettingsActivePath: () => settings('skills/velino/active'),
    electricityPriceOverviewPath: paths.tariffHourlyPricesPath,
  };
}
