import { Component, OnDestroy, OnInit, inject, input, output, signal } from '@angular/core';
import { Subscription } from 'rxjs';
import { Device } from '../../../../core/devices/device';
import { STEP_PARTS } from '../frame/step-parts';
import { FrimConnection } from './frim-connection.service';

type FrimWifiConnectState = 'Connecting' | 'Connected' | 'Failed';

/** The phone joins the control's own network. */
@Component({
  selector: 'app-frim-wifi-setup-connect-to-device',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step
      i18n-heading
      heading="Set up your device"
      [image]="state() === 'Connected' ? 'frim-device-connected.png' : 'frim-device-wifi.png'"
    >
      @if (wasConnectionLost()) {
        <p i18n>Your phone lost its connection to the Frimo. Keep the two close together.</p>
      }
      <app-step-notice [type]="noticeTypes[state()]" [busy]="isTrying()">
        @switch (state()) {
          @case ('Connecting') {
            <ng-container i18n>Connecting to device...</ng-container>
          }
          @case ('Connected') {
            <ng-container i18n>Connected</ng-container>
          }
          @case ('Failed') {
            <ng-container i18n>No device found</ng-container>
          }
        }
      </app-step-notice>
      <ng-container buttons>
        @if (state() === 'Connected') {
          <button kivoButton type="button" i18n (click)="completed.emit()">Next</button>
        } @else if (state() === 'Failed') {
          <button kivoButton type="button" [disabled]="isTrying()" i18n (click)="connect()">Retry</button>
          <a kivoButton="tertiary" appExternalLink helpCenterArticle="frimDeviceCannotBeFound" i18n>Troubleshooting</a>
        }
      </ng-container>
    </app-frim-step>
  `,
})
export class FrimWifiSetupConnectToDeviceComponent implements OnInit, OnDestroy {
  readonly device = input.required<Device>();
  readonly wasConnectionLost = input(false);
  readonly completed = output();

  private readonly connection = inject(FrimConnection);
  private attempt?: Subscription;

  protected readonly noticeTypes = { Connecting: 'info', Connected: 'success', Failed: 'warning' } as const;
  protected readonly state = signal<FrimWifiConnectState>('Connecting');
  /** A failure stays on the screen during the next attempt. */
  protected readonly isTrying = signal(false);

  ngOnInit(): void {
    this.connect();
  }

  ngOnDestroy(): void {
    this.attempt?.unsubscribe();
  }

  protected connect(): void {
    if (this.isTrying()) return;
    this.isTrying.set(true);
    this.attempt?.unsubscribe();
    this.attempt = this.connection.connect(this.device().serialNo).subscribe((isConnected) => {
      this.isTrying.set(false);
      this.state.set(isConnected ? 'Connected' : 'Failed');
    });
  }
}
