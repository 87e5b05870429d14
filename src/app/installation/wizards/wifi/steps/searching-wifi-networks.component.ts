/*
 * Asks for the networks in the device's range as soon as the page is created, and sends the
 * outcome on. A list, a denied permission and a lost connection each have an output. Other
 * failures stay on this page, which then offers a retry through the same `search`.
 */
import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { WifiNetwork } from '../../../../host/bridge/host-messages';
import { DeviceWifiService } from '../../shared/device-wifi.service';
import { ConnectToDeviceWifiTroubleshootingComponent } from './connect-failed';
import { STEP_PARTS, WizardStep } from './wizard-step';

@Component({
  selector: 'app-searching-wifi-networks',
  imports: [STEP_PARTS, ConnectToDeviceWifiTroubleshootingComponent],
  template: `
    <app-wizard-page i18n-heading heading="Searching for Wi-&#x2060;Fi networks">
      <app-wizard-picture [src]="pictures.search" />
      @if (hasFailed()) {
        <app-connect-to-device-wifi-troubleshooting />
      } @else {
        <app-step-notice busy i18n
          >Your {{ product }} is looking for networks within its range. Keep your phone close by.</app-step-notice
        >
      }
      @if (hasFailed()) {
        <button kivoButton type="button" (click)="search()" i18n>Retry</button>
      }
    </app-wizard-page>
  `,
})
export class SearchingWifiNetworksComponent extends WizardStep {
  /**
   * Also emitted for a successful search that found nothing, so listeners must cope with an empty
   * list.
   */
  readonly wifiListReceived = output<WifiNetwork[]>();
  readonly networkPermissionDenied = output();
  readonly lostConnection = output();

  private readonly deviceWifi = inject(DeviceWifiService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly hasFailed = signal(false);

  /**
   * Can search this early because it needs no inputs, just the device from the base class.
   */
  constructor() {
    super();
    this.search();
  }

  /**
   * Clearing the flag first takes the Retry button away, so a second press can't start a search
   * alongside the first.
   */
  protected search(): void {
    this.hasFailed.set(false);
    this.deviceWifi
      .loadNetworks('loadWifiNetworksFromWifiDevice', this.device.serialNumber)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ success, reason, networks }) => {
        // The outcomes with an output leave `hasFailed` false, so the page keeps its searching
        // look until the listener replaces it.
        if (success) this.wifiListReceived.emit(networks);
        else if (reason === 'NETWORK_PERMISSION_DENIED') this.networkPermissionDenied.emit();
        else if (reason === 'CONNECTION_LOST') this.lostConnection.emit();
        else this.hasFailed.set(true);
      });
  }
}
