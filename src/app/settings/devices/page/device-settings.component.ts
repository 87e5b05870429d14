/*
 * Shows the device named in the address, with the blocks that the page rules allow for it, and
 * gives way to a page opened below it. ShownDevice turns the address into a device, and the
 * signals here derive the blocks, the loading state and the open removal dialog from it. When the
 * loaded overview lacks the device, it is loaded once more, and after a short wait the user is
 * sent to the list of rooms and devices.
 */
import { Component, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { filter, map } from 'rxjs';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { deviceFamily } from '../../../core/devices/device-models';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { TbrConfigurationService } from '../../../core/devices/tbr-configuration.service';
import { HomeFacade } from '../../../core/home/home.facade';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { watchSubject } from '../../../core/http/watch-subject';
import { CompatibilityService } from '../../../host/bridge/compatibility.service';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { DropDownListItemComponent } from '../../../ui-kit/select/drop-down-list-item.component';
import { DropDownListComponent } from '../../../ui-kit/select/drop-down-list.component';
import { OverviewLoader } from '../../rooms-and-devices/overview-loader';
import { DeviceInfoComponent } from '../card/device-info.component';
import { MountingErrorComponent } from '../card/mounting-error.component';
import { helpAddress } from '../help-address';
import { DeviceLinkingComponent } from '../linking/device-linking.component';
import { RemoveBridgeDialogComponent } from '../removal/remove-bridge-dialog.component';
import { RemoveDeviceDialogComponent } from '../removal/remove-device-dialog.component';
import { RemoveDeviceSideEffectDialogComponent } from '../removal/remove-device-side-effect-dialog.component';
import { BridgePairingComponent } from '../rows/bridge-pairing.component';
import { ChildLockComponent } from '../rows/child-lock.component';
import { ContinueInstallationComponent } from '../rows/continue-installation.component';
import { DeviceConfigurationComponent } from '../rows/device-configuration.component';
import { InstallationInstructionsComponent } from '../rows/installation-instructions.component';
import { RoomAssignmentComponent } from '../rows/room-assignment.component';
import { ThreadBorderRouterComponent } from '../rows/thread-border-router.component';
import { RemovalKind, devicePageBlocks, removalDialogFor } from './device-page-rules';
import { reloadOnRequest } from './reload-on-request';
import { ShownDevice } from './shown-device.service';

/**
 * How long a device may stay missing before the page gives up. The second load of the overview has
 * to bring the device within this time.
 */
const NOT_FOUND_MS = 1500;

/** One device: its card and its settings. An open page below it takes its place. */
@Component({
  selector: 'app-device-settings',
  imports: [
    BridgePairingComponent,
    ChildLockComponent,
    ContinueInstallationComponent,
    DeviceConfigurationComponent,
    DeviceInfoComponent,
    DeviceLinkingComponent,
    DropDownListComponent,
    DropDownListItemComponent,
    InstallationInstructionsComponent,
    MountingErrorComponent,
    RemoveBridgeDialogComponent,
    RemoveDeviceDialogComponent,
    RemoveDeviceSideEffectDialogComponent,
    RoomAssignmentComponent,
    RouterOutlet,
    SettingsPageComponent,
    ThreadBorderRouterComponent,
  ],
  templateUrl: './device-settings.component.html',
  providers: [ShownDevice, TbrConfigurationService],
  host: { class: 'page-frame' },
})
export class DeviceSettingsComponent {
  private readonly route = inject(ActivatedRoute);
  private readonly facade = inject(RoomsAndDevicesFacade);
  private readonly webView = inject(WebViewService);
  private readonly goTo = inject(GoToNavigator);
  private readonly reporting = inject(KibanaReportingService);
  private readonly configuresThread = inject(CompatibilityService).supportsStandaloneThreadConfiguration();
  private readonly isLineLumo = toSignal(inject(IS_LINE_LUMO), { initialValue: false });
  /**
   * Route parameters are available at once, so requireSync holds and the query is never undefined.
   */
  private readonly query = toSignal(this.route.queryParams, { requireSync: true });
  private readonly isSavingSetting = toSignal(inject(DeviceFacade).isUpdatingDeviceSettings$);
  private readonly isUpdating = toSignal(this.facade.isUpdating$);

  /**
   * Provided by this component, so each device page has its own instance, which its blocks and the
   * pages in its router outlet share.
   */
  protected readonly shown = inject(ShownDevice);
  protected readonly loader = inject(OverviewLoader);
  protected readonly home = toSignal(inject(HomeFacade).home$);
  protected readonly listPath = inject(NavigationHelper).roomsAndDevicesSettingsPath();
  protected readonly deviceFamily = deviceFamily;
  protected readonly fallbackTitle = $localize`Device`;
  /**
   * Joins three kinds of waiting: a switch to another device, a setting being saved and an update
   * of rooms and devices. The last two signals are undefined before their first value, which
   * counts as not loading.
   */
  protected readonly isLoading = computed(
    () => this.shown.isSwitching() || !!this.isSavingSetting() || !!this.isUpdating(),
  );
  /**
   * The route tree is no signal, so it is looked at again after each finished navigation. The
   * initial value covers a page that is created with a child already open and would otherwise wait
   * for the next navigation.
   */
  protected readonly hasOpenChild = toSignal(
    inject(Router).events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(() => !!this.route.firstChild),
    ),
    { initialValue: !!this.route.firstChild },
  );
  /**
   * Undefined until the device is found. Afterwards the flags are worked out again whenever the
   * device, its entry, the kind of home or the query changes.
   */
  protected readonly blocks = computed(() => {
    const device = this.shown.device();
    return (
      device &&
      devicePageBlocks(device, {
        entry: this.shown.entry(),
        isLineLumo: this.isLineLumo(),
        highlightInstructions: !!this.query()['highlightInstructions'],
        configuresThread: this.configuresThread,
      })
    );
  });
  /** A question about one device must not stay open for the next one. */
  protected readonly removal = linkedSignal<string | undefined, RemovalKind | undefined>({
    source: computed(() => this.shown.device()?.serialNumber),
    // Runs when the serial number changes, not when other data of the same device do, so a reload
    // in the background leaves an open question open.
    computation: () => undefined,
  });

  constructor() {
    reloadOnRequest();
    // Gives true only if the load succeeded and the device is in the overview. The order counts:
    // before an overview is there, missing is undefined and the device would pass as found.
    watchSubject(async () => (await this.loader.load(false)) && !this.shown.missing());
    // Runs again when the missing number changes. The load is untracked so that signals read
    // inside it do not start the effect anew.
    effect((onCleanup) => {
      const serialNumber = this.shown.missing();
      if (!serialNumber) return;
      // The device may have been added since the overview was loaded.
      untracked(() => this.facade.loadOverview());
      const timer = setTimeout(() => this.giveUp(serialNumber), NOT_FOUND_MS);
      // Stops the countdown when the device turns up, the address changes or the page is
      // destroyed. Giving up thus needs the same number to be missing for the full 1500
      // milliseconds.
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected openHelpCenter(): void {
    this.webView.openUrl(helpAddress('supportIndex', this.isLineLumo()));
  }

  /**
   * Needs a shown device, since reading the type of undefined would throw. Setting the kind opens
   * the question, and a change of device clears it.
   */
  protected askForRemoval(): void {
    this.removal.set(removalDialogFor(this.shown.device()!.type, this.isLineLumo()));
  }

  private giveUp(serialNumber: string): void {
    this.reporting.reportAsError(
      `Device with serial number ${serialNumber} not found, falling back to rooms and devices`,
    );
    // Replaces the address, so that going back does not lead to the missing device and start the
    // same wait again.
    void this.goTo.roomsAndDevices({ replaceUrl: true });
  }
}
