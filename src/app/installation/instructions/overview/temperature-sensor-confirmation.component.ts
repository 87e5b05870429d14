import { Component, OnInit, inject, input } from '@angular/core';
import { Device } from '../../../core/devices/device';
import { Instruction } from '../../../core/instructions/instruction';
import { Zone } from '../../../core/zones/zone';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { InfoBoxType } from '../../../ui-kit/notices/info-box-type';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from './flow-screen.component';
import { largeProductImagePath } from './large-product-image';

/** Sets a wall thermostat up without wires. */
@Component({
  selector: 'app-temperature-sensor-confirmation',
  imports: [ButtonComponent, FlowScreenComponent, InfoBoxComponent],
  template: `
    <app-flow-screen
      i18n-heading
      heading="Install the kivo&#8288;° Brisel as a wireless temperature sensor"
      [image]="drivesCircuit ? '' : productImage(device().deviceType)"
      [loading]="flow.isLoading()"
    >
      <p i18n>Please make sure that your Brisel is not wired. It will be set up as a temperature sensor.</p>
      <p i18n>
        When installed as a temperature sensor, the Brisel can only control your heating together with the kivo&#8288;°
        Relvin, Dequa or Quonel.
      </p>
      @if (drivesCircuit) {
        <app-info-box i18n [infoBoxType]="warning">
          Your Brisel will no longer function as a Zone Controller for any room. Any rooms that were controlled by this
          device will now become independent.
        </app-info-box>
      }
      <button type="button" kivoButton i18n [disabled]="flow.isSubmitting()" (click)="confirm()">Confirm</button>
      <button
        type="button"
        kivoButton="tertiary"
        i18n
        [disabled]="flow.isSubmitting()"
        (click)="flow.changeSystemSelection()"
      >
        Replace existing room thermostat
      </button>
    </app-flow-screen>
  `,
  styleUrl: './screen-content.css',
})
export class TemperatureSensorConfirmationComponent implements OnInit {
  protected readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);

  readonly device = input.required<Device>();
  readonly instructions = input.required<Instruction[] | undefined>();
  readonly zones = input.required<Zone[] | undefined>();

  protected readonly warning = InfoBoxType.Warning;
  protected readonly productImage = largeProductImagePath;
  protected drivesCircuit = false;

  ngOnInit(): void {
    const isWired = !!this.instructions()?.some(({ instructionType }) => instructionType === 'DEFAULT');
    const entries = (this.zones() ?? []).flatMap(({ devices }) => devices);
    this.drivesCircuit =
      isWired &&
      entries.some(({ serialNo, duties }) => serialNo === this.device().serialNo && duties?.includes('CIRCUIT_DRIVER'));
  }

  protected confirm(): void {
    if (this.flow.isSubmitting()) return;
    this.tracker.trackConfirmTempSensorInstructions();
    this.flow.installAsTemperatureSensor();
  }
}
