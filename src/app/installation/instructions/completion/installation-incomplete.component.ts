import { Component, computed, inject, input } from '@angular/core';
import { deviceFamily } from '../../../core/devices/device-models';
import { Instruction } from '../../../core/instructions/instruction';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';

/** What the completion screen says while the device's companion is missing. */
@Component({
  selector: 'app-installation-incomplete',
  imports: [InfoBoxComponent],
  template: `
    @switch (family()) {
      @case ('KD') {
        <p i18n>You have completed the installation instructions for the Dequa.</p>
        <app-info-box i18n
          >Before kivo&#8288;° can start working correctly, you need to add your <b>Brisel.</b></app-info-box
        >
      }
      @case ('YE') {
        <p i18n>You have completed the installation instructions for the kivo&#8288;° Nymra.</p>
        <app-info-box i18n
          >Before kivo&#8288;° can start working correctly, you need to add your
          <b>Relvin and/or Quonels.</b></app-info-box
        >
      }
      @case ('XU') {
        <p i18n>You have completed the installation instructions for the Brisel.</p>
        <app-info-box i18n
          >Before kivo&#8288;° can start working correctly, you need to add your
          <b>Dequa and/or Quonels.</b></app-info-box
        >
      }
      @default {
        <p i18n>You have completed the installation instructions for the kivo&#8288;° Relvin.</p>
        <app-info-box i18n
          >Before kivo&#8288;° can start working correctly, you need to add your <b>Nymra</b>.</app-info-box
        >
      }
    }
  `,
  styles: 'app-info-box { margin-block: 16px 0; }',
})
export class InstallationIncompleteComponent {
  readonly instruction = input.required<Instruction>();
  protected readonly family = computed(() => deviceFamily(this.instruction().device.deviceType));

  constructor() {
    inject(InstallationDatadogRumService).setIncompleteInstallation();
  }
}
