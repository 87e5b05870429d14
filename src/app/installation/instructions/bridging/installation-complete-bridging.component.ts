/*
 * Picks its sentence by the kind of device in the flow, so the same completed bridging is
 * described for a thermostat or for a receiver, and nothing appears when neither test holds.
 */
import { Component, inject } from '@angular/core';
import { InstallationFlowService } from '../flow/installation-flow.service';

/** What the completion screen says after the bridging instructions. */
@Component({
  selector: 'app-installation-complete-bridging',
  template: `
    @if (flow.isProgrammerDevice()) {
      <p i18n>You have completed the bridging instructions for the selected room thermostat. It is now deactivated.</p>
    }
    @if (flow.isKdDevice()) {
      <p i18n>You have completed the bridging instructions for the selected receiver. It is now deactivated.</p>
    }
  `,
})
export class InstallationCompleteBridgingComponent {
  protected readonly flow = inject(InstallationFlowService);
}
