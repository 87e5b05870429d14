/*
 * Shows the device handed in, without its serial number, and below it the date and time from its
 * connection state. Both parts depend on the data: without a device nothing is rendered, and
 * without a timestamp the second line is left out.
 */
import { Component, input } from '@angular/core';
import { Device } from '../../core/devices/device';
import { DayDatePipe } from '../../ui-kit/temperature/day-date';
import { KivoDeviceComponent } from './kivo-device.component';

/** The device that keeps a room offline, and when it was last heard of. */
@Component({
  selector: 'app-room-details-offline-device',
  imports: [DayDatePipe, KivoDeviceComponent],
  template: `
    @if (offlineDevice(); as device) {
      <app-kivo-device [device]="device" [displaySerialNumber]="false" />
      @if (device.connectionState?.timestamp; as time) {
        <small i18n>Last connected: {{ time | dayDate: 'MMM D' }}, {{ time | dayDate: 'LT' }}</small>
      }
    }
  `,
  styles: `
    small {
      display: block;
      font: var(--kvd-text-caption);
      /* The usual grey is too pale for the rings of the panel. */
      color: #2e4156;
    }
    /* The rim keeps the text readable where a ring crosses it. */
    :host-context([data-theme='dark']) small {
      color: #dfe4e9;
      text-shadow:
        0 0 2px #25292d,
        0 0 3px #25292d;
    }
  `,
})
export class OfflineDeviceComponent {
  /**
   * Required although it may be undefined: the parent has to bind it even while no device can be
   * named.
   */
  readonly offlineDevice = input.required<Device | undefined>();
}
