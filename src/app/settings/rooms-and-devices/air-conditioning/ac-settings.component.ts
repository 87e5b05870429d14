/*
 * Offers the actions for a room's air-conditioning control: changing its Wi-Fi and restarting its
 * setup. The room's page passes in the settings and the AC, and the driver type decides together
 * with the web view and the AC whether the section shows at all. The Wi-Fi action opens a page
 * here or hands over to the phone app, while the restart first asks and then goes on to the
 * installation.
 */
import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, switchMap } from 'rxjs';
import { FrimInstallationService } from '../../../core/devices/frim-installation.service';
import { ZoneSettings } from '../../../core/zones/zone';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { phoneAppOnly } from '../../../ui-kit/dialog/phone-app-only';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { AcWithInstallation, CurrentRoom } from '../room/current-room.service';

/** The section of a room's page about its air-conditioning control. */
@Component({
  selector: 'app-ac-settings',
  imports: [ConfirmDialogComponent, ListComponent, ListItemComponent],
  templateUrl: './ac-settings.component.html',
  styles: ':host(:not(.has-rows)) { display: none; }',
  host: { '[class.has-rows]': "driverType() !== 'SYNTHETIC' || webView.isWebView || !!acWithInstallation()" },
})
export class AcSettingsComponent {
  private readonly installations = inject(FrimInstallationService);
  private readonly goTo = inject(GoToNavigator);
  private readonly section = inject(DestroyRef);

  readonly roomId = input.required<number>();
  readonly zoneSettings = input.required<ZoneSettings>();
  readonly acWithInstallation = input<AcWithInstallation>();

  protected readonly room = inject(CurrentRoom);
  protected readonly webView = inject(WebViewService);
  /**
   * Undefined for a zone without a control or driver. That differs from `SYNTHETIC`, so the host
   * still gets `has-rows` and stays visible.
   */
  protected readonly driverType = computed(() => this.zoneSettings().zoneControl?.driver?.type);
  protected readonly displayRestartAcSetupConfirmation = signal(false);
  protected readonly isRestarting = signal(false);
  protected readonly confirmToRestartAcSetup = phoneAppOnly(() => this.displayRestartAcSetupConfirmation.set(true));

  /** Older phone apps have a screen of their own for this. */
  protected updateWifiSettings(): void {
    const device = this.zoneSettings().measurements?.measuringDevice;
    // Without a measuring device there is neither a serial number nor a type to pass on, so the
    // tap does nothing.
    if (!device) return;
    const { shortSerialNo: deviceSerial, deviceType } = device;
    // The device type decides whether the room's own page can do this. Otherwise the web view
    // closes and the app gets the room and device as parameters.
    if (this.installations.supportsFrimWiFiSetupInWebView(deviceType))
      return this.room.open('ac-control-update-wifi-settings');
    this.webView.closeAndNavigate('FRIM_WIFI_SETTINGS', { roomId: this.roomId(), deviceSerial, deviceType });
  }

  /** The dialog stays until the installation replaces the page, and also after a failure. */
  protected restartAcSetup({ installationId, deviceSerialNumber }: AcWithInstallation): void {
    // Guards against a second confirmation, which would restart the same installation twice.
    if (this.isRestarting()) return;
    this.isRestarting.set(true);
    // `finalize` stands after `switchMap`, so `isRestarting` stays true until the navigation has
    // ended too, and it is also cleared on failure. `takeUntilDestroyed` comes last, so that
    // destroying the section cancels the whole chain, including a navigation that has not started.
    this.installations
      .restartAcSetup(installationId)
      .pipe(
        switchMap(() => this.goTo.frimInstallation(deviceSerialNumber)),
        finalize(() => this.isRestarting.set(false)),
        takeUntilDestroyed(this.section),
      )
      .subscribe({ error: () => undefined });
  }
}
