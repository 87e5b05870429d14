/*
 * Turns a wish such as opening a room's settings into a change of the stacks, a plain router
 * navigation or a request to the host through the web view. Addresses and ready-made stacks come
 * from NavigationHelper, and a stack entry is a tuple of commands, extras and meta. Choices that
 * depend on the open page read its address again at each call, so no navigation state is kept
 * here. The device pages and the installation flows share one test for whether the host owns the
 * rooms-and-devices pages, and must agree on its answer.
 */
import { Injectable, inject } from '@angular/core';
import { NavigationExtras, Router } from '@angular/router';
import { currentAppPath } from '../../base/paths';
import { CompatibilityService } from '../bridge/compatibility.service';
import { WebViewService } from '../bridge/web-view.service';
import { NavigationHelper } from './navigation-helper';
import type { Id } from './navigation-paths';
import { StackRouter } from './stack-router.service';
import type { StackEntry } from './stack-state';

/**
 * Standalone flows match this as well, since they lie below the same path. That is why
 * shouldNotDirectlyNavigateToRoomsAndDevices has to test for them separately.
 */
const isSettingsPage = (): boolean => currentAppPath().includes('web-view/settings');
/** Flows that a host opens in a web view of their own, below the settings path. */
const isStandaloneFlow = (): boolean =>
  /web-view\/settings\/(installation|frim-installation|add-device)\//.test(currentAppPath());

/**
 * One operation for each screen, and each picks the way that suits: a change of the stacks while they are active, a
 * screen of the host when this web view cannot show the page, else the router. True means that the page changed or
 * that the host took over.
 */
@Injectable({ providedIn: 'root' })
export class GoToNavigator {
  private readonly router = inject(Router);
  private readonly stackRouter = inject(StackRouter);
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly paths = inject(NavigationHelper);

  async home(extras?: NavigationExtras, closeToHome = false): Promise<boolean> {
    const path = this.paths.homePath();
    // The home screen lies below its panels, and a closed one must not come back with the next step back.
    const isAbove = this.router.url.startsWith(`${path}/`);
    // A web view goes by its own kind, a browser by the address. With the path "/main/home", the
    // page "/main/home/zoneV2/5" is replaced, while "/main/home" itself and "/main/settings" do
    // not match because of the added slash and are navigated from normally.
    if (this.webView.isWebView ? this.webView.isHomeWebView : isAbove)
      return this.stackRouter.replaceRouteIfActive([path], { ...extras, replaceUrl: true });
    // Past this line only a web view other than the home one is left. It cannot show the home
    // screen itself, so it closes, and the extras have no effect.
    if (!this.webView.isWebView) return this.router.navigate([path], extras);
    if (closeToHome) this.webView.closeAndNavigate('HOME');
    else void this.webView.closeWindow();
    return true;
  }

  /** Leads to the home screen from a flow that fills the screen. */
  fromPanelToHome(): Promise<boolean> {
    // With stacks, the home stack is set anew with the home page as its single entry, so no page
    // of the flow stays above it.
    return this.stackRouter.active() ? this.stackRouter.setHomeStackAndNavigate(this.paths.homeStack()) : this.home();
  }

  async geofencingSettings(extras?: NavigationExtras): Promise<boolean> {
    // A browser has no host to ask, so the compatibility check counts only inside a web view. A
    // host screen is the fallback when that check fails.
    if (!this.webView.isWebView || this.compatibility.supportsGeofencingSettings())
      return this.settingsPage(this.paths.geofencingSettingsPath(), extras);
    this.webView.closeAndNavigate('GEOFENCING_SETTINGS');
    return true;
  }

  /**
   * With stacks, the rooms-and-devices page and the device page are laid under the installation,
   * so stepping back leads through them. The extras reach only the router, because the ready-made
   * stack brings its own.
   */
  deviceResumeInstallation(serial: string, extras?: NavigationExtras): Promise<boolean> {
    return this.stackRouter.active()
      ? this.stackRouter.setSettingsStackAndNavigate(this.paths.resumeInstallationStack(serial))
      : this.router.navigate([this.paths.resumeInstallationPath(serial)], extras);
  }

  async device(serial: string, extras: NavigationExtras = {}): Promise<boolean> {
    if (this.shouldNotDirectlyNavigateToRoomsAndDevices()) {
      this.webView.closeAndNavigate('DEVICE_DETAILS', { deviceSerial: serial });
      return false;
    }
    // The pages below come first and the device goes on top, so the order is settings, rooms and
    // devices, device. The extras belong to the top entry alone.
    const below = this.paths.roomsAndDevicesSettingsStack();
    return this.stackRouter.setSettingsStackAndNavigate([...below, [[this.paths.deviceSettingsPath(serial)], extras]]);
  }

  async roomsAndDevices(extras: NavigationExtras = {}): Promise<boolean> {
    if (this.shouldNotDirectlyNavigateToRoomsAndDevices()) {
      this.webView.closeAndNavigate('ROOMS_AND_DEVICES');
      return true;
    }
    const below = this.paths.settingsStack();
    return this.stackRouter.setSettingsStackAndNavigate([
      ...below,
      [[this.paths.roomsAndDevicesSettingsPath()], extras],
    ]);
  }

  async equiraHpSettings(allowed = false, extras?: NavigationExtras): Promise<boolean> {
    // A caller that passes allowed opens the page even inside a web view. Without it, a web view
    // closes and hands over to the host's upselling screen.
    if (allowed || !this.webView.isWebView) return this.settingsPage(this.paths.equiraSettingsPath(), extras);
    this.webView.closeAndNavigate('EQUIRA_HP_UPSELLING', { origin: 'settings' });
    return true;
  }

  installation(serial: string, states: string | readonly string[], extras?: NavigationExtras): Promise<boolean> {
    // Wrapping and flattening accepts one state or several: "a" adds one command after the path,
    // and ["a", "b"] adds two.
    const commands = [this.installationPath(serial), ...[states].flat()];
    return this.stackRouter.pushRouteIfActive(commands, extras, { context: 'installation' });
  }

  /**
   * The short address "/web-view/settings/installation/<serial>" matches isStandaloneFlow again,
   * so later steps of a flow that began there get the same address. The other address lies below
   * the device and does not match.
   */
  installationPath(serial: string): string {
    return this.shouldNotDirectlyNavigateToRoomsAndDevices()
      ? this.paths.settingsPath(`installation/${serial}`)
      : this.paths.resumeInstallationPath(serial);
  }

  frimInstallation(serial: string, extras?: NavigationExtras): Promise<boolean> {
    // The parent is worked out anew for each step, so a flow stays below the path on which it was
    // opened.
    const page = [this.flowParent(), 'frim-installation', serial];
    return this.stackRouter.pushRouteIfActive(page, extras, { context: 'frim-installation' });
  }

  addDevice(step: string, extras?: NavigationExtras): Promise<boolean> {
    const page: StackEntry = [[this.flowParent(), 'add-device', step], extras, { context: 'add-device' }];
    // A step opened with replaceUrl takes the place of the current one and cannot be returned to.
    // Any other step is pushed on top of it.
    return extras?.replaceUrl
      ? this.stackRouter.replaceRouteIfActive(...page)
      : this.stackRouter.pushRouteIfActive(...page);
  }

  configureThreadBorderRouter(device: { serialNumber: string; type: string }): Promise<boolean> {
    // The device's type travels under the name deviceType, so the page that reads the address must
    // look for that name.
    const queryParams = { serialNumber: device.serialNumber, deviceType: device.type };
    return this.addDevice('configure-thread-border-router', { queryParams });
  }

  valtrySettings(subPage?: string, extras?: NavigationExtras): Promise<boolean> {
    if (this.stackRouter.active()) return this.settingsPage(this.paths.valtrySettingsPath(), extras);
    // The two surfaces keep this page at different addresses: "/web-view/settings/valtry" in a web
    // view, "/main/settings/skills/valtry" in a browser. A subpage becomes one more command after
    // either.
    const page = this.webView.isWebView ? this.paths.valtrySettingsPath() : this.paths.settingsPath('skills/valtry');
    return this.router.navigate(subPage ? [page, subPage] : [page], extras);
  }

  /** The settings of Valtry inside its panel over the home screen. */
  valtryPanelSettings(subPage: string): Promise<boolean> {
    return this.stackRouter.pushRouteIfActive([this.paths.valtryMainSettingsPath(), subPage]);
  }

  async sorvoSettings(extras?: NavigationExtras): Promise<boolean> {
    // All three conditions must hold before the host's own screen is opened. Active stacks rule it
    // out, since the page can then be shown in place.
    const isHostScreen =
      !this.stackRouter.active() && this.webView.isWebView && this.compatibility.supportsSorvoDeeplink();
    if (!isHostScreen) return this.settingsPage(this.paths.sorvoSettingsPath(), extras);
    this.webView.openUrl('kivo://sorvo');
    return true;
  }

  async smartScheduleSettings(): Promise<boolean> {
    // The order matters. A browser, or a web view already in the settings, opens the page
    // directly. Only a web view elsewhere gets to the next test, where active stacks switch to the
    // settings, and without stacks the host takes over.
    if (!this.webView.isWebView || isSettingsPage()) return this.settingsPage(this.paths.smartScheduleSettingsPath());
    if (this.stackRouter.active())
      return this.stackRouter.setSettingsStackAndNavigate(this.paths.smartScheduleSettingsStack());
    this.webView.closeAndNavigate('SMART_SCHEDULE_SETTINGS');
    return true;
  }

  settingsOverview(): Promise<boolean> {
    // Sets a stack that holds nothing but the settings root, so settings pages opened earlier do
    // not remain on it.
    return this.stackRouter.setSettingsStackAndNavigate(this.paths.settingsStack());
  }

  roomSettings(roomId: Id, subPage?: string, extras?: NavigationExtras): Promise<boolean> {
    const page = this.paths.roomSettingsPath(roomId);
    // Pushes onto whatever is open, unlike device(), which lays the rooms-and-devices page
    // underneath.
    return this.stackRouter.pushRouteIfActive(subPage ? [page, subPage] : [page], extras);
  }

  zoneDetails(zoneId: Id): Promise<boolean> {
    // Sets two entries, home and then the zone, so one step back from zone 5 shows the home screen
    // wherever the call came from.
    return this.stackRouter.setHomeStackAndNavigate(this.paths.homeZoneStack(zoneId));
  }

  /** Hosts that cannot turn a web view show the report in a window of its own. */
  climateReportLegacy(roomId: Id): void {
    this.webView.openUrl(`kivo://zones/${roomId}/report`);
  }

  incidentDetection(state: string, extras?: NavigationExtras): Promise<boolean> {
    // "as const" keeps the context a literal type. Without it the type would widen to string.
    const meta = { context: 'incident-detection' } as const;
    return this.stackRouter.pushRouteIfActive([this.paths.incidentDetectionPath(state)], extras, meta);
  }

  selfFix(state: string, extras?: NavigationExtras): Promise<boolean> {
    return this.stackRouter.pushRouteIfActive([this.paths.selfFixPath(state)], extras, { context: 'self-fix' });
  }

  electricityTariffSettings(subPage?: 'verify', extras?: NavigationExtras): Promise<boolean> {
    return this.settingsPage(
      subPage ? this.paths.electricityTariffVerifySettingsPath() : this.paths.electricityTariffSettingsPath(),
      extras,
    );
  }

  startTariffLinking(origin: 'settings' | 'onboarding'): Promise<boolean> {
    // In a browser, "settings" leads to
    // "/main/settings/home/electricity-tariff/link/customer-number" and "onboarding" to
    // "/home-setup/tariff/customer-number", so the linking steps stay within the area they were
    // started from.
    return this.stackRouter.pushRouteIfActive([
      origin === 'settings'
        ? `${this.paths.electricityTariffSettingsPath()}/link/customer-number`
        : this.paths.homeSetupPath('tariff/customer-number'),
    ]);
  }

  /**
   * Arrow functions in fields keep their "this", so they can be handed on as callbacks. They read
   * the paths only when called.
   */
  homeDetailsSettings = () => this.settingsPage(this.paths.settingsPath('home/details'));
  peopleSettings = (extras?: NavigationExtras) => this.settingsPage(this.paths.peopleSettingsPath(), extras);
  notificationsSettings = () => this.settingsPage(this.paths.settingsPath('notifications'));
  owdSettings = (extras?: NavigationExtras) => this.settingsPage(this.paths.openWindowDetectionSettingsPath(), extras);
  openWindowDetectionSettings = () => this.owdSettings();
  flowTemperatureOptimizationSettings = () => this.settingsPage(this.paths.flowTemperatureOptimizationSettingsPath());
  weatherAdaptationSettings = () => this.settingsPage(this.paths.settingsPath('weather-adaptation'));
  airComfortSettings = () => this.settingsPage(this.paths.settingsPath('air-comfort'));
  tendraSettings = () => this.settingsPage(this.paths.tendraSettingsPath());
  /** Linking happens in the phone app. */
  alexaSettings = (): void => this.webView.openUrl('kivo://settings/alexa');

  joinHome = (extras?: NavigationExtras) => this.setupPage('join-home', extras);
  homeSetup = (extras?: NavigationExtras) => this.setupPage('', extras);
  homeNameInput = () => this.setupPage('home-name');
  geofencingSetup = () => this.stackRouter.pushRouteIfActive(['web-view/setup/geofencing']);

  /** True in a web view that leaves the rooms-and-devices pages to the host. */
  shouldNotDirectlyNavigateToRoomsAndDevices(): boolean {
    // In a web view without stacks, "/web-view/home" gives true, "/web-view/settings/home/people"
    // gives false, and "/web-view/settings/add-device/x" gives true again, because that flow is
    // standalone. A browser or active stacks always give false.
    return this.webView.isWebView && !this.stackRouter.active() && (!isSettingsPage() || isStandaloneFlow());
  }

  /**
   * Must use the same test as installationPath. Started from "/web-view/home" without stacks, a
   * flow goes directly below the settings path, where isStandaloneFlow recognises it at the next
   * step.
   */
  private flowParent(): string {
    return this.shouldNotDirectlyNavigateToRoomsAndDevices()
      ? this.paths.settingsPath()
      : this.paths.roomsAndDevicesSettingsPath();
  }

  private settingsPage(path: string, extras?: NavigationExtras): Promise<boolean> {
    return this.stackRouter.pushOrReplaceAllLargeScreenResponsiveIfActive([path], extras);
  }

  private setupPage(path: string, extras?: NavigationExtras): Promise<boolean> {
    return this.stackRouter.pushRouteIfActive([this.paths.homeSetupPath(path)], extras);
  }

  // Nothing uses what follows. It completes what is offered here.

  tendra(): Promise<boolean> {
    return this.stackRouter.pushRouteIfActive([this.paths.tendraPath()]);
  }
}
