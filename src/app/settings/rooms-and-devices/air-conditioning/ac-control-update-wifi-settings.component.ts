/*
 * Hosts the Wi-Fi step of the installation wizard for the first device of the current room. The
 * component provides itself as `FrimFrame`, so the step can inject the page that surrounds it.
 * Inside the web view the step appears once the device is known; until then a plain settings page
 * stands in. Outside the web view that page is joined by a dialog saying that the app is required.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { injectLeave } from '../../../host/navigation/leave';
import { FrimFrame, FrimWifiSetupComponent } from '../../../installation/wizards';
import { AppRequiredDialogComponent } from '../../../ui-kit/dialog/app-required-dialog.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { CurrentRoom } from '../room/current-room.service';

/** Moves an installed air-conditioning control to another Wi-Fi network. */
@Component({
  selector: 'app-ac-control-update-wifi-settings',
  imports: [AppRequiredDialogComponent, FrimWifiSetupComponent, SettingsPageComponent],
  providers: [{ provide: FrimFrame, useExisting: AcControlUpdateWifiSettingsComponent }],
  template: `
    @if (isWebView && device(); as device) {
      <app-frim-wifi-setup
        deleteCredentials
        [device]="device"
        [isLoading]="isLoading()"
        (submitting)="onSubmitting($event)"
        (deviceConnected)="onDeviceConnected()"
      />
    } @else {
      <app-settings-page [titleText]="titleText" [loading]="isLoading()" (backClick)="leave()" />
    }
    @if (!isWebView) {
      <app-required-dialog (closed)="leave()" />
    }
  `,
  styles: ':host { display: block; height: 100%; }',
})
export class AcControlUpdateWifiSettingsComponent implements FrimFrame {
  private readonly room = inject(CurrentRoom);

  protected readonly isWebView = inject(IS_WEBVIEW);
  /**
   * Undefined until the zone has loaded, and also for a zone with an empty device list.
   */
  protected readonly device = computed(() => this.room.zone()?.devices[0]);
  private readonly isSubmitting = signal(false);

  readonly titleText = $localize`Update Wi-\u2060Fi Settings`;
  readonly exit = signal('BACK' as const);
  /**
   * Covers two waits: for the zone to load, and for the step to finish submitting, which it
   * reports through `onSubmitting`.
   */
  readonly isLoading = computed(() => !this.room.zone() || this.isSubmitting());
  /**
   * The back button, the closed dialog and a successful connection all leave through this one
   * function.
   */
  readonly leave = injectLeave(() => this.room.path());

  protected onSubmitting(isSubmitting: boolean): void {
    this.isSubmitting.set(isSubmitting);
  }

  protected onDeviceConnected(): void {
    this.leave();
  }
}
