/*
 * Shows the connection state of one device and starts the search for it. The parent supplies both
 * texts as projected content and can read isConnected, for instance to unlock a button.
 */
import { Component, OnInit, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { InfoBoxType } from '../../../ui-kit/notices/info-box-type';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { InstallationDeviceService } from './installation-device.service';

/** Lets the bridge look for a device, and tells whether it has found it. */
@Component({
  selector: 'app-connection-panel',
  imports: [InfoBoxComponent],
  providers: [InstallationDeviceService],
  template: `
    <app-info-box [infoBoxType]="isConnected() ? InfoBoxType.Success : InfoBoxType.Loading">
      @if (isConnected()) {
        <ng-content select=".connected-content" />
      } @else {
        <ng-content select=".not-connected-content" />
      }
    </app-info-box>
  `,
  styles: ':host { display: block; margin-top: 16px; }',
  host: { role: 'status' },
})
export class ConnectionPanelComponent implements OnInit {
  private readonly deviceService = inject(InstallationDeviceService);

  readonly serialNumber = input.required<string>();
  /**
   * requireSync needs a value at the moment of subscription and throws otherwise. The
   * BehaviorSubject in the service provides it, so the panel starts as not connected.
   */
  readonly isConnected = toSignal(this.deviceService.isDeviceConnected$, { requireSync: true });

  protected readonly InfoBoxType = InfoBoxType;

  /**
   * A required input cannot be read in the constructor yet. The serial number is read once here,
   * so a later change does not restart the watch.
   */
  ngOnInit(): void {
    this.deviceService.startPairingModeOnBridge();
    this.deviceService.startPeriodicalDeviceUpdate(this.serialNumber());
  }
}
