/*
 * Walks the user through powering the device, up to the point where it can be connected. For qnl
 * the steps run from removing the battery over its strip to powering the device, while bz and nym
 * have a single step. The powering steps extend PowerStep, whose continue() branches by what the
 * phone app supports. The others have one fixed successor and name it in their template.
 */
import { Component, inject } from '@angular/core';
import { CompatibilityService } from '../../../../host/bridge/compatibility.service';
import { DEVICE_STEP } from '../../../registration';
import { StepNoticeComponent } from '../../shared/step-notice.component';
import { LumoStep } from '../lumo-step';

/**
 * Base of the steps that end with a powered device, where the way on depends on the phone app.
 */
abstract class PowerStep extends LumoStep {
  private readonly compatibility = inject(CompatibilityService);

  /** A phone app that can look for the device spares the user the check that it is ready. */
  protected continue(): void {
    const { prefix } = this;
    // Only qnl has a language step, so qnl goes to qnl-lumo-select-language, while bz and nym go
    // to bz-lumo-connect and nym-lumo-connect. The const assertion keeps the literal type of the
    // name instead of widening it to string.
    const withoutScan = prefix === 'qnl' ? 'qnl-lumo-select-language' : (`${prefix}-lumo-connect` as const);
    const canScan = this.compatibility.supportsCommissioningBluetoothCheck();
    // With scan support, nym goes to nym-lumo-confirm-distance, and without it to
    // nym-lumo-connect. Each name has to match a path in matterSteps.
    this.navigation.navigateToNextStep(canScan ? `${prefix}-lumo-confirm-distance` : withoutScan);
  }
}

/**
 * Start of the qnl sequence. Its next step does not depend on the phone app, so LumoStep is enough
 * as a base.
 */
@Component({
  selector: 'app-qnl-lumo-remove-battery',
  imports: [DEVICE_STEP],
  template: `
    <app-device-step
      i18n-heading
      heading="Remove the battery"
      i18n-alt
      alt="Remove device battery"
      [image]="picture('remove-battery.png', 'qnl')"
    >
      <p i18n>Rotate the battery until it clicks and releases.</p>
      <button kivoButton type="button" i18n (click)="navigation.navigateToNextStep('qnl-lumo-remove-battery-strip')">
        Continue
      </button>
    </app-device-step>
  `,
})
export class QnlLumoRemoveBatteryComponent extends LumoStep {}

@Component({
  selector: 'app-qnl-lumo-remove-battery-strip',
  imports: [DEVICE_STEP, StepNoticeComponent],
  template: `
    <app-device-step
      i18n-heading
      heading="Remove the battery strip"
      i18n-alt
      alt="connect to power"
      [image]="picture('remove-battery-strip.png', 'qnl')"
    >
      <app-step-notice i18n>You can fully charge the battery at any time after the installation</app-step-notice>
      <button kivoButton type="button" i18n (click)="navigation.navigateToNextStep('qnl-lumo-power-device')">
        Continue
      </button>
    </app-device-step>
  `,
})
export class QnlLumoRemoveBatteryStripComponent extends LumoStep {}

/**
 * Both branches of continue() start here for qnl: on to the distance check, or to the choice of
 * language.
 */
@Component({
  selector: 'app-qnl-lumo-power-device',
  imports: [DEVICE_STEP],
  template: `
    <app-device-step
      i18n-heading
      heading="Power your device"
      i18n-alt
      alt="Power device"
      [image]="picture('power-device.png', 'qnl')"
    >
      <p i18n>Reinsert and rotate the battery until it clicks into place to power your device.</p>
      <button kivoButton type="button" i18n (click)="continue()">Continue</button>
    </app-device-step>
  `,
})
export class QnlLumoPowerDeviceComponent extends PowerStep {}

/**
 * Reached from continue() when the phone app cannot scan, and followed by
 * qnl-lumo-ready-to-connect.
 */
@Component({
  selector: 'app-qnl-lumo-select-language',
  imports: [DEVICE_STEP],
  template: `
    <app-device-step
      i18n-heading
      heading="Choose your language on the device"
      i18n-alt
      alt="Choose your language"
      [image]="picture('select-language.png', 'qnl')"
    >
      <p i18n>Rotate the control knob to choose your language. Tap the screen to confirm.</p>
      <button kivoButton type="button" i18n (click)="navigation.navigateToNextStep('qnl-lumo-ready-to-connect')">
        Continue
      </button>
    </app-device-step>
  `,
})
export class QnlLumoSelectLanguageComponent extends LumoStep {}

/**
 * Shares pull-strip.html with the nym step below, so both classes offer the same members, image
 * and alt.
 */
@Component({ selector: 'app-bz-lumo-power-device', imports: [DEVICE_STEP], templateUrl: './pull-strip.html' })
export class BzLumoPowerDeviceComponent extends PowerStep {
  /**
   * The owner is given because the default for this device would be the shared bz-nym folder. The
   * path becomes assets/images/installation/bz-lumo/bz-lumo-remove-battery-strip.png.
   */
  protected readonly image = this.picture('remove-battery-strip.png', 'bz');
  protected readonly alt = 'BZ Lumo';
}

@Component({ selector: 'app-nym-lumo-power-device', imports: [DEVICE_STEP], templateUrl: './pull-strip.html' })
export class NymLumoPowerDeviceComponent extends PowerStep {
  /**
   * As above, the explicit owner leads to the nym-lumo folder instead of the shared one.
   */
  protected readonly image = this.picture('remove-battery-strip.png', 'nym');
  protected readonly alt = 'NYM Lumo';
}
