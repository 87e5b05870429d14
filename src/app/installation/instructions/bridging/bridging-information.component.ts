/*
 * Tells the user why an old control must be deactivated, then leads either to the model selector
 * or back to the overview. BridgingInformationComponent looks at the kind of device in the flow
 * and passes a key, receiver or roomThermostat. OldControlInformationComponent uses that key to
 * look up its texts and picture, so both cases share one template and one set of actions.
 */
import { Component, inject, input } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from '../overview/flow-screen.component';

const OLD_CONTROLS = {
  receiver: {
    image: 'assets/images/installation-flow/receiver.svg',
    heading: $localize`Please select your receiver`,
    text: $localize`If you have an existing wireless room thermostat, you need to deactivate its receiver to give kivo\u2060° full control over your heating.`,
    link: $localize`Learn why your receiver needs to be deactivated`,
    select: $localize`Select receiver model`,
    none: $localize`I don’t have a receiver`,
  },
  roomThermostat: {
    image: 'assets/images/installation-flow/room-thermostat.svg',
    heading: $localize`Please select your existing room thermostat`,
    text: $localize`To give kivo\u2060° full control over your heating you need to bridge your existing room thermostat to deactivate it.`,
    link: $localize`Learn why your room thermostat needs to be deactivated`,
    select: $localize`Select room thermostat model`,
    none: $localize`I don’t have a room thermostat`,
  },
};

/**
 * Both selectors create the same component. What differs on screen comes from oldControl alone,
 * not from the tag that was used.
 */
@Component({
  selector: 'app-bridging-information-kd, app-bridging-information-lq',
  imports: [ButtonComponent, ExternalLinkDirective, FlowScreenComponent],
  template: `
    @let words = oldControls[oldControl()];
    <app-flow-screen [heading]="words.heading" [image]="words.image" [loading]="flow.isLoading()">
      <p>{{ words.text }}</p>
      <p>
        <a href="" appExternalLink helpCenterArticle="deactivateOldControl">{{ words.link }}</a>
      </p>
      <button type="button" kivoButton (click)="flow.navigateToState('BRIDGING_RT_SELECTOR')">
        {{ words.select }}
      </button>
      <button type="button" kivoButton="tertiary" (click)="skip()">{{ words.none }}</button>
    </app-flow-screen>
  `,
  styleUrl: '../overview/screen-content.css',
})
export class OldControlInformationComponent {
  protected readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);

  /**
   * Its type follows the keys of OLD_CONTROLS, so a new entry there is accepted here without
   * another change.
   */
  readonly oldControl = input.required<keyof typeof OLD_CONTROLS>();
  protected readonly oldControls = OLD_CONTROLS;

  /**
   * Serves both kinds of control: saying that there is no receiver is tracked by the same call as
   * having no room thermostat.
   */
  protected skip(): void {
    this.tracker.trackSelectNoRoomThermostatForBridging();
    this.flow.navigateToState('OVERVIEW');
  }
}

/** Explains why the control that is still in the circuit has to be deactivated. */
@Component({
  selector: 'app-bridging-information',
  imports: [OldControlInformationComponent],
  template: `
    @if (flow.isProgrammerDevice()) {
      <app-bridging-information-lq oldControl="roomThermostat" />
    }
    @if (flow.isKdDevice()) {
      <app-bridging-information-kd oldControl="receiver" />
    }
  `,
})
export class BridgingInformationComponent {
  protected readonly flow = inject(InstallationFlowService);
}
