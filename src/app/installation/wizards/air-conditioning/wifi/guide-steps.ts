import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Device } from '../../../../core/devices/device';
import { WebViewService } from '../../../../host/bridge/web-view.service';
import { HelpCenterArticleLinks } from '../../../../ui-kit/behaviours/help-center-article-links';
import { replyTo } from '../../shared/reply-to';
import { STEP_PARTS } from '../frame/step-parts';

const ANSWER_WITHIN_MS = 30_000;

@Component({
  selector: 'app-frim-wifi-setup-power',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step i18n-heading heading="Connect to power" image="connect-to-power.png">
      <p i18n>Plug the USB cable on the back of the device and connect to power.</p>
      <button kivoButton type="button" i18n (click)="completed.emit()">Done</button>
    </app-frim-step>
  `,
})
export class FrimWifiSetupPowerComponent {
  readonly completed = output();
}

@Component({
  selector: 'app-frim-wifi-setup-homekit',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step i18n-heading heading="Set up your device" image="frim-homekit.png">
      <p i18n>Add the device to your WiFi network and HomeKit Home</p>
      <app-step-notice i18n
        >kivo&#x2060;° devices can only connect to <b>2.4 GHz</b> WiFi networks.
        <a target="_blank" rel="noopener" [href]="article">Learn more</a></app-step-notice
      >
      <button kivoButton type="button" i18n (click)="completed.emit()">Set Up</button>
    </app-frim-step>
  `,
})
export class FrimWifiSetupHomekitComponent {
  readonly completed = output();
  protected readonly article = HelpCenterArticleLinks.frimWifiFrequency.defaultLink;
}

@Component({
  selector: 'app-frim-wifi-setup-uj71-setup',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step i18n-heading heading="Set up your device" image="frim-device-wifi.png">
      <app-step-notice i18n
        >kivo&#x2060;° devices can only connect to <b>2.4 GHz</b> WiFi networks.
        <a appExternalLink helpCenterArticle="frimWifiFrequency">Learn more</a></app-step-notice
      >
      @if (connectingToDevice()) {
        <app-step-notice busy i18n>Connecting to device...</app-step-notice>
      }
      <button kivoButton type="button" [disabled]="connectingToDevice()" i18n (click)="completed.emit()">Set Up</button>
    </app-frim-step>
  `,
})
export class FrimWifiSetupUj71SetupComponent {
  readonly connectingToDevice = input.required<boolean>();
  readonly completed = output();
}

@Component({
  selector: 'app-frim-wifi-setup-delete-credentials',
  imports: [STEP_PARTS],
  template: `
    @let shortName = (device().shortSerialNo ?? device().serialNo).slice(-4);
    <app-frim-step i18n-heading heading="Update Wi-&#x2060;Fi Settings" image="frim-device-wifi.png">
      <p i18n>
        Delete the Wi-&#x2060;Fi credentials on your Frimo and wait until it shows <b>{{ shortName }}</b>.
      </p>
      <p><a appExternalLink helpCenterArticle="frimResetWifi" i18n>See how</a></p>
      <button kivoButton type="button" i18n (click)="completed.emit()">Next</button>
    </app-frim-step>
  `,
})
export class FrimWifiSetupDeleteCredentialsComponent {
  readonly device = input.required<Device>();
  readonly completed = output();
}

@Component({
  selector: 'app-frim-wifi-setup-homekit-reset',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step i18n-heading heading="Update Wi-&#x2060;Fi Settings" image="frim-homekit.png">
      <p i18n>Follow the instructions below to update Wi-&#x2060;Fi settings through the Home app:</p>
      <ol>
        <li i18n>Open the Home app.</li>
        <li i18n>Find your accessory. Then, press and hold on it.</li>
        <li i18n>Tap Settings.</li>
        <li i18n>Once in the Settings menu, tap “Update Accessory Wi-&#x2060;Fi Settings”.*</li>
      </ol>
      <p i18n>*It may take a few minutes before you can see this option.</p>
      <button kivoButton type="button" [disabled]="isOpening()" i18n (click)="openHomeApp()">Open Home app</button>
    </app-frim-step>
  `,
  styles:
    'ol { display: grid; gap: 8px; margin: 16px 0; padding-left: 1.5em; list-style: decimal; color: var(--color-text-primary); }',
})
export class FrimWifiSetupHomekitResetComponent {
  private readonly webView = inject(WebViewService);
  private readonly screen = inject(DestroyRef);
  protected readonly isOpening = signal(false);

  protected openHomeApp(): void {
    if (this.isOpening()) return;
    this.isOpening.set(true);
    replyTo(() => this.webView.sendMessageToMobile('openHomeKitApp'), ANSWER_WITHIN_MS)
      .pipe(takeUntilDestroyed(this.screen))
      .subscribe(() => this.isOpening.set(false));
  }
}

/** The steps that only tell the user what to do. */
export const GUIDE_STEPS = [
  FrimWifiSetupPowerComponent,
  FrimWifiSetupHomekitComponent,
  FrimWifiSetupUj71SetupComponent,
  FrimWifiSetupDeleteCredentialsComponent,
  FrimWifiSetupHomekitResetComponent,
];
