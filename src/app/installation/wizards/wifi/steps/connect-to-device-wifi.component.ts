/*
 * Has the phone app join the device's temporary network and turns each answer into what the page
 * shows. The constructor sets up one subscription that serves every attempt, so a reconnect or the
 * end of a factory reset just sends the request again. A failed answer first leads to a check
 * whether the device is online, because such a device has to be handled differently from one that
 * is out of reach.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { map, of, switchMap } from 'rxjs';
import { AddDeviceService } from '../../../registration';
import { ConnectToDeviceWifiFailedComponent, ConnectToDeviceWifiTroubleshootingComponent } from './connect-failed';
import { BridgeLumoFactoryResetComponent, UjLumoFactoryResetComponent } from './factory-reset';
import { WebViewAsyncMessageService } from './web-view-async-message.service';
import { STEP_PARTS, WizardStep } from './wizard-step';

type DeviceWifiConnectionState = 'Connecting' | 'Connected' | 'Failed' | 'FactoryReset';

/** The phone joins the temporary network of the device. */
@Component({
  selector: 'app-connect-to-device-wifi, app-vlm-connect-to-device-wifi, app-uj-lumo-connect-to-device-wifi',
  imports: [
    STEP_PARTS,
    BridgeLumoFactoryResetComponent,
    ConnectToDeviceWifiFailedComponent,
    ConnectToDeviceWifiTroubleshootingComponent,
    UjLumoFactoryResetComponent,
  ],
  templateUrl: './connect-to-device-wifi.component.html',
  providers: [WebViewAsyncMessageService],
})
export class ConnectToDeviceWifiComponent extends WizardStep {
  /** The user knows that the device is online, and wants another Wi-Fi for it. */
  readonly isConnected = input(false);
  readonly completed = output();
  /** The device is online, so it has closed its temporary network. */
  readonly foundConnected = output();
  readonly tryDifferentMethodRequested = output();

  private readonly addDeviceService = inject(AddDeviceService);
  private readonly messages = inject(WebViewAsyncMessageService);
  protected readonly currentState = signal<DeviceWifiConnectionState>('Connecting');
  /**
   * Set to fixed values, not counted up: a second reconnect still gives 2, and the end of a
   * factory reset leaves it at 3.
   */
  protected readonly attemptCount = signal<1 | 2 | 3>(1);
  protected readonly connectedText = this.isBridge
    ? $localize`Connected to Bridge. Ready for Wi-\u2060Fi configuration.`
    : $localize`Connected to device, ready for Wi-\u2060Fi configuration.`;

  /**
   * Listens before it sends, since the replies come through a Subject that keeps nothing for late
   * subscribers. `switchMap` drops an online check that is still running when a newer answer
   * arrives.
   */
  constructor() {
    super();
    const { serialNumber, kind } = this.device;
    this.messages
      // Only for receivers do all phone apps name the device.
      .listenToMobileMessage('connectToWifiDeviceState', ({ deviceSerial }) =>
        deviceSerial ? deviceSerial === serialNumber : kind !== 'receiver',
      )
      .pipe(
        switchMap(({ success }) => {
          this.tracker.trackMobileMessageReceived('connectToWifiDeviceState', success);
          // The check is skipped after a success, and also when the user came here knowing that
          // the device is online: `foundConnected` would tell them nothing new, so the failure is
          // shown instead.
          const isOnline$ =
            success || this.isConnected() ? of(false) : this.addDeviceService.isLineLumoDeviceOnline(serialNumber);
          return isOnline$.pipe(map((isOnline) => ({ success, isOnline })));
        }),
        takeUntilDestroyed(),
      )
      .subscribe(({ success, isOnline }) => {
        // The state stays as it was here, so the page doesn't flash a failure before the listener
        // reacts.
        if (isOnline) this.foundConnected.emit();
        else this.currentState.set(success ? 'Connected' : 'Failed');
      });
    this.connectToWifiDevice();
  }

  protected reconnectToDevice(): void {
    this.attemptCount.set(2);
    this.connectToWifiDevice();
    this.tracker.trackClickReconnectToDevice();
  }

  protected startFactoryReset(): void {
    this.currentState.set('FactoryReset');
    this.attemptCount.set(3);
    this.tracker.trackClickStartFactoryReset();
  }

  protected finishedFactoryReset(): void {
    this.connectToWifiDevice();
    this.tracker.trackClickEndFactoryReset();
  }

  /**
   * The answer arrives in the constructor's subscription. A send that throws arrives there too, as
   * `success: false`, so the page doesn't stay at 'Connecting'.
   */
  private connectToWifiDevice(): void {
    this.currentState.set('Connecting');
    void this.messages.sendMessageToMobile('connectToWifiDevice', { deviceSerial: this.device.serialNumber });
  }
}
