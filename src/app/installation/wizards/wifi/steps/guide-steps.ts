/*
 * Holds three pages that inform the user and wait for a button. They start no work and keep no
 * state; each press becomes an output, and whoever listens decides which step follows. The texts
 * and pictures come from the device data that `WizardStep` provides.
 */
import { Component, input, output } from '@angular/core';
import { DeviceLabelComponent } from '../device-label.component';
import { STEP_PARTS, WizardStep } from './wizard-step';

/**
 * One component answers to three selectors, so the flows of the different devices share it.
 * `isBridge` picks the text: a Bridge stays where it is plugged in, while the others are powered
 * just for the set-up and wired later.
 */
@Component({
  selector: 'app-connect-to-power, app-vlm-connect-to-power, app-uj-lumo-connect-to-power',
  imports: [STEP_PARTS],
  template: `
    <app-wizard-page [heading]="heading">
      <app-wizard-picture [src]="pictures.power" />
      @if (isBridge) {
        <p i18n>Plug your device into a power source.</p>
        <app-step-notice i18n>Choose a central location within range of your Wi-&#x2060;Fi network.</app-step-notice>
      } @else {
        <p i18n>
          Before wiring, temporarily plug your device into a power source. Once connected, the device will complete
          firmware updates.
        </p>
        <app-step-notice i18n>Choose a location within close range of your Wi-&#x2060;Fi network.</app-step-notice>
      }
      <button kivoButton type="button" (click)="completed.emit()" i18n>Continue</button>
    </app-wizard-page>
  `,
})
export class ConnectToPowerComponent extends WizardStep {
  readonly completed = output();

  protected readonly heading = this.isBridge
    ? $localize`Power your kivo\u2060° Bridge`
    : $localize`Power your ${this.product}:product:`;
}

/**
 * Offers two ways on: `continue` leaves the device's Wi-Fi as it is, and `updateWifi` asks for a
 * new configuration.
 */
@Component({
  selector: 'app-already-connected',
  imports: [STEP_PARTS, DeviceLabelComponent],
  template: `
    <app-wizard-page i18n-heading heading="Completing installation">
      <app-wizard-picture [src]="pictures.connectingDone" />
      <app-device-label picture [serialNumber]="device.serialNumber" />
      <p i18n>
        This device is already connected to a Wi-&#x2060;Fi. You can synchronise its settings with your phone or start
        the installation process from the beginning.
      </p>
      <button kivoButton type="button" (click)="continue.emit()" i18n>Continue</button>
      <button kivoButton="secondary" type="button" (click)="updateWifi.emit()" i18n>
        Change Wi-&#x2060;Fi configuration
      </button>
    </app-wizard-page>
  `,
})
export class AlreadyConnectedComponent extends WizardStep {
  readonly continue = output();
  readonly updateWifi = output();
}

/**
 * Comes before the phone is asked to join the temporary network. The name of that network is shown
 * in advance, so that the user recognises it when the phone asks for consent.
 */
@Component({
  selector: 'app-connect-to-device, app-vlm-connect-to-device, app-uj-lumo-connect-to-device',
  imports: [STEP_PARTS],
  template: `
    <app-wizard-page i18n-heading heading="Connect to your {{ product }}">
      <app-wizard-picture [src]="pictures.connect" />
      <p i18n>To continue with the Wi-&#x2060;Fi configuration we will first connect to your device.</p>
      @if (hasLostConnection()) {
        <app-step-notice type="warning" i18n
          >Your phone has lost the connection to the device. Move closer and connect again.</app-step-notice
        >
      }
      <app-step-notice i18n
        >The kivo&#x2060;° app will ask to connect to the temporary Wi-&#x2060;Fi network
        <b>{{ device.temporaryNetwork }}</b>.</app-step-notice
      >
      <button kivoButton type="button" (click)="completed.emit()" i18n>Connect to device</button>
    </app-wizard-page>
  `,
})
export class ConnectToDeviceComponent extends WizardStep {
  /**
   * This page can't notice a loss by itself, so the parent has to pass it in. With the default the
   * warning is left out, as on a first visit.
   */
  readonly hasLostConnection = input(false);
  readonly completed = output();
}
