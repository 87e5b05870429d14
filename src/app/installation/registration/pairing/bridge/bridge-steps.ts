/*
 * Leads the user through the detour for a bridge that is missing or offline. A missing bridge
 * starts at the scan step, while one that is known but not connected goes to activation and then
 * to pairing. The steps based on BridgeStep carry nvSerialNumber along beside the waiting device,
 * and next() keeps both in the parameters. Pairing ends the detour: it waits for the connection
 * and then returns to the waiting device, or goes to the rooms if there is none.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { bridgeNeededImagePath } from '../../../../core/devices/add-device-images';
import { HomeFacade } from '../../../../core/home/home.facade';
import { ExternalLinkDirective } from '../../../../ui-kit/behaviours/external-link.directive';
import { AddDeviceStep } from '../../frame/add-device-step';
import { pairingStartStep } from '../../frame/add-device-steps';
import { ConnectionPanelComponent } from '../connection-panel.component';
import { DEVICE_STEP } from '../device-step.component';
import { BridgeStep } from './bridge-step';

/**
 * Country codes in three capital letters, compared exactly. They affect only the choice of the
 * pairing picture.
 */
const BRITISH_SOCKETS = ['GBR', 'IRL', 'MLT', 'CYP'];

@Component({
  selector: 'app-internet-bridge-needed',
  imports: [DEVICE_STEP, ExternalLinkDirective],
  template: `
    <!-- eslint-disable @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -- The directive gives the link its address. -->
    <app-device-step i18n-heading heading="Internet bridge needed" [image]="image" [close]="null">
      <p i18n>
        Add your Nexlo now, it connects your devices to the internet. You can find the Nexlo in the starter kit.
        <a
          appExternalLink
          helpCenterArticle="addDeviceInternetBridgeNeeded"
          (click)="tracker.trackLearnMoreAboutInternetBridge()"
          >Learn more.</a
        >
      </p>
      <button kivoButton type="button" i18n (click)="addBridge()">Add Nexlo</button>
    </app-device-step>
  `,
})
export class InternetBridgeNeededComponent extends AddDeviceStep {
  /**
   * The picture depends on the type of the waiting device, not on the bridge.
   */
  protected readonly image = bridgeNeededImagePath(this.deviceType);

  protected addBridge(): void {
    this.tracker.trackAddInternetBridgeClick();
    // No bridge is known yet, so only the waiting device is passed on. The nvSerialNumber joins
    // once a code has been accepted.
    this.navigation.forward('scan-internet-bridge', { only: this.device });
  }
}

@Component({
  selector: 'app-internet-bridge-not-connected',
  imports: [DEVICE_STEP],
  template: `
    <app-device-step i18n-heading heading="Nexlo not connected" [image]="image" [close]="null">
      <p i18n>Your devices need an active Nexlo to connect to the Internet.</p>
      <button kivoButton type="button" i18n (click)="connect()">Connect Nexlo</button>
    </app-device-step>
  `,
})
export class InternetBridgeNotConnectedComponent extends BridgeStep {
  protected readonly image = bridgeNeededImagePath(this.deviceType);

  protected connect(): void {
    this.tracker.trackConnectInternetBridgeClick();
    // Unlike the step above, this one already knows the bridge, and next() keeps its serial number
    // for activation and pairing.
    this.next('activate-internet-bridge');
  }
}

@Component({
  selector: 'app-activate-internet-bridge',
  imports: [DEVICE_STEP],
  template: `
    <app-device-step
      [titleText]="name"
      i18n-heading
      heading="Connect to the internet"
      image="assets/images/add-device/pair/nv-power.png"
      i18n-alt
      alt="Device"
      [close]="null"
    >
      <p i18n>First, using the ethernet cable, connect the Nexlo to your router.</p>
      <button kivoButton type="button" i18n (click)="next('pair-internet-bridge')">Continue</button>
    </app-device-step>
  `,
})
export class ActivateInternetBridgeComponent extends BridgeStep {}

/**
 * The panel starts the search as soon as it is rendered, and its isConnected signal unlocks the
 * button. Without an nvSerialNumber there is no panel, and BridgeStep opens another step.
 */
@Component({
  selector: 'app-pair-internet-bridge',
  imports: [DEVICE_STEP, ConnectionPanelComponent],
  template: `
    <app-device-step [titleText]="name" i18n-heading heading="Power your Nexlo" [image]="image()" [close]="null">
      <p i18n>Plug the Nexlo into a socket. It connects by itself, which can take up to 2 minutes.</p>
      @if (nvSerialNumber) {
        <app-connection-panel [serialNumber]="nvSerialNumber">
          <span class="not-connected-content" i18n
            >Connecting. If the light on the Nexlo stays off, check both cables.</span
          >
          <span class="connected-content" i18n>Your Nexlo is connected.</span>
        </app-connection-panel>
      }
      <button kivoButton type="button" i18n [disabled]="!panel()?.isConnected()" (click)="continue()">Continue</button>
    </app-device-step>
  `,
})
export class PairInternetBridgeComponent extends BridgeStep {
  /**
   * Undefined until home$ has emitted, so the European picture may show first and change
   * afterwards.
   */
  private readonly home = toSignal(inject(HomeFacade).home$);

  protected readonly panel = viewChild(ConnectionPanelComponent);
  protected readonly image = computed(() => {
    // A home in IRL gets nv-pair-uk.png and one in DEU gets nv-pair-eu.png. A home without an
    // address or country falls back to an empty text, which is not in the list, and so gets the
    // European picture too.
    const sockets = BRITISH_SOCKETS.includes(this.home()?.address?.country ?? '') ? 'uk' : 'eu';
    return `assets/images/add-device/pair/nv-pair-${sockets}.png`;
  });

  /** A bridge that is added on its own has no device waiting for it. */
  protected continue(): void {
    // Different serial numbers mean that another device is waiting, so its own pairing begins. The
    // bridge is left out of the parameters from here on, as the detour is over. With equal numbers
    // the bridge was the device being added, and the flow goes to the rooms.
    if (this.nvSerialNumber !== this.serialNumber)
      return this.navigation.forward(pairingStartStep(this.deviceType), { only: this.device });
    this.tracker.trackContinue('rooms-and-devices');
    this.navigation.navigateToRoomsAndDevices();
  }
}
