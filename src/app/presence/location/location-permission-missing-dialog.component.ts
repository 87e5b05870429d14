import { Component, inject, output } from '@angular/core';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';

/** Only the phone app can lead to the system's settings; a browser has one button. */
@Component({
  selector: 'app-location-permission-missing-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      i18n-titleText
      titleText="Location access needed"
      i18n-text
      text="In order to find you, kivo&#8288;° requires access to your location, which you need to enable in the operating system settings."
      [message]="!webView.isWebView"
      [confirmText]="webView.isWebView ? allowText : notNowText"
      [cancelText]="notNowText"
      (confirmed)="webView.isWebView ? openDeviceSettings() : dismiss.emit()"
      (cancelled)="dismiss.emit()"
    />
  `,
})
export class LocationPermissionMissingDialogComponent {
  readonly dismiss = output();

  protected readonly webView = inject(WebViewService);
  protected readonly allowText = $localize`Allow Access`;
  protected readonly notNowText = $localize`Not now`;

  openDeviceSettings(): void {
    this.dismiss.emit();
    void this.webView.sendMessageToMobile('openSystemSettings');
  }
}
