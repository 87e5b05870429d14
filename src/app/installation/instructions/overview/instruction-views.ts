import { Component, Directive, computed, inject, input } from '@angular/core';
import { Instruction } from '../../../core/instructions/instruction';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ProductNamePipe } from '../../../ui-kit/temperature/product-name.pipe';
import { CatalogueSystem } from '../data/catalogue-system';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from './flow-screen.component';
import { largeProductImagePath } from './large-product-image';
import { SelectedDevicesComponent } from './selected-devices.component';
import { ViewInstructionsButtonComponent } from './view-instructions-button.component';

/** A screen that offers an instruction whose steps are ready. */
@Directive()
export abstract class InstructionView {
  protected readonly flow = inject(InstallationFlowService);

  readonly instruction = input.required<Instruction>();

  protected readonly heading = $localize`View your installation instructions`;
  protected readonly productImage = computed(() => largeProductImagePath(this.flow.deviceType()));
}

@Component({
  selector: 'app-view-instructions',
  imports: [
    ButtonComponent,
    FlowScreenComponent,
    ProductNamePipe,
    SelectedDevicesComponent,
    ViewInstructionsButtonComponent,
  ],
  template: `
    <app-flow-screen [heading]="heading" [image]="productImage()">
      <p i18n>
        View the instructions for connecting the kivo&#8288;° {{ flow.deviceType() | productName }} to your heating
        system.
      </p>
      <app-selected-devices [system]="system()" [boiler]="boiler()" />
      <app-view-instructions-button foot [instruction]="instruction()" />
      @if (flow.hasBridgingInstruction()) {
        <button
          type="button"
          kivoButton="secondary"
          i18n
          (click)="flow.navigateToState('BRIDGING_INSTRUCTIONS_OVERVIEW')"
        >
          View bridging instructions
        </button>
      }
      @if (showTempSensorOption() && flow.isXU()) {
        <button type="button" kivoButton="secondary" i18n (click)="flow.navigateToState('TEMP_SENSOR_CONFIRMATION')">
          Install as temperature sensor
        </button>
      }
      <button type="button" kivoButton="tertiary" i18n (click)="flow.changeSystemSelection()">Change selection</button>
    </app-flow-screen>
  `,
  styleUrl: './screen-content.css',
})
export class ViewInstructionsComponent extends InstructionView {
  readonly system = input<CatalogueSystem>();
  readonly boiler = input<CatalogueSystem>();
  readonly showTempSensorOption = input(false);
}

@Component({
  selector: 'app-view-temp-sensor-instructions',
  imports: [ButtonComponent, FlowScreenComponent, ProductNamePipe, ViewInstructionsButtonComponent],
  template: `
    <app-flow-screen [heading]="heading" [image]="productImage()">
      <p i18n>
        View the instructions for mounting the kivo&#8288;° {{ flow.deviceType() | productName }} as a wireless
        temperature sensor.
      </p>
      <app-view-instructions-button foot [instruction]="instruction()" />
      @if (flow.isXU()) {
        <button type="button" kivoButton="tertiary" i18n (click)="flow.changeSystemSelection()">
          Replace existing room thermostat
        </button>
      }
    </app-flow-screen>
  `,
  styleUrl: './screen-content.css',
})
export class ViewTempSensorInstructionsComponent extends InstructionView {}

@Component({
  selector: 'app-view-radiator-thermostat-instructions',
  imports: [FlowScreenComponent, ViewInstructionsButtonComponent],
  template: `
    <app-flow-screen [heading]="heading" [image]="flow.isLineLumoDX() ? lumoImage : productImage()">
      <p i18n>View the instructions for mounting the kivo&#8288;° Quonel to your radiator.</p>
      <app-view-instructions-button foot [instruction]="instruction()" />
    </app-flow-screen>
  `,
  styleUrl: './screen-content.css',
})
export class ViewRadiatorThermostatInstructionsComponent extends InstructionView {
  protected readonly lumoImage = 'assets/images/installation/qnl-lumo/qnl-lumo-ready-to-mount.png';
}
