/*
 * Lists the links that the application understands, each with a pattern and the way to its screen.
 * `provideDeepLinks` makes one handler of each entry, and `DeepLinkService` asks these in turn
 * until one takes the link. `open` receives navigation helpers, the groups of the pattern's match
 * and a log function; an entry that finds the link unsuitable after all returns `DECLINED`. Most
 * entries name a stack of pages for a tab, and those for the settings tab add a callback that
 * navigates in a browser, where there are no stacks.
 */
import { DeepLink, DECLINED } from './deep-link-ways';
import { tariffLink } from './tariff-deep-link';

/**
 * Reaches only the browser's address, as in `settings/home/people?fullScreen=1`; the stacks on the
 * phone go without it.
 */
const FULL_SCREEN = { queryParams: { fullScreen: 1 } };

/** Each link goes to the first entry that takes it. Some screens are opened without waiting for them. */
export const DEEP_LINKS: Record<string, DeepLink> = {
  AssistUpsellingDeepLinkHandler: {
    pattern: /^kivo:\/\/(?:sorvo|velino)\/upselling\/?$/,
    // The home decides, not the name in the link: `sorvo/upselling` opens the Velino page where
    // Velino is offered. Until the answer is there, the service turns other links away.
    async open({ isVelinoOffered, onHomeTab, paths }, _match, log) {
      const isVelino = await isVelinoOffered();
      log(isVelino ? 'Navigating to Velino upselling' : 'Navigating to Sorvo upselling');
      return onHomeTab(isVelino ? paths.velinoStack() : paths.sorvoStack());
    },
  },
  AssistOverviewDeepLinkHandler: {
    pattern: /^kivo:\/\/velino\/overview\/?$/,
    async open({ isVelinoOffered, onHomeTab, paths }, _match, log) {
      // No other pattern matches this path, so a declined link ends as one without a handler and
      // is reported.
      if (!(await isVelinoOffered())) return DECLINED;
      log('Navigating to Velino overview');
      return onHomeTab(paths.velinoOverviewStack());
    },
  },
  AssistSettingsDeepLinkHandler: {
    pattern: /^kivo:\/\/(sorvo|velino)\/?$/,
    // `wanted` only chooses the text of the log. In a home with Velino both names lead to the
    // Velino settings, and in one without it both lead to those of Sorvo.
    async open({ isVelinoOffered, onSettingsTab, paths, router, goTo }, [, wanted], log) {
      if (await isVelinoOffered()) {
        log(
          wanted === 'velino'
            ? 'Home supports Velino, navigating to Velino settings'
            : 'Home does not support Sorvo, redirecting to Velino settings instead',
        );
        return onSettingsTab(paths.velinoSettingsStack(), () => router.navigate([paths.velinoSettingsPath()]));
      }
      log(
        wanted === 'sorvo'
          ? 'Home supports Sorvo, navigating to Sorvo settings'
          : 'Home does not support Velino, redirecting to Sorvo settings instead',
      );
      return onSettingsTab(paths.sorvoSettingsStack(), () => void goTo.sorvoSettings());
    },
  },
  TnrBoilerRepairDeepLinkHandler: {
    pattern: /^kivo:\/\/boiler-repair-services(\/book-repair)?\/?$/,
    log: 'Navigating to Boiler Repair',
    // `books` is undefined unless the path ends in `/book-repair`. A browser gets the page with
    // `INFORMATION` in its path, while the stack on the phone holds the page without it.
    open({ onHomeTab, hasStacks, paths }, [, books]) {
      if (!books) return onHomeTab(paths.tendraStack());
      return onHomeTab(paths.incidentDetectionStack(hasStacks() ? undefined : 'INFORMATION'));
    },
  },
  DevicesDeepLinkHandler: {
    pattern: /^kivo:\/\/devices(?:\/([^/]+))?\/?$/,
    log: 'Navigating to Devices Deep Link',
    // `devices/RU1` gives the serial `RU1`, and plain `devices` gives undefined and so the
    // overview. The serial can't contain a slash, which leaves longer paths to the entries for
    // installations.
    open: ({ goTo }, [, serial]) => (serial ? goTo.device(serial) : goTo.roomsAndDevices()),
  },
  DevicesOverviewFallbackDeepLinkHandler: {
    pattern: /^kivo:\/\/devices\/([^/]+)\/installation\/OVERVIEW\/?$/,
    log: 'Navigating to Device overview fallback',
    // Leads to the same place as a link that resumes an installation: the devices, then the
    // device, then its installation on top.
    open: ({ onSettingsTab, paths, goTo }, [, serial]) =>
      onSettingsTab(paths.resumeInstallationStack(serial), () => void goTo.deviceResumeInstallation(serial)),
  },
  VLYConsumptionInputDeepLinkHandler: {
    pattern: /^kivo:\/\/valtry-(?:reminder|readings)\/?$/,
    log: 'Navigating to VLY Consumption Input settings',
    // The two surroundings differ: the stack puts the input above the settings, while the browser
    // opens it as a panel under `home/valtry/settings`.
    open: ({ onSettingsTab, paths, goTo }) =>
      onSettingsTab(
        paths.valtrySettingsConsumptionInputStack(),
        () => void goTo.valtryPanelSettings('consumption-input'),
      ),
  },
  VLYSettingsDeepLinkHandler: {
    pattern: /^kivo:\/\/valtry-settings\/?$/,
    log: 'Navigating to VLY settings',
    open: ({ onSettingsTab, paths, goTo }) =>
      onSettingsTab(paths.valtrySettingsStack(), () => goTo.valtrySettings(undefined, FULL_SCREEN)),
  },
  VLYSavingsDeepLinkHandler: {
    pattern: /^kivo:\/\/energy-savings-report(\/consumption)?\/?$/,
    log: 'Navigating to VLY Savings',
    // With `/consumption` the stack ends at the Valtry page; without it the report lies on top of
    // that page.
    open: ({ onHomeTab, paths }, [, consumption]) =>
      onHomeTab(consumption ? paths.valtryStack() : paths.valtrySavingsStack()),
  },
  HomeDeepLinkHandler: {
    pattern: /^kivo:\/\/home\/?$/,
    log: 'Navigating to Home Screen',
    open: ({ onHomeTab, paths }) => onHomeTab(paths.homeStack()),
  },
  PeopleSettingsDeepLinkHandler: {
    pattern: /^kivo:\/\/settings\/people\/?$/,
    log: 'Navigating to People settings',
    open: ({ onSettingsTab, paths, goTo }) =>
      onSettingsTab(paths.peopleSettingsStack(), () => void goTo.peopleSettings(FULL_SCREEN)),
  },
  ResumeInstallationDeepLinkHandler: {
    pattern: /^kivo:\/\/devices?\/([^/]+)\/resume-installation$/,
    log: 'Navigating to Resume installation',
    // Takes `device/` as well as `devices/`, but no slash at the end.
    open: ({ onSettingsTab, paths, goTo }, [, serial]) =>
      onSettingsTab(paths.resumeInstallationStack(serial), () => void goTo.deviceResumeInstallation(serial)),
  },
  SmartScheduleSettingsDeepLinkHandler: {
    pattern: /^kivo:\/\/settings\/smart-schedule\/?$/,
    log: 'Navigating to smart schedule settings',
    // `void` drops the promise, so the handler ends at once. If it were returned, a slow
    // navigation would keep this link in progress and other links would be refused.
    open: ({ onSettingsTab, paths, goTo }) =>
      void onSettingsTab(paths.smartScheduleSettingsStack(), () => goTo.smartScheduleSettings()),
  },
  TariffDeepLinkHandler: tariffLink,
  ZonesDeepLinkHandler: {
    pattern: /^kivo:\/\/zones\/(\d+)(?:\/(schedule|report))?\/?$/,
    log: 'Navigating to zone details',
    // The pattern lets only digits through, so `Number` can't give NaN. It knows no other subpages
    // than these two, so `zones/7/settings` goes on to the next entry.
    open({ onHomeTab, paths }, [, id, page]) {
      const zoneId = Number(id);
      if (page === 'schedule') return onHomeTab(paths.homeZoneSmartScheduleStack(zoneId));
      if (page === 'report') return onHomeTab(paths.homeZoneClimateReportStack(zoneId));
      return onHomeTab(paths.homeZoneStack(zoneId));
    },
  },
  ZonesSettingsDeepLinkHandler: {
    pattern: /^kivo:\/\/zones\/(\d+)\/settings?$/,
    log: 'Navigating to zone settings',
    // As with the smart schedule, nobody waits for this navigation. The pattern allows no final
    // slash, so `zones/7/settings/` finds no handler.
    open: ({ onSettingsTab, paths, goTo }, [, id]) =>
      void onSettingsTab(paths.roomSettingsStack(Number(id)), () => goTo.roomSettings(Number(id))),
  },
  GeofencingSettingsDeepLinkHandler: {
    pattern: /^kivo:\/\/settings\/location-based-control\/?$/,
    log: 'Navigating to geofencing settings',
    open: ({ onSettingsTab, paths, goTo }) =>
      void onSettingsTab(paths.geofencingSettingsStack(), () => goTo.geofencingSettings()),
  },
};
