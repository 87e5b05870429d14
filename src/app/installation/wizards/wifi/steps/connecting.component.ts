/*
 * Works through the stages as a chain: `run` records the stage and subscribes to the work that
 * `workOf` picks for it, then either starts the next stage or hands the reason to `fail`. The
 * chain counts on the stage numbers being consecutive, from PushWifiCredentials at 0 to Connected
 * at 3. `stage` and `failure` together drive the picture and the progress rows, and the outputs
 * tell the surrounding wizard what it has to react to. Whether `selectedWifi` is set decides
 * between the password flow and WPS, which starts one stage later.
 */
import { Component, DestroyRef, OnInit, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, last, map, timer } from 'rxjs';
import type { WifiJoinResult } from '../../../../host/bridge/host-messages';
import { WebViewService } from '../../../../host/bridge/web-view.service';
import { MatterThreadService, WifiThreadConnectionStep as Stage } from '../../matter/matter-thread.service';
import { DeviceWifiService, SelectedWifi } from '../../shared/device-wifi.service';
import { EnsureListComponent } from '../../shared/ensure-list.component';
import { TbrConnectionStateComponent, TbrConnectionStep } from '../../shared/tbr-connection-state.component';
import {
  ThreadConfigurationTroubleshootingComponent,
  unverifiedConnectionText,
} from '../../shared/thread-configuration-troubleshooting.component';
import { WifiSetupSubStep } from '../wifi-wizard';
import { STEP_PARTS, WizardStep } from './wizard-step';

/** Long enough to see that every row has turned green. */
const SHOW_SUCCESS_MS = 900;

/**
 * Brings the device online: hands it the password, waits until it has joined the Wi-Fi, and configures Thread on it.
 * Without `selectedWifi` the device gets the password from the router, by WPS.
 */
@Component({
  selector: `app-connecting-bridge, app-connecting-vlm, app-connecting-uj-lumo,
    app-wps-connecting, app-vlm-wps-connecting, app-uj-lumo-wps-connecting`,
  imports: [STEP_PARTS, EnsureListComponent, TbrConnectionStateComponent, ThreadConfigurationTroubleshootingComponent],
  templateUrl: './connecting.component.html',
})
export class ConnectingComponent extends WizardStep implements OnInit {
  readonly selectedWifi = input<SelectedWifi>();
  readonly isTheOnlyTbr = input<boolean>();

  readonly completed = output<WifiSetupSubStep>();
  readonly lostConnection = output();
  readonly networkPermissionDenied = output();
  readonly reconfigureWiFiRequested = output();
  readonly tryDifferentMethodRequested = output();
  readonly retryRequested = output();
  readonly wifiConfigurationFailed = output();
  readonly joinWifiFailed = output();
  readonly threadConfigurationExecuted = output();
  readonly threadConfigurationRetryRequested = output();

  private readonly deviceWifi = inject(DeviceWifiService);
  private readonly matterThreadService = inject(MatterThreadService);
  private readonly webView = inject(WebViewService);
  /**
   * Kept in a field because `run` is also called outside the injection context, where
   * `takeUntilDestroyed` needs it as an argument.
   */
  private readonly destroyRef = inject(DestroyRef);
  protected readonly Stage = Stage;
  /** After a failure the notice about it is the heading. */
  protected readonly heading = $localize`Connecting your ${this.product}:product: to Wi-\u2060Fi`;
  protected readonly unverifiedText = unverifiedConnectionText(this.device.deviceType);

  /** The stage that runs, or in which the work has failed. */
  private readonly stage = signal(Stage.PushWifiCredentials);
  /**
   * Undefined while work is running. Its values come from the same enum as the stages, but they
   * are the members that stand for failures.
   */
  protected readonly failure = signal<Stage | undefined>(undefined);
  protected readonly ssid = computed(() => this.selectedWifi()?.wifiNetwork.ssid);

  protected readonly picture = computed(() => {
    // Truthiness is enough as long as no failure member has the number 0, which belongs to
    // PushWifiCredentials.
    if (this.failure()) return this.pictures.connectingFailed;
    return this.stage() === Stage.Connected ? this.pictures.connectingDone : this.pictures.connectingWaiting;
  });

  /** Where Thread has no row of its own, the row before it waits for it. WPS has no row for the password. */
  protected readonly progress = computed((): TbrConnectionStep => {
    if (this.stage() === Stage.Connected) return TbrConnectionStep.Done;
    const lastRow = this.isTheOnlyTbr() ? Stage.CheckDeviceJoinedWifi : Stage.ConfigureThreadNetwork;
    // With a password and `isTheOnlyTbr`, stage 2 is capped at 1, so the Wi-Fi row stays active
    // during the Thread work. With WPS and a Thread row, stages 1 and 2 become rows 0 and 1.
    return Math.min(this.stage(), lastRow) - (this.selectedWifi() ? 0 : 1);
  });

  /**
   * Starts here and not in the constructor, because `selectedWifi` has no value from the parent
   * until the inputs are set.
   */
  ngOnInit(): void {
    this.run(this.selectedWifi() ? Stage.PushWifiCredentials : Stage.CheckDeviceJoinedWifi);
  }

  /**
   * Repeats the failed stage, not the whole chain: after a failed join the password isn't sent
   * again. `stage` still holds that stage, since `fail` leaves it alone. A Bridge on WPS is the
   * exception before the Thread stage: it emits `retryRequested` and runs nothing here.
   */
  protected retry(): void {
    if (this.stage() === Stage.ConfigureThreadNetwork) this.threadConfigurationRetryRequested.emit();
    else if (this.isBridge && !this.selectedWifi()) return this.retryRequested.emit();
    this.run(this.stage());
  }

  protected openSettings(): void {
    void this.webView.sendMessageToMobile('openSystemSettings');
  }

  private run(stage: Stage): void {
    this.stage.set(stage);
    this.failure.set(undefined);
    this.workOf(stage)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((result) => {
        // Emitted for a failed configuration as well as for a successful one, and before the
        // result is handled.
        if (stage === Stage.ConfigureThreadNetwork) this.threadConfigurationExecuted.emit();
        if (stage === Stage.Connected) this.completed.emit(WifiSetupSubStep.InstallationComplete);
        else if (result.success) this.run(stage + 1);
        else this.fail(stage, result.reason);
      });
  }

  /**
   * The assertion on `selectedWifi` holds because the password stage is entered just when
   * `ngOnInit` has found a network, and `retry` repeats a stage that has already run.
   */
  private workOf(stage: Stage): Observable<WifiJoinResult> {
    const { serialNumber } = this.device;
    switch (stage) {
      case Stage.PushWifiCredentials:
        return this.deviceWifi.pushCredentials(serialNumber, this.selectedWifi()!);
      case Stage.CheckDeviceJoinedWifi:
        return this.deviceWifi.checkJoined(serialNumber);
      case Stage.ConfigureThreadNetwork:
        // The service reports several states on the way, and the last one decides, so the stage
        // ends when that stream completes. A stream that completes without a state counts as
        // 'Failed'.
        return this.matterThreadService.configureThreadNetwork(serialNumber, this.destroyRef).pipe(
          last(null, 'Failed'),
          map((state) => ({
            success: state === 'Connected',
            reason: state === 'PermissionDenied' ? 'NETWORK_PERMISSION_DENIED' : undefined,
          })),
        );
      // Connected has no work of its own. It holds the finished rows on screen for 900 ms, after
      // which `run` emits `completed`.
      default:
        return timer(SHOW_SUCCESS_MS).pipe(map(() => ({ success: true })));
    }
  }

  /**
   * Sorts a failure into an event for the wizard, a notice on this page, or both. In the password
   * flow a lost connection ends in the event alone, while with WPS it is treated like an ordinary
   * failure.
   */
  private fail(stage: Stage, reason: WifiJoinResult['reason']): void {
    const isWps = !this.selectedWifi();
    if (reason === 'CONNECTION_LOST' && !isWps) return this.lostConnection.emit();
    // A Thread failure in the password flow emits neither event and shows up as a notice.
    if (stage === Stage.PushWifiCredentials || isWps) this.wifiConfigurationFailed.emit();
    else if (stage === Stage.CheckDeviceJoinedWifi) this.joinWifiFailed.emit();

    // The stage number is the index into the list: 0 gives WiFiCredentialsFailed, 1 JoinWiFiFailed
    // and 2 ThreadFailed. A new stage in the chain needs its entry at the same position. A denied
    // permission is left to the wizard with WPS, and shown here in the password flow.
    if (reason !== 'NETWORK_PERMISSION_DENIED')
      this.failure.set([Stage.WiFiCredentialsFailed, Stage.JoinWiFiFailed, Stage.ThreadFailed][stage]);
    else if (isWps) this.networkPermissionDenied.emit();
    else this.failure.set(Stage.NetworkPermissionDenied);
  }
}
