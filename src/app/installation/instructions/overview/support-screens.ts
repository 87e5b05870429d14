import { Component, Directive, computed, inject, input } from '@angular/core';
import { isRadiatorThermostat, isTemperatureSensor } from '../../../core/devices/device-models';
import { Instruction } from '../../../core/instructions/instruction';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { CatalogueSystem } from '../data/catalogue-system';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from './flow-screen.component';
import { SelectedDevicesComponent } from './selected-devices.component';
import { SupportRequestComponent } from './support-request.component';

const TEMPLATE = `
  <app-support-request
    [unfinished]="instruction()"
    [hasSelection]="hasSelection()"
    (changeSelection)="flow.changeSystemSelection()"
  >
    <app-selected-devices [system]="system()" [boiler]="boiler()" />
  </app-support-request>
`;

@Directive()
abstract class SupportScreen {
  protected readonly flow = inject(InstallationFlowService);

  readonly instruction = input<Instruction>();
  readonly system = input<CatalogueSystem>();
  readonly boiler = input<CatalogueSystem>();

  /** A device without wires is never matched with a heating system. */
  protected readonly hasSelection = computed(
    () => !isRadiatorThermostat(this.flow.deviceType()) && !isTemperatureSensor(this.flow.deviceType()),
  );
}

@Component({
  selector: 'app-view-instructions-not-ready',
  imports: [SelectedDevicesComponent, SupportRequestComponent],
  template: TEMPLATE,
  styleUrl: './screen-content.css',
})
export class ViewInstructionsNotReadyComponent extends SupportScreen {}

@Component({
  selector: 'app-instructions-require-support',
  imports: [SelectedDevicesComponent, SupportRequestComponent],
  template: TEMPLATE,
  styleUrl: './screen-content.css',
})
export class InstructionsRequireSupportComponent extends SupportScreen {}

@Component({
  selector: 'app-support-requested',
  imports: [ButtonComponent, FlowScreenComponent],
  template: `
    <app-flow-screen
      i18n-heading
      heading="Support request sent"
      image="assets/images/installation-flow/request-sent.svg"
    >
      <p i18n>Thanks for your request.</p>
      <p i18n>Our support team is checking your system and will get back to you within two working days.</p>
      <p i18n>If you want to send us more information, please reply to the email we just sent you.</p>
      <button type="button" kivoButton i18n (click)="flow.closeFlow()">Close</button>
    </app-flow-screen>
  `,
})
export class SupportRequestedComponent {
  protected readonly flow = inject(InstallationFlowService);
}
