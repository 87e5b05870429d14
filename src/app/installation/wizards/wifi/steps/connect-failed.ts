/*
 * Tells the user that the phone could not reach the device's temporary network and offers one way
 * on, depending on how often that has happened. The attempt count comes from the parent and picks
 * the heading, the notice and the button together. The component only emits what the user chose,
 * and the parent has to act on it.
 */
import { Component, computed, input, output } from '@angular/core';
import { EnsureListComponent } from '../../shared/ensure-list.component';
import { unverifiedConnectionText } from '../../shared/thread-configuration-troubleshooting.component';
import { STEP_PARTS, WizardStep } from './wizard-step';

const cannotConnectText = (product: string): string => $localize`Can't connect to your ${product}:product:`;

/**
 * The checks for the first failure. It brings its own error title, so the component below shows no
 * notice of its own at that stage.
 */
@Component({
  selector: 'app-connect-to-device-wifi-troubleshooting',
  imports: [EnsureListComponent],
  template: `
    <app-ensure-list [titleText]="title">
      <li i18n>your {{ product }} is plugged in</li>
      <li i18n>your phone is within 5 meters of the {{ product }}</li>
      <li i18n>
        you have joined the Wi-&#x2060;Fi network <b>{{ device.temporaryNetwork }}</b>
      </li>
    </app-ensure-list>
  `,
})
export class ConnectToDeviceWifiTroubleshootingComponent extends WizardStep {
  protected readonly title = cannotConnectText(this.product);
}

/** The first failure asks for another try, every later one for a factory reset. */
@Component({
  selector: 'app-connect-bridge-to-device-wifi-failed, app-uj-lumo-connect-to-device-wifi-failed',
  imports: [STEP_PARTS, ConnectToDeviceWifiTroubleshootingComponent],
  template: `
    <app-wizard-page [heading]="heading()">
      <app-wizard-picture [src]="pictures.joinFailed" />
      @if (attemptCount() === 1) {
        <app-connect-to-device-wifi-troubleshooting />
      } @else if (attemptCount() === 2) {
        <app-step-notice type="error" [titleText]="noticeTitle" i18n
          >Your device didn’t respond as expected. Don’t worry, a quick Factory Reset will help restart the connection
          process.</app-step-notice
        >
      } @else {
        <app-step-notice type="error" [titleText]="noticeTitle" i18n
          >Let’s try the Factory Reset one more time to restart the connection process.</app-step-notice
        >
      }
      @if (attemptCount() === 1) {
        <button kivoButton type="button" (click)="reconnectToDevice.emit()" i18n>Retry</button>
      } @else if (attemptCount() === 2) {
        <button kivoButton type="button" (click)="startFactoryReset.emit()" i18n>Initiate Factory Reset</button>
      } @else {
        <button kivoButton type="button" (click)="startFactoryReset.emit()" i18n>Retry Factory Reset</button>
      }
    </app-wizard-page>
  `,
})
export class ConnectToDeviceWifiFailedComponent extends WizardStep {
  /**
   * 1 offers a retry, 2 a factory reset and 3 the same reset once more, with a different text.
   */
  readonly attemptCount = input.required<1 | 2 | 3>();
  readonly reconnectToDevice = output();
  readonly startFactoryReset = output();

  /**
   * A bridge is named by a fixed text in the heading, any other device by its product name.
   */
  private readonly name = this.isBridge ? 'Bridge Lumo' : this.product;
  /**
   * Counts 1 and 2 share a heading, and 3 adds "still". The two are whole sentences, so that each
   * can be translated by itself.
   */
  protected readonly heading = computed(() =>
    this.attemptCount() < 3
      ? $localize`Your ${this.name}:product: couldn’t connect`
      : $localize`Your ${this.name}:product: still couldn’t connect`,
  );
  /**
   * Seen from the second failure on. A bridge then gets the wording about an unverified
   * connection, while the first failure uses "Can't connect" for every device.
   */
  protected readonly noticeTitle = this.isBridge
    ? unverifiedConnectionText(this.device.deviceType)
    : cannotConnectText(this.product);
}
