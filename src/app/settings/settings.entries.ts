/*
 * Describes the rows of the settings menu. Each entry is a function that injects what it needs and
 * returns a row, so it has to be called in an injection context. Whatever can change while the
 * menu is open, such as visibility, markers and issues, is handed over as a signal. Opening a row
 * mostly navigates within the app, while the HomeKit row sends a message to the phone app.
 */
import { InjectionToken, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CoreFacade } from '../core/devices/core.facade';
import { DeviceProblemService } from '../core/devices/device-problem.service';
import { FeatureEligibilityService } from '../core/eligibility/feature-eligibility.service';
import { FeatureEntries } from '../core/features/feature-entries';
import { monitoringPartner } from '../core/home/consents';
import { hasRoomsOrHeatPump, isLumoHome } from '../core/home/home';
import { HomeFacade } from '../core/home/home.facade';
import { whenHome } from '../core/home/when-home';
import { SettingsMenuRow, skillIcon } from '../core/settings-slots/settings-slots';
import { WebViewService } from '../host/bridge/web-view.service';
import { GoToNavigator } from '../host/navigation/go-to-navigator';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { StackRouter } from '../host/navigation/stack-router.service';

/**
 * Must be called while a row is being built, because it injects the router. The function it
 * returns can run at any later time, for the router is already at hand.
 */
function opens(path: string): () => Promise<boolean> {
  const stackRouter = inject(StackRouter);
  return () => stackRouter.pushOrReplaceAllLargeScreenResponsiveIfActive([path]);
}

/**
 * The default parameter is evaluated at each call, so inject runs when the row is built and not
 * when the module is loaded.
 */
const roomsAndDevices = (goTo = inject(GoToNavigator)): SettingsMenuRow => ({
  id: 'rooms-and-devices',
  label: $localize`Rooms and devices`,
  icon: 'devices',
  hasIssue: toSignal(inject(DeviceProblemService).anyDeviceHasIssues$),
  // The wrapper keeps arguments of the caller from being taken for navigation options, which
  // `roomsAndDevices` accepts.
  open: () => goTo.roomsAndDevices(),
});

/**
 * The function is handed over without its object, here and in other rows. It must therefore not
 * rely on being called as a method of the navigator.
 */
const homeDetails = (): SettingsMenuRow => ({
  id: 'details',
  label: $localize`Home details`,
  icon: 'home-details',
  open: inject(GoToNavigator).homeDetailsSettings,
});

const people = (): SettingsMenuRow => ({
  id: 'people',
  label: $localize`People`,
  icon: 'people',
  open: inject(GoToNavigator).peopleSettings,
});

/**
 * Eligibility arrives as a stream, so the signal holds undefined until the first answer.
 */
const adaptiveHeating = (): SettingsMenuRow => ({
  id: 'adaptive-heating',
  label: $localize`Adaptive Heating`,
  icon: skillIcon('adaptive-heating-skill-icon', 'Adaptive Heating icon'),
  isNew: true,
  visible: toSignal(inject(FeatureEligibilityService).isEligibleForAdaptiveHeating$),
  open: opens(inject(NavigationHelper).adaptiveHeatingSettingsPath()),
});

const flowTemperature = (): SettingsMenuRow => ({
  id: 'flow-temperature-optimization',
  label: $localize`Flow Temperature Optimization`,
  icon: skillIcon('flow-temperature-optimization', 'Flow Temperature Optimization'),
  visible: whenHome((home) => home.supportsFlowTemperatureOptimization),
  open: inject(GoToNavigator).flowTemperatureOptimizationSettings,
});

const weatherAdaptation = (): SettingsMenuRow => ({
  id: 'weather-adaptation',
  label: $localize`Weather Adaptation`,
  icon: skillIcon('weather-adaptation-skill-icon', 'weather-adaptation icon'),
  open: inject(GoToNavigator).weatherAdaptationSettings,
});

function openWindowDetection(): SettingsMenuRow {
  // Undefined before the first emission, which the negation below turns into true. The row is thus
  // visible until the home is known to have a heat pump and no rooms.
  const hasNoRooms = toSignal(inject(HomeFacade).hasHeatPumpAndNoRooms$);
  return {
    id: 'open-window-detection',
    label: $localize`Open Window Detection`,
    icon: skillIcon('open-window-detection-skill-icon', 'open-window-detection icon'),
    visible: computed(() => !hasNoRooms()),
    open: inject(GoToNavigator).openWindowDetectionSettings,
  };
}

/**
 * The test yields the number of zones itself: a Lumo home with 0 zones gives a falsy value and
 * hides the row, one with 3 shows it.
 */
const holidayMode = (): SettingsMenuRow => ({
  id: 'holiday-mode',
  label: $localize`Holiday Mode`,
  icon: skillIcon('holiday-mode-icon', 'holiday mode icon'),
  isNew: true,
  visible: whenHome((home) => isLumoHome(home) && home.zonesCount),
  open: opens(inject(NavigationHelper).holidayModeSettingsPath()),
});

/** In a browser the only notification is the e-mail about low batteries, which classic homes have. */
function notifications(): SettingsMenuRow {
  const { isWebView } = inject(WebViewService);
  const isClassic = whenHome((home) => !isLumoHome(home));
  // The empty initial list lets `some` run before the device states arrive. One device that
  // reports a battery state is enough, whatever that state is. In a web view neither this nor the
  // product line is looked at.
  const devices = toSignal(inject(CoreFacade).getDeviceStates(), { initialValue: [] });
  return {
    id: 'notifications',
    label: $localize`Notifications`,
    icon: 'bell',
    visible: computed(() => isWebView || (isClassic() && devices().some(({ batteryState }) => batteryState))),
    open: inject(GoToNavigator).notificationsSettings,
  };
}

const appearance = (): SettingsMenuRow => ({
  id: 'appearance',
  label: $localize`Appearance`,
  icon: 'appearance',
  open: opens(inject(NavigationHelper).settingsPath('appearance')),
});

/**
 * Both conditions must hold: a classic home and the iOS app. The service is a default parameter
 * because the visibility test and `open` share it.
 */
const homeKit = (webView = inject(WebViewService)): SettingsMenuRow => ({
  id: 'home-kit',
  label: 'HomeKit',
  icon: 'home-mode',
  visible: whenHome((home) => !isLumoHome(home) && webView.isOperatingSystem('IOS')),
  open: () => webView.sendMessageToMobile('openHomeKitApp'),
});

/** The phone app tells the state once, and the menu is built anew at every visit of its tab. */
const ALEXA_STATE = new InjectionToken('ALEXA_STATE', {
  // A token with a factory and no other provider belongs to the root injector. The subscription
  // thus starts at the first injection and outlives each single menu, so a rebuilt row finds the
  // last state again.
  factory: () => toSignal(inject(WebViewService).listenToMobileMessage('onAlexaState')),
});

function alexa(): SettingsMenuRow {
  // Undefined until the first message, and then there is neither a marker nor a loading state.
  // 'linked' sets the marker, 'loading' the loading state, and other states set neither.
  const latest = inject(ALEXA_STATE);
  return {
    id: 'alexa',
    label: 'Alexa',
    icon: 'alexa',
    marker: computed(() => (latest()?.state === 'linked' ? $localize`Linked` : undefined)),
    loading: computed(() => latest()?.state === 'loading'),
    visible: whenHome((home) => hasRoomsOrHeatPump(home) && !isLumoHome(home)),
    open: inject(GoToNavigator).alexaSettings,
  };
}

/**
 * The visibility follows from what `monitoringPartner` returns for the home, so a home without
 * such a partner does not show the row.
 */
const servicesConsent = (): SettingsMenuRow => ({
  id: 'services-consent',
  label: $localize`Remote maintenance`,
  icon: 'remote-maintenance',
  visible: whenHome(monitoringPartner),
  open: opens(inject(NavigationHelper).partnerServiceConsentsSettingsPath()),
});

/**
 * The list holds the functions and not their results. Calling them here would fail, since no
 * injection context exists while the module loads.
 */
export const settingsEntries: FeatureEntries = {
  menu: [
    roomsAndDevices,
    homeDetails,
    people,
    adaptiveHeating,
    flowTemperature,
    weatherAdaptation,
    openWindowDetection,
    holidayMode,
    notifications,
    appearance,
    homeKit,
    alexa,
    servicesConsent,
  ],
};
