/*
 * Wraps the Wi-Fi setup as a step: it passes in the first device of the installation and forwards
 * the events to the flow service. When the flow ends, it also drops the connection to the device.
 */
import { Component, inject, input, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FrimInstallation } from '../../../../core/devices/frim-installation';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { FrimConnection } from '../wifi/frim-connection.service';
import { FrimWifiSetupComponent } from '../wifi/frim-wifi-setup.component';

@Component({
  selector: 'app-step-connect-wifi',
  imports: [FrimWifiSetupComponent],
  template: `
    <app-frim-wifi-setup
      [device]="installation().devices[0]"
      [isLoading]="isLoading()"
      (deviceConnected)="flow.confirmConnectWifiStep()"
      (submitting)="flow.updateSubmittingFlag($event)"
    />
  `,
})
export class StepConnectWifiComponent {
  readonly installation = input.required<FrimInstallation>();
  readonly isLoading = input.required<boolean>();

  protected readonly flow = inject(FrimInstallationFlowService);
  /**
   * Found through the providers of the child component. It is undefined until the view exists,
   * hence the optional call below.
   */
  private readonly connection = viewChild(FrimConnection);

  constructor() {
    this.flow.ended$.pipe(takeUntilDestroyed()).subscribe(() => this.connection()?.disconnect());
  }
}
