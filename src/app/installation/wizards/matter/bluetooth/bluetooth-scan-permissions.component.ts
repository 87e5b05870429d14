/*
 * Shows what to allow when the Bluetooth scan lacks a permission, then leads back to that scan.
 * The platform and the missingPermissionType query parameter pick one entry of HELP, which gives
 * the heading and the icon. openSettings() asks the phone app for the system settings and sets a
 * flag, and when the app is shown again that flag makes the scan start without another tap.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppHiddenStatusService } from '../../../../base/app-hidden-status.service';
import { WebViewService } from '../../../../host/bridge/web-view.service';
import { AddDeviceStep, DEVICE_STEP } from '../../../registration';
import { StepNoticeComponent } from '../../shared/step-notice.component';
import { PICTURES } from '../lumo-step';

const HELP = {
  ios: { icon: 'bluetooth-icon-ios', heading: $localize`Allow Bluetooth` },
  location: { icon: 'missing-location-icon-android', heading: $localize`Allow location access` },
  nearby: { icon: 'nearby-devices-icon-android', heading: $localize`Allow nearby devices` },
};

/** Tells how to grant what the scan lacks. */
@Component({
  selector: 'app-bluetooth-scan-permissions',
  imports: [DEVICE_STEP, StepNoticeComponent],
  templateUrl: './bluetooth-scan-permissions.component.html',
  styles: 'img { display: block; max-width: 100%; height: auto; margin: 16px auto 0; }',
})
export class BluetoothScanPermissionsComponent extends AddDeviceStep {
  private readonly webView = inject(WebViewService);
  private readonly missingPermissionType = this.query.get('missingPermissionType');
  private hasOpenedSettings = false;

  /**
   * iOS wins whatever the parameter says. Elsewhere 'location' picks the location help, and any
   * other value, or none, falls back to 'nearby'.
   */
  protected readonly variant = this.webView.isOperatingSystem('IOS')
    ? 'ios'
    : this.missingPermissionType === 'location'
      ? 'location'
      : 'nearby';
  protected readonly heading = HELP[this.variant].heading;
  protected readonly icon = `${PICTURES}/bluetooth/${HELP[this.variant].icon}.svg`;

  constructor() {
    super();
    // takeUntilDestroyed() without an argument needs an injection context, so this subscription
    // has to be set up in the constructor.
    inject(AppHiddenStatusService)
      .onShown$.pipe(takeUntilDestroyed())
      .subscribe(() => {
        // Coming back to the app for another reason must not leave this step, so the scan waits
        // for openSettings() to have run.
        if (this.hasOpenedSettings) this.scan();
      });
  }

  protected openSettings(): void {
    this.hasOpenedSettings = true;
    void this.webView.sendMessageToMobile('openSystemSettings');
  }

  protected scan(): void {
    this.navigation.forward('bluetooth-device-scan', { merge: { missingPermissionType: undefined }, replace: true });
  }
}
