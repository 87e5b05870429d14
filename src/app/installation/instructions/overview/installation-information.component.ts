import { Component, computed, inject } from '@angular/core';
import { DataDogService } from '../../../background/monitoring/data-dog.service';
import { deviceFamily } from '../../../core/devices/device-models';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { productName } from '../../../ui-kit/temperature/product-name';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from './flow-screen.component';

enum InstallationInformationType {
  GENERIC,
  ROOM_THERMOSTAT,
  DEQUA,
  RELVIN,
  VILMAR,
}

const { GENERIC, ROOM_THERMOSTAT, DEQUA, RELVIN, VILMAR } = InstallationInformationType;

const TYPES: Record<string, InstallationInformationType | undefined> = {
  XU: ROOM_THERMOSTAT,
  KD: DEQUA,
  HN: RELVIN,
  LQ: RELVIN,
  FZ: RELVIN,
  JT: RELVIN,
  ZP: VILMAR,
};

const IMAGES: Record<InstallationInformationType, string> = {
  [GENERIC]: '',
  [ROOM_THERMOSTAT]: 'assets/images/installation-flow/replace-thermostat.svg',
  [DEQUA]: 'assets/images/installation-flow/dequa-at-boiler.svg',
  [RELVIN]: 'assets/images/installation-flow/relvin-at-boiler.svg',
  [VILMAR]: 'assets/images/installation-flow/vilmar-at-heat-pump.svg',
};

/** Says which part of their heating the user has to look for in the catalogue. */
@Component({
  selector: 'app-installation-information',
  imports: [ButtonComponent, ExternalLinkDirective, FlowScreenComponent],
  templateUrl: './installation-information.component.html',
  styleUrl: './screen-content.css',
})
export class InstallationInformationComponent {
  protected readonly flow = inject(InstallationFlowService);
  private readonly monitoring = inject(DataDogService);

  protected readonly Type = InstallationInformationType;
  protected readonly type = computed(() => TYPES[deviceFamily(this.flow.deviceType())] ?? GENERIC);
  protected readonly image = computed(() => IMAGES[this.type()]);
  protected readonly heading = computed(() => {
    if (this.type() === GENERIC) return $localize`Tell us about your heating system`;
    if (this.type() === ROOM_THERMOSTAT) return $localize`Which room thermostat do you have?`;
    if (this.type() === VILMAR) return $localize`Which heat pump do you have?`;
    return $localize`Where will your ${productName(this.flow.deviceType())}:product: be connected?`;
  });

  protected trackHelp(): void {
    this.monitoring.addAction('openHelpCenter', { deviceType: this.type() });
  }
}
