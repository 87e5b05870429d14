/*
 * Lets the user choose between WPS and the Wi-Fi password, and translates the choice into the
 * wizard's next sub-step. Both buttons call `choose`, which `phoneAppOnly` wraps so that the
 * choice depends on running in the phone app. The notices below the buttons concern the LED that
 * shows whether the device is ready, and they vary with the device and its connection.
 */
import { Component, input, output } from '@angular/core';
import { ExternalLinkDirective } from '../../../../ui-kit/behaviours/external-link.directive';
import { phoneAppOnly } from '../../../../ui-kit/dialog/phone-app-only';
import { WifiSetupSubStep } from '../wifi-wizard';
import { STEP_PARTS, WizardStep } from './wizard-step';

/**
 * A Bridge gets the warning while it is online. An offline Bridge falls through to the second
 * test, which asks for a JT74, and so sees no notice. A JT74 sees its notice whether or not it is
 * online.
 */
@Component({
  selector: 'app-setup-method, app-vlm-setup-method, app-uj-lumo-setup-method',
  imports: [STEP_PARTS, ExternalLinkDirective],
  template: `
    <app-wizard-page [heading]="heading">
      <app-wizard-picture [src]="pictures.method" />
      <div class="methods">
        <button type="button" (click)="choose('WPS')">
          <img [src]="pictures.methodWps" width="56" height="56" alt="" />
          <span i18n>Simple Setup</span>
        </button>
        <button type="button" (click)="choose('PASSWORD')">
          <img [src]="pictures.methodPassword" width="56" height="56" alt="" />
          <span i18n>Use Wi-&#x2060;Fi password</span>
        </button>
      </div>
      @if (isBridge && isConnected()) {
        <app-step-notice type="warning">
          <p i18n>The first Wi-&#x2060;Fi LED on your Bridge needs to be breathing before it can be installed.</p>
          <a
            href=""
            appExternalLink
            helpCenterArticle="bridgeLumoFactoryReset"
            (click)="tracker.trackHelpCenterOpened('factory-reset-line-lumo')"
            i18n
            >Wi-&#x2060;Fi LED is not breathing?</a
          >
        </app-step-notice>
      } @else if (device.deviceType === 'JT74') {
        <app-step-notice i18n
          >The Wi-&#x2060;Fi LED on your device needs to be breathing before it can be installed.</app-step-notice
        >
      }
    </app-wizard-page>
  `,
  styles: `
    .methods {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(7.5rem, 100%), 1fr));
      gap: 10px;
      margin-top: 16px;
    }
    button {
      display: grid;
      align-content: start;
      justify-items: center;
      gap: 8px;
      padding: 16px 12px;
      border-radius: var(--kvd-radius-l);
      font: var(--kvd-text-body);
      font-weight: 600;
      color: var(--color-text-primary);
      background: var(--color-background-secondary-lvl-1);
      transition: scale 0.12s;
    }
    button:active {
      scale: 0.98;
    }
    a {
      display: inline-block;
      padding-top: 6px;
      text-decoration: underline;
    }
  `,
})
export class SetupMethodComponent extends WizardStep {
  /** The device is online, and opens no network of its own until it has been reset. */
  readonly isConnected = input(false);
  /**
   * Carries the sub-step to go to, not the method: 'WPS' becomes WpsOnRouter, and 'PASSWORD'
   * becomes ConnectToDevice, because the phone has to reach the device before it can hand over a
   * password.
   */
  readonly completed = output<WifiSetupSubStep>();

  /**
   * Fixed at construction, since neither `isBridge` nor `product` is expected to change during a
   * step. The word joiners keep "Wi-Fi" and the brand name from being split across two lines.
   */
  protected readonly heading = this.isBridge
    ? $localize`How do you want to connect your Bridge to your Wi-\u2060Fi?`
    : $localize`How do you want to connect your kivo\u2060° ${this.product}:product: to Wi-\u2060Fi?`;

  /** A browser cannot talk to the device. */
  protected readonly choose = phoneAppOnly((type: 'WPS' | 'PASSWORD') => {
    // Set before the event, so that the tracker already knows the method when the next step
    // starts. The line after it treats whatever isn't 'WPS' as the password flow, so a third
    // method would need a case of its own there.
    this.tracker.setWifiSetupType(type);
    this.completed.emit(type === 'WPS' ? WifiSetupSubStep.WpsOnRouter : WifiSetupSubStep.ConnectToDevice);
  });
}
